using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Here the player chooses a machine: one tile for each, in a grid that scrolls sideways.</summary>
public partial class UILobby : Component
{
    public static UILobby? instance;

    public Picture _backgroundImage = null!;
    public ScrollView _scrollRect = null!;
    public Grid _tilesGrid = null!;
    public Template _tilePrefab = null!;

    /// <summary>The tags' art, unless the lobby's settings name their own.</summary>
    public Template? _tagsProviderPrefab;

    /// <summary>False where a <see cref="UILobbyContainer"/> shows the lobby to a player who returns.</summary>
    public bool _instantShow = true;

    /// <summary>True from the first build on.</summary>
    public bool _loaded;

    /// <summary>The part that slides in and out when the lobby comes and goes.</summary>
    public Node? _scrollRectTransform;

    /// <summary>Where the sliding part stands when it is shown.</summary>
    public Vector2 _scrollRectShownPos;

    public LobbyConfig _config { get; private set; } = null!;

    /// <summary>How fast the grid moves, whichever way.</summary>
    public float _speed { get; private set; }

    private static bool IsEndless => GameSettings.instance._useInfiniteLobby;

    protected override void OnCreated()
    {
        instance = this;
        _config = GameSettings.instance._lobby ?? new();
        var tagsProvider = _config._tagsProvider ?? _tagsProviderPrefab;
        if (tagsProvider != null)
            tagsProvider.Spawn(Node);
        else
            Logger.LogError("Tag is null");
        _scrollRectTransform = _scrollRect.Node;
        ApplyLayout();
        _deviceMemoryTier = TierFor(Device.Current.MemoryMegabytes);
        SetUpInitialThemeData();
        SetUpThemeTagOverrides();
        var decoration = GameSettings.instance._footprint?.tiledLobbyGameSpecificObject;
        if (decoration.IsNotEmpty())
        {
            var node = Assets.TryLoad<Template>(decoration)?.Spawn(Node);
            node?.Position = Vector3.Zero;
        }
    }

    protected override void OnStart()
    {
        TuningDataManager.instance.OrNull()?.AddOnGotTuningDataCallback(OnTuningData);
        PromoManager.instance.OrNull()?._onCheckedForActivePromos += OnOffersChanged;
    }

    protected override void OnDestroyed()
    {
        TuningDataManager.instance.OrNull()?.RemoveOnGotTuningDataCallback(OnTuningData);
        PromoManager.instance.OrNull()?._onCheckedForActivePromos -= OnOffersChanged;
    }

    protected override void OnUpdate()
    {
        _speed = _scrollRect.Speed.Length();
        _scrollRect.Inertia = _speed < _movementSettings._thresholdSpeedForDecelerationRateChange
            ? _movementSettings._decelerationRateWhenMovingSlow
            : _movementSettings._normalDecelerationRate;
        // While the tiles are locked, the machine decides this.
        if (!_locked)
            Device.Current.KeepsAwake = _themeIsDownloading;
        InstantiateTileQueue();
        AdvanceAnimationRotation();
    }

    private void OnTuningData(TuningData data) => ResetTags(forceResetData: false);
}
