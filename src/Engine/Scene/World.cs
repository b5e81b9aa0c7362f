using System.Reflection;

namespace Quillmarsh.Engine;

/// <summary>The scene of the current run and the order of its frames.</summary>
public static partial class World
{
    /// <summary>Holds everything in the scene; its children are the scene's root objects.</summary>
    public static Node Root { get; private set; } = MakeRoot();

    internal static LayoutQueue Layouts { get; private set; } = new();

    /// <summary>Grows whenever the tree's order or activity changes, so that the renderer sorts anew.</summary>
    internal static int OrderVersion { get; private set; }

    internal static void OrderChanged() => OrderVersion++;

    /// <summary>
    /// Begins a run with nothing left of the one before: the engine's statics and the given assemblies' are put back.
    /// </summary>
    public static void Begin(params ReadOnlySpan<Assembly> assemblies)
    {
        Statics.Reset(typeof(World).Assembly);
        Statics.Reset(assemblies);
        Root = MakeRoot();
    }

    /// <summary>
    /// Moves the run on by one frame: input, starts, updates, routines, tweens, starts, late updates, drawing, end of
    /// frame.
    /// </summary>
    public static void Step(float seconds)
    {
        Time.Advance(seconds);
        PointerInput.Run();
        LoadOperation.RunNext();
        Lifecycle.RunStarts();
        FrameHooks.Update();
        RoutineRunner.Run();
        Tween.RunAll();
        Lifecycle.RunStarts();
        FrameHooks.LateUpdate();
        Layouts.Run();
        Stage.Draw();
        RoutineRunner.RunEndOfFrame();
        Destruction.RunDue();
        Input.EndFrame();
    }

    /// <summary>Tells every component that the window was minimised or came back.</summary>
    public static void Pause(bool paused)
    {
        if (paused)
            Input.CancelTouches();
        foreach (var component in Root.GetAllBelow<Component>())
            Guard.Run(component, paused ? static c => c.OnPause(paused: true) : static c => c.OnPause(paused: false));
    }

    /// <summary>Tells every component that the run ends, then destroys the scene.</summary>
    public static void Quit()
    {
        foreach (var component in Root.GetAllBelow<Component>())
            Guard.Run(component, static c => c.OnQuit());
        while (Root.ChildCount > 0)
            Root.Child(Root.ChildCount - 1).DestroyNow();
    }

    private static Node MakeRoot()
    {
        var root = new Node("root", attach: false, parent: null);
        root.MakeSceneRoot();
        return root;
    }
}
