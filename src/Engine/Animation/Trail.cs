using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>A ribbon that follows its node and thins out behind it.</summary>
public class Trail : Renderer
{
    private const float Spacing = 5;

    private readonly List<(Vector2 At, double Time)> _path = [];
    private readonly List<RibbonPoint> _shown = [];
    private readonly Ribbon _ribbon = new();

    public float Seconds { get; set; } = 0.4f;
    public float Width { get; set; } = 16;
    public Color EndColor { get; set; } = Color.White.WithAlpha(0);

    [Bindable]
    public void Clear() => _path.Clear();

    public override Rect LocalBounds
    {
        get
        {
            Update();
            var area = Geometry.Around(CollectionsMarshal.AsSpan(_shown), Width / 2);
            return Matrix4x4.Invert(Node.WorldMatrix, out var toLocal) ? Geometry.Bounds(area, toLocal) : default;
        }
    }

    protected internal override void OnDisabled() => Clear();

    protected internal override void OnLateUpdate()
    {
        var old = 0;
        // One point beyond the end stays, so that the end glides instead of jumping.
        while (old + 1 < _path.Count && _path[old + 1].Time < Time.Now - Seconds)
            old++;
        _path.RemoveRange(0, old);
        var at = new Vector2(Node.Position.X, Node.Position.Y);
        if (_path.Count == 0 || Vector2.Distance(_path[^1].At, at) >= Spacing)
            _path.Add((at, Time.Now));
    }

    protected internal override void Draw(Painter painter)
    {
        Update();
        painter.SetSpace(Matrix4x4.Identity);
        _ribbon.Draw(painter, CollectionsMarshal.AsSpan(_shown), extra: 0);
    }

    /// <summary>Collects the ribbon's points, from the node back to its end.</summary>
    private void Update()
    {
        _shown.Clear();
        Add(new Vector2(Node.Position.X, Node.Position.Y), age: 0);
        for (var i = _path.Count - 1; i >= 0; i--)
        {
            var age = (float)(Time.Now - _path[i].Time) / Seconds;
            if (age <= 1)
                Add(_path[i].At, age);
            else
            {
                // The path ends between two of its points.
                var newer = _shown[^1];
                var newerAge = i + 1 < _path.Count ? (float)(Time.Now - _path[i + 1].Time) / Seconds : 0;
                Add(Vector2.Lerp(newer.At, _path[i].At, (1 - newerAge) / (age - newerAge)), age: 1);
                break;
            }
        }
    }

    /// <param name="age">0 at the node, 1 at the ribbon's end.</param>
    private void Add(Vector2 at, float age)
    {
        if (_shown.Count == 0 || Vector2.DistanceSquared(_shown[^1].At, at) > 1)
            _shown.Add(new RibbonPoint(at, Width / 2 * (1 - age), Color.Lerp(Color.White, EndColor, age)));
    }
}
