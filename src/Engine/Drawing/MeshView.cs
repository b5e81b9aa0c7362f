using System.Numerics;

namespace Quillmarsh.Engine;

public record struct MeshPoint(Vector3 Position, Vector2 Uv, Color Color);

/// <summary>Draws triangles that the caller made.</summary>
public class MeshView : Renderer
{
    public List<MeshPoint> Points { get; } = [];

    /// <summary>Three for each triangle.</summary>
    public List<ushort> Triangles { get; } = [];

    /// <summary>Its part of the texture is what Uv 0..1 means.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Must be called after the points have changed.</summary>
    public void Changed()
    {
    }

    public override Rect LocalBounds => default;

    protected internal override void Draw(Painter painter)
    {
    }
}
