using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

public record struct MeshPoint(Vector3 Position, Vector2 Uv, Color Color);

/// <summary>Draws triangles that the caller made.</summary>
public class MeshView : Renderer
{
    private Rect? _bounds;

    public List<MeshPoint> Points { get; } = [];

    /// <summary>Numbers of points, three for each triangle.</summary>
    public List<ushort> Triangles { get; } = [];

    /// <summary>The drawing that the points' Uv 0..1 spans.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Must be called after the points have changed.</summary>
    public void Changed() => _bounds = null;

    public override Rect LocalBounds => _bounds ??= Geometry.Around(CollectionsMarshal.AsSpan(Points));

    protected internal override void Draw(Painter painter)
    {
        var points = CollectionsMarshal.AsSpan(Points);
        for (var i = 0; i + 2 < Triangles.Count; i += 3)
            painter.Triangle(Sprite?.Texture, Placed(points[Triangles[i]]),
                Placed(points[Triangles[i + 1]]), Placed(points[Triangles[i + 2]]));
    }

    private MeshPoint Placed(in MeshPoint point) =>
        Sprite == null ? point : point with { Uv = Sprite.Uv.Min + point.Uv * Sprite.Uv.Size };
}
