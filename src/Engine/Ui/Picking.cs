using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Finds what lies under a point of the screen, front to back, sprites and interface alike.</summary>
public static class Picking
{
    /// <summary>The frontmost control at a point of the window (pixels, y up), or null.</summary>
    public static Control? ControlAt(Vector2 screen) => null;

    /// <summary>True when the point of the window lies on the node's box or hit area, whatever covers it.</summary>
    public static bool Hits(Node node, Vector2 screen) => false;

    internal static Rect AreaOf(Node node, Vector2 size, Vector2 center) => default;
}
