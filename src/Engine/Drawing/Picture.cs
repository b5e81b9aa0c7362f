using System.Numerics;

namespace Quillmarsh.Engine;

public enum PictureMode
{
    /// <summary>The whole drawing, scaled to the size.</summary>
    Plain,

    /// <summary>Corners keep their size, the middle stretches.</summary>
    Sliced,

    /// <summary>Repeated at its own size.</summary>
    Tiled,
}

public enum FillDirection
{
    Right,
    Left,
    Up,
    Down,

    /// <summary>Clockwise from the top.</summary>
    Round,
}

/// <summary>Draws a sprite: at its own size on a free node, filling the box on one that has a box.</summary>
public class Picture : Renderer
{
    public Sprite? Sprite { get; set; }
    public PictureMode Mode { get; set; }

    /// <summary>The size to draw at when the node has no box; null takes the sprite's.</summary>
    public Vector2? Size { get; set; }

    /// <summary>The share that shows, for bars and dials.</summary>
    public float Fill { get; set; } = 1;

    public FillDirection FillDirection { get; set; }

    /// <summary>Keeps the drawing's proportions inside the box.</summary>
    public bool KeepAspect { get; set; }

    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    /// <summary>Moves the texture under the picture, in shares of it; for tiled ones.</summary>
    public Vector2 Scroll { get; set; }

    public override Rect LocalBounds
    {
        get
        {
            if (Node.Box is { } box)
                return box.Rect;
            var size = Size ?? Sprite?.Size ?? Vector2.Zero;
            return Rect.FromCenter(Vector2.Zero, size);
        }
    }

    protected internal override void Draw(Painter painter)
    {
    }
}
