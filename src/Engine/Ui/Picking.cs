using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Finds what lies under a point of the screen, front to back, sprites and interface alike.</summary>
public static class Picking
{
    private static PickOrder _order = new();

    /// <summary>The frontmost control at a point of the window (pixels, y up), or null.</summary>
    public static Control? ControlAt(Vector2 screen) => _order.At(ToClip(screen));

    /// <summary>True when the point of the window lies on the node's box or hit area, whatever covers it.</summary>
    public static bool Hits(Node node, Vector2 screen) =>
        node.ActiveInTree && Touchable.Locate(node, ToClip(screen), ViewOf(node)) is { } place
            && Touchable.AreaOf(node).Contains(place);

    /// <summary>The place in the world that shows at a point of the window, at the node's depth.</summary>
    public static Vector3 WorldAt(Node node, Vector2 screen) =>
        Touchable.Locate(node, ToClip(screen), ViewOf(node)) is { } place
            ? node.ToWorld(new Vector3(place, 0))
            : node.Position;

    internal static Rect AreaOf(Node node, Vector2 size, Vector2 center) =>
        Geometry.Bounds(Rect.FromCenter(center, size), node.WorldMatrix);

    /// <summary>The part of the world that shows around a node.</summary>
    internal static Rect ScreenAround(Node node) => _order.CameraOf(node)?.WorldRect
        ?? Rect.FromCenter(new Vector2(512, 384), new Vector2(Stage.Aspect, 1) * Stage.DesignSize.Y * Stage.Spread.Y);

    private static Matrix4x4 ViewOf(Node node) => _order.CameraOf(node)?.WorldToClip ?? Projection.Default;

    private static Vector2 ToClip(Vector2 screen) => screen / Stage.Size * 2 - Vector2.One;
}
