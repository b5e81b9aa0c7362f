using System.Numerics;

namespace Quillmarsh.Engine;

internal static class Geometry
{
    /// <summary>The upright rectangle around a rectangle that a matrix moves.</summary>
    public static Rect Bounds(in Rect rect, in Matrix4x4 matrix)
    {
        var a = Vector2.Transform(rect.Min, matrix);
        var b = Vector2.Transform(rect.Max, matrix);
        var c = Vector2.Transform(new Vector2(rect.X, rect.Y + rect.Height), matrix);
        var d = Vector2.Transform(new Vector2(rect.X + rect.Width, rect.Y), matrix);
        return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)),
            Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>The upright rectangle around points, grown by a margin on each side.</summary>
    public static Rect Around(ReadOnlySpan<Vector2> points, float margin)
    {
        if (points.IsEmpty)
            return default;
        var min = points[0];
        var max = points[0];
        foreach (var point in points)
        {
            min = Vector2.Min(min, point);
            max = Vector2.Max(max, point);
        }
        return Rect.FromMinMax(min - new Vector2(margin), max + new Vector2(margin));
    }

    /// <summary>The upright rectangle around a mesh, whatever its depth.</summary>
    public static Rect Around(ReadOnlySpan<MeshPoint> points)
    {
        if (points.IsEmpty)
            return default;
        var min = points[0].Position;
        var max = points[0].Position;
        foreach (ref readonly var point in points)
        {
            min = Vector3.Min(min, point.Position);
            max = Vector3.Max(max, point.Position);
        }
        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y);
    }

    /// <summary>The upright rectangle around a ribbon's path, grown by a margin on each side.</summary>
    public static Rect Around(ReadOnlySpan<RibbonPoint> points, float margin)
    {
        if (points.IsEmpty)
            return default;
        var min = points[0].At;
        var max = points[0].At;
        foreach (ref readonly var point in points)
        {
            min = Vector2.Min(min, point.At);
            max = Vector2.Max(max, point.At);
        }
        return Rect.FromMinMax(min - new Vector2(margin), max + new Vector2(margin));
    }
}
