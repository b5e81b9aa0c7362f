using System.Numerics;
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>The outline of a letter as short straight lines, to measure distances from.</summary>
internal sealed class Outline
{
    private const int StepsInCurve = 8;

    private readonly List<(Vector2 From, Vector2 To)> _lines = [];

    public Outline(SKPath glyph)
    {
        // strokes of a letter may overlap; only its outer edge counts
        using var path = glyph.Simplify() ?? new SKPath(glyph);
        using var steps = path.CreateRawIterator();
        var points = new SKPoint[4];
        var start = Vector2.Zero;
        for (var verb = steps.Next(points); verb != SKPathVerb.Done; verb = steps.Next(points))
        {
            if (verb == SKPathVerb.Move) start = Point(points[0]);
            else if (verb == SKPathVerb.Close) Add(_lines[^1].To, start);
            else AddCurve(verb, points, steps);
        }
    }

    /// <summary>The distance to the outline: above 0 inside, below 0 outside.</summary>
    public float Distance(Vector2 point)
    {
        var nearest = float.MaxValue;
        var inside = false;
        foreach (var (from, to) in _lines)
        {
            Vector2 line = to - from, way = point - from;
            var share = Math.Clamp(Vector2.Dot(way, line) / line.LengthSquared(), 0, 1);
            nearest = Math.Min(nearest, (way - line * share).LengthSquared());
            // going right from the point, each line on the way leads into the letter or out of it
            var isBeside = (from.Y > point.Y) != (to.Y > point.Y);
            if (isBeside && point.X < from.X + line.X * way.Y / line.Y) inside = !inside;
        }
        return inside ? MathF.Sqrt(nearest) : -MathF.Sqrt(nearest);
    }

    private static Vector2 Point(SKPoint point) => new(point.X, point.Y);

    private void AddCurve(SKPathVerb verb, SKPoint[] points, SKPath.RawIterator steps)
    {
        Vector2 a = Point(points[0]), b = Point(points[1]), c = Point(points[2]), d = Point(points[3]);
        if (verb == SKPathVerb.Line)
        {
            Add(a, b);
            return;
        }
        var weight = verb == SKPathVerb.Conic ? steps.ConicWeight() : 1;
        var last = a;
        for (var i = 1; i <= StepsInCurve; i++)
        {
            float t = i / (float)StepsInCurve, u = 1 - t;
            var next = verb == SKPathVerb.Cubic
                ? u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d
                : (u * u * a + 2 * u * t * weight * b + t * t * c) / (u * u + 2 * u * t * weight + t * t);
            Add(last, next);
            last = next;
        }
    }

    private void Add(Vector2 from, Vector2 to)
    {
        if (from != to) _lines.Add((from, to));
    }
}
