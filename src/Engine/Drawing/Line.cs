using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A line through points, with round joints, that can grow from its start and vanish from it.</summary>
public class Line : Renderer
{
    /// <summary>Corner points in the node's own space. Call <see cref="Changed"/> after changing them in place.</summary>
    public List<Vector2> Points { get; } = [];

    public float Width { get; set; } = 8;

    /// <summary>Width of a darker edge around the line; 0 draws none.</summary>
    public float EdgeWidth { get; set; }

    public Color EdgeColor { get; set; } = Color.Black;

    /// <summary>The shown stretch, as shares of the whole length.</summary>
    public float From { get; set; }

    public float To { get; set; } = 1;

    /// <summary>Drawn along the line instead of plain colour; its height is the width of the line.</summary>
    public Sprite? Texture { get; set; }

    public float Length => 0;

    /// <summary>The point at a share of the length.</summary>
    public Vector2 PointAt(float share) => default;

    public void Changed()
    {
    }

    public override Rect LocalBounds => default;

    protected internal override void Draw(Painter painter)
    {
    }
}
