using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A point of a ribbon with half its width there and its colour.</summary>
internal record struct RibbonPoint(Vector2 At, float Half, Color Color);

/// <summary>Turns a path into a smooth-edged band with round joints and ends.</summary>
internal sealed class Ribbon
{
    private const float SharpTurn = 0.35f;

    private readonly List<Section> _sections = [];

    /// <summary>One cut through the band.</summary>
    private record struct Section(Vector2 Left, Vector2 Right, Vector2 Out, Color Color);

    /// <summary>Draws the band, grown by <paramref name="extra"/> on each side.</summary>
    public void Draw(Painter painter, ReadOnlySpan<RibbonPoint> points, float extra)
    {
        _sections.Clear();
        if (points.Length < 2)
            return;
        Cap(points[0], Vector2.Normalize(points[0].At - points[1].At), extra, first: true);
        for (var i = 1; i < points.Length - 1; i++)
            Joint(points[i - 1].At, points[i], points[i + 1].At, extra);
        Cap(points[^1], Vector2.Normalize(points[^1].At - points[^2].At), extra, first: false);

        var soft = 1 / Math.Max(painter.PixelsPerUnit, 1e-3f);
        for (var i = 1; i < _sections.Count; i++)
            Fill(painter, _sections[i - 1], _sections[i], soft);
    }

    private static Vector2 LeftOf(Vector2 way) => new(-way.Y, way.X);

    private void Cap(in RibbonPoint point, Vector2 outwards, float extra, bool first)
    {
        const int Steps = 5;
        var half = point.Half + extra;
        var way = first ? -outwards : outwards;
        var left = LeftOf(way);
        // The start widens from its tip, the end narrows to it.
        for (var i = 0; i <= Steps; i++)
        {
            var (sin, cos) = MathF.SinCos((first ? i : Steps - i) * (MathF.PI / 2 / Steps));
            var middle = point.At + outwards * half * cos;
            _sections.Add(new Section(middle + left * half * sin, middle - left * half * sin, left, point.Color));
        }
    }

    private void Joint(Vector2 before, in RibbonPoint point, Vector2 after, float extra)
    {
        var from = Vector2.Normalize(point.At - before);
        var to = Vector2.Normalize(after - point.At);
        var half = point.Half + extra;
        var turn = MathF.Atan2(from.X * to.Y - from.Y * to.X, Vector2.Dot(from, to));
        // The small part keeps a direction where the path turns right back.
        var middle = LeftOf(Vector2.Normalize(from + to + LeftOf(from) * 1e-4f));
        // The inner edges meet where both sides are half a width away, but in a sharp turn not too far off.
        var inner = middle * Math.Min(half / Math.Max(Vector2.Dot(middle, LeftOf(from)), 0.2f), half * 3);
        if (Math.Abs(turn) < SharpTurn)
        {
            _sections.Add(new Section(point.At + inner, point.At - inner, middle, point.Color));
            return;
        }
        var steps = 2 + (int)(Math.Abs(turn) / 0.4f);
        for (var i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(turn * i / steps);
            var left = LeftOf(from);
            left = new Vector2(left.X * cos - left.Y * sin, left.X * sin + left.Y * cos);
            _sections.Add(turn > 0
                ? new Section(point.At + inner, point.At - left * half, left, point.Color)
                : new Section(point.At + left * half, point.At - inner, left, point.Color));
        }
    }

    private static void Fill(Painter painter, in Section a, in Section b, float soft)
    {
        painter.Quad(texture: null, a.Left, a.Right, b.Right, b.Left, uv: default, a.Color, b.Color);
        var clearA = a.Color.WithAlpha(0);
        var clearB = b.Color.WithAlpha(0);
        Edge(painter, a.Left, b.Left, a.Out * soft, b.Out * soft, a.Color, b.Color, clearA, clearB);
        Edge(painter, a.Right, b.Right, -a.Out * soft, -b.Out * soft, a.Color, b.Color, clearA, clearB);
    }

    // A pixel's width over which the colour fades, since the device itself draws hard edges.
    private static void Edge(Painter painter, Vector2 a, Vector2 b, Vector2 outA, Vector2 outB,
        Color colorA, Color colorB, Color clearA, Color clearB)
    {
        var pointA = Point(a, colorA);
        var pointB = Point(b, colorB);
        var outerB = Point(b + outB, clearB);
        painter.Triangle(texture: null, pointA, Point(a + outA, clearA), outerB);
        painter.Triangle(texture: null, pointA, outerB, pointB);
    }

    private static MeshPoint Point(Vector2 at, Color color) => new(new Vector3(at, 0), default, color);
}
