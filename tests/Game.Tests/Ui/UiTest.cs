using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>A loaded game with its frame, in an empty lobby.</summary>
public abstract class UiTest : GameTest
{
    protected UiTest()
    {
        Brain._fullyLoaded = true;
        Add<GameSettings>();
        Add<Brain>()._gameConsts = new GameConsts();
        var camera = Add<Camera>();
        camera.Node.Position = new Vector3(512, 384, -1000);
        var cameras = camera.Node.Add<CameraLocator>();
        cameras._ui = camera;
        cameras._ui2D = camera;
        cameras._reels = camera;
        Assets.Load<Template>("lobby")!.Spawn().Get<UILobby>()!._loaded = true;
        Frame = Assets.Load<Template>("ui-manager")!.Spawn().Get<UiManager>()!;
        Frame._loaded = true;
        Step();
    }

    protected UiManager Frame { get; }

    /// <summary>Makes a window and waits until it stands, or only begins to come.</summary>
    protected static TestWindow Open(string name = "window", bool wait = true, Action<TestWindow>? prepare = null)
    {
        var node = new Node(name) { Active = false };
        var window = node.Add<TestWindow>();
        new Node("button", node).Add<SpriteButton>();
        prepare?.Invoke(window);
        node.Active = true;
        if (wait)
            Step(0.7);
        return window;
    }

    /// <summary>Touches a place of the design screen with the mouse and lets go there, or elsewhere.</summary>
    protected static void Click(Vector2 place, Vector2? release = null)
    {
        Input.FeedPointer(OnScreen(place), true);
        Step();
        Input.FeedPointer(OnScreen(release ?? place), true);
        Step();
        Input.FeedPointer(OnScreen(release ?? place), false);
        Step();
    }

    // The screen shows 768 units of height around (512, 384).
    private static Vector2 OnScreen(Vector2 world) =>
        (world - new Vector2(512, 384)) * Stage.Size.Y / 768 + Stage.Size / 2;
}

/// <summary>A window with nothing to load; it remembers what it was told.</summary>
public class TestWindow : FullScreenWindow
{
    public bool Busy;
    public List<string> Told { get; } = [];

    public override bool Advance() => Busy || base.Advance();
    public override void LostFocus() => Told.Add("lost focus");
    public override void GainedFocus() => Told.Add("gained focus");

    protected override void OnStart()
    {
        base.OnStart();
        DoneLoading();
    }
}
