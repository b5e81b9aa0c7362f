using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The first thing that the player sees: it stays while the game loads behind it, and then fades.</summary>
public partial class LoadingBackgroundController : Component
{
    private const float MAX_AR = 16f / 9;

    public static LoadingBackgroundController? _instance;

    /// <summary>The screen's long side to its short one.</summary>
    public static float ASPECT_RATIO;

    /// <summary>The screen is wider than 16 to 9.</summary>
    public static bool IS_SUPER_WIDESCREEN;

    public Picture? _loadingBG;
    public Picture? _logoImage;
    public LogoAnimator? _logoAnimator;
    public Label? _version;

    /// <summary>Switched on when the screen is ready, it brings the game itself.</summary>
    public SceneLoadingController _mainScene = null!;
    public float _logoHeightPhone = 831;
    public float _logoHeightTablet = 512;

    /// <summary>All that fades together; the whole screen when left empty.</summary>
    public Group? _fading;
    public float _fadeTime = 0.5f;

    private Routine? _fadeOut;

    protected override void OnCreated()
    {
        _instance = this;
        Brain._gameStartLoadingTime = Time.Real;
        AsynchronousLoadingManager.ManageSingleton();
        Measure(Stage.Size.X, Stage.Size.Y);
        _fading ??= Node.Require<Group>();
        _version?.Text = "v" + AppVersion.fullVersion;
        StartRoutine(StartUp());
    }

    protected override void OnDestroyed() => DataPersister.Existing?.RemoveOnDataLoadedCallback(OnDataLoaded);

    internal static void Measure(float width, float height)
    {
        ASPECT_RATIO = Math.Max(width, height) / Math.Min(width, height);
        // Whole pixels make even a 16 to 9 window a hair wider than that.
        IS_SUPER_WIDESCREEN = ASPECT_RATIO > MAX_AR + 0.005f;
        if (IS_SUPER_WIDESCREEN)
            Logger.Log($"super widescreen! ar={ASPECT_RATIO:N2}, {width} x {height}");
    }

    private IEnumerator StartUp()
    {
        yield return Load("game-settings");
        yield return LoadProgressBar();
        DataPersister.instance.AddOnDataLoadedCallback(OnDataLoaded);
        yield return Load("AudioPlayer");
        CalculateAndSetTotalLoadingTime();
        if (_logoImage.Exists())
        {
            var load = Assets.LoadAsync<Sprite>("ui/logo");
            yield return load;
            _logoImage.Sprite = (Sprite?)load.Result;
            var isWide = ASPECT_RATIO >= Brain.ASPECT_RATIO_FOR_WIDESCREEN;
            if (_logoImage.Node.Box is { } box)
                box.Size = box.Size with { Y = isWide ? _logoHeightPhone : _logoHeightTablet };
            _logoAnimator.OrNull()?.PlayAnimIn();
            _logoImage.FadeTo(1, 0.3f);
        }
        Scenes.Keep(Node);
        _mainScene.Enabled = true;
    }

    private static IEnumerator Load(string name, Action<Node?>? callback = null)
    {
        var request = AsynchronousLoadingManager.RequestGameObjectLoad(name, callback, ignoreLock: true);
        while (request?._loading == true)
            yield return null;
    }

    /// <summary>Fills the bar and fades the screen with its logo when the game is there.</summary>
    public void LoadingComplete()
    {
        // The logo leaves meanwhile: nobody waits longer for its sake.
        _logoAnimator.OrNull()?.PlayAnimOut();
        FadeBackground();
    }

    /// <summary>Fills the bar and fades the screen; a clip of the template may call it.</summary>
    [Bindable]
    public void FadeBackground() => _fadeOut ??= StartRoutine(FadeOut());

    private IEnumerator FadeOut()
    {
        yield return FillProgressBar();
        yield return _fading!.FadeTo(0, _fadeTime).Ease(Ease.Linear);
        _instance = null;
        Node.Destroy();
        UiManager.instance.OrNull()?.PlayGameLoadedAnimations();
        UiManager.instance.OrNull()?.UnloadAssets(delay: 1, ignoreTimer: true);
    }
}
