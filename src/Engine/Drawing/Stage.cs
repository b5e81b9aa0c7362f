using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Draws the scene through its cameras, and knows the visible area of the window.</summary>
public static partial class Stage
{
    private static Painter _painter = new();
    private static DrawOrder _order = new();

    public static IGpu Gpu { get; set; } = new NoGpu();

    /// <summary>The visible area in window pixels, without the bars at its sides.</summary>
    public static Vector2 Size { get; private set; } = new(1366, 768);

    /// <summary>Raised when the visible area has another size, or drawings another fineness.</summary>
    public static event Action? Resized;

    /// <summary>False keeps drawings at one pixel for a unit, however large the window is.</summary>
    public static bool AllowsFineArt
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Resized.Raise();
        }
    } = true;

    /// <summary>
    /// True draws a quarter of the pixels and stretches them over the window; sizes and places stay those of the
    /// window.
    /// </summary>
    public static bool DrawsAtHalfSize { get; set; }

    /// <summary>What lies behind everything, where no renderer covers it.</summary>
    public static Color Background { get; set; } = Color.Black;

    /// <summary>Draw calls of the last frame, for measurements.</summary>
    public static int DrawCalls { get; private set; }

    /// <summary>The window tells its size in pixels.</summary>
    public static void Resize(int width, int height)
    {
        if (Size == new Vector2(width, height))
            return;
        Size = new Vector2(width, height);
        Resized.Raise();
    }

    internal static void Draw()
    {
        if (!Gpu.Draws)
            return;
        _order.Refresh();
        _painter.BeginFrame();
        foreach (var camera in _order.Cameras)
            if (camera.Enabled)
                Draw(camera.LayerMask, camera.WorldToClip, camera.Perspective);
        // A scene without a camera is shown as the game's main one would.
        if (_order.Cameras.Count == 0)
            Draw(uint.MaxValue, Projection.Default, perspective: false);
        var list = _painter.Finish(Background);
        DrawCalls = list.Calls.Length;
        Gpu.Draw(list);
    }

    private static void Draw(uint layers, in Matrix4x4 worldToClip, bool perspective)
    {
        _painter.BeginCamera(worldToClip, perspective);
        _order.Paint(_painter, layers, worldToClip);
    }
}
