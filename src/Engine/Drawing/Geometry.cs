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
        return Rect.FromMinMax(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }
}
