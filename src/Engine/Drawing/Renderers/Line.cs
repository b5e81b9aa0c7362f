using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>A line through points, with round joints, that can grow from its start and vanish from it.</summary>
public class Line : Renderer
{
    private readonly List<RibbonPoint> _shown = [];
    private readonly Ribbon _ribbon = new();
    private float? _length;

    /// <summary>
    /// Corner points in the node's own space. Call <see cref="Changed"/> after changing them in place.
    /// </summary>
    public List<Vector2> Points { get; } = [];

    public float Width { get; set; } = 8;

    /// <summary>Width of a darker edge around the line; 0 draws none.</summary>
    public float EdgeWidth { get; set; }

    public Color EdgeColor { get; set; } = Color.Black;

    /// <summary>Where the shown stretch begins, as a share of the whole length.</summary>
    public float From { get; set; }

    /// <summary>Where the shown stretch ends, as a share of the whole length.</summary>
    public float To { get; set; } = 1;

    public float Length => _length ??= Measure();

    /// <summary>Forgets the length, because <see cref="Points"/> are no longer those that were measured.</summary>
    public void Changed() => _length = null;

    public override Rect LocalBounds => Geometry.Around(CollectionsMarshal.AsSpan(Points), Width / 2 + EdgeWidth);

    protected internal override void Draw(Painter painter)
    {
        if (Points.Count < 2 || To <= From || Length <= 0)
            return;
        Trim();
        var shown = CollectionsMarshal.AsSpan(_shown);
        if (EdgeWidth > 0)
        {
            foreach (ref var point in shown)
                point.Color = EdgeColor;
            _ribbon.Draw(painter, shown, extra: EdgeWidth);
        }
        foreach (ref var point in shown)
            point.Color = Color.White;
        _ribbon.Draw(painter, shown, extra: 0);
    }

    private float Measure()
    {
        var length = 0f;
        for (var i = 1; i < Points.Count; i++)
            length += Vector2.Distance(Points[i - 1], Points[i]);
        return length;
    }

    /// <summary>Collects the points of the stretch between <see cref="From"/> and <see cref="To"/>.</summary>
    private void Trim()
    {
        _shown.Clear();
        var start = Math.Max(From, 0) * Length;
        var end = Math.Min(To, 1) * Length;
        var way = 0f;
        Add(PointAt(From));
        for (var i = 1; i < Points.Count; i++)
        {
            way += Vector2.Distance(Points[i - 1], Points[i]);
            if (way > start && way < end)
                Add(Points[i]);
        }
        Add(PointAt(To));
    }

    /// <summary>The point at a share of the length.</summary>
    private Vector2 PointAt(float share)
    {
        var remaining = Math.Clamp(share, 0, 1) * Length;
        for (var i = 1; i < Points.Count; i++)
        {
            var step = Vector2.Distance(Points[i - 1], Points[i]);
            if (remaining <= step && step > 0)
                return Vector2.Lerp(Points[i - 1], Points[i], remaining / step);
            remaining -= step;
        }
        return Points.Count > 0 ? Points[^1] : default;
    }

    // Two points in one place have no direction between them, which the ribbon needs.
    private void Add(Vector2 at)
    {
        if (_shown.Count == 0 || Vector2.DistanceSquared(_shown[^1].At, at) > 1e-4f)
            _shown.Add(new RibbonPoint(at, Width / 2, Color.White));
    }
}
