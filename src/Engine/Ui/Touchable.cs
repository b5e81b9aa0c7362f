using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Where on the screen (-1..1) a node can be touched.</summary>
internal static class Touchable
{
    /// <summary>What counts as the node's area, in its own space: its hit area, its box, or its picture.</summary>
    public static Rect AreaOf(Node node)
    {
        if (node.Get<HitArea>() is { } area)
            return Rect.FromCenter(area.Center, area.Size);
        return node.Box?.Rect ?? node.Get<Renderer>()?.LocalBounds ?? default;
    }

    public static bool Covers(Control control, Vector2 point, in Matrix4x4 worldToClip)
    {
        if (Locate(control.Node, point, worldToClip) is not { } place)
            return false;
        var area = AreaOf(control.Node);
        var margin = new Vector2(control.TouchMargin) + Stage.Overhang(area);
        return Rect.FromMinMax(area.Min - margin, area.Max + margin).Contains(place);
    }

    /// <summary>False where a mask above cuts the node off, or a group above lets the pointer through.</summary>
    public static bool IsOpenAt(Node node, Vector2 point, in Matrix4x4 worldToClip)
    {
        for (var above = node; above != null; above = above.TreeParent)
            foreach (var component in above.Components)
            {
                if (component is Group group && group.LetsPointerThrough)
                    return false;
                if (component is Mask mask && mask.Enabled && !IsInside(mask, point, worldToClip))
                    return false;
            }
        return true;
    }

    /// <summary>
    /// The point of the node's own plane that shows there; none for a node seen from its edge or scaled to nothing.
    /// </summary>
    public static Vector2? Locate(Node node, Vector2 point, in Matrix4x4 worldToClip)
    {
        // Its x and y solve a·x + b·y = c and d·x + e·y = f.
        var m = node.WorldMatrix * worldToClip;
        var a = m.M11 - point.X * m.M14;
        var b = m.M21 - point.X * m.M24;
        var c = point.X * m.M44 - m.M41;
        var d = m.M12 - point.Y * m.M14;
        var e = m.M22 - point.Y * m.M24;
        var f = point.Y * m.M44 - m.M42;
        var determinant = a * e - b * d;
        if (Math.Abs(determinant) < 1e-12f)
            return null;
        return new Vector2((c * e - b * f) / determinant, (a * f - c * d) / determinant);
    }

    private static bool IsInside(Mask mask, Vector2 point, in Matrix4x4 worldToClip)
    {
        if (Locate(mask.Node, point, worldToClip) is not { } place)
            return false;
        if (mask.Shape is not { } shape || shape.Length < 3)
            return mask.Area.Contains(place);
        // A point inside lies on the same side of every edge.
        var side = 0;
        for (var i = 0; i < shape.Length; i++)
        {
            var from = shape[i];
            var to = shape[(i + 1) % shape.Length];
            var turn = MathF.Sign((to.X - from.X) * (place.Y - from.Y) - (to.Y - from.Y) * (place.X - from.X));
            if (turn * side < 0)
                return false;
            if (turn != 0)
                side = turn;
        }
        return true;
    }
}
