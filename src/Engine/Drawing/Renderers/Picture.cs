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

    /// <summary>Sliced, for a drawing with a clear middle, which is left out to save time.</summary>
    Hollow,
}

public enum FillDirection
{
    Right,
    Left,
    Up,
    Down,
}

/// <summary>
/// Draws a sprite: at its own size on a free node, filling the box on one that has a box. Without a sprite it is a
/// plain area.
/// </summary>
public partial class Picture : Renderer
{
    public Sprite? Sprite { get; set; }
    public PictureMode Mode { get; set; }

    /// <summary>The size to draw at when the node has no box; null takes the sprite's.</summary>
    public Vector2? Size { get; set; }

    /// <summary>The share that shows, for bars. A sliced bar keeps its ends and grows between them.</summary>
    public float Fill { get; set; } = 1;

    public FillDirection FillDirection { get; set; }

    /// <summary>Keeps the drawing's proportions inside the box.</summary>
    public bool KeepAspect { get; set; }

    public bool FlipX { get; set; }

    /// <summary>Moves the texture under the picture, in shares of it; for tiled ones.</summary>
    public Vector2 Scroll { get; set; }

    public override Rect LocalBounds
    {
        get
        {
            if (Node.Box is { } box)
                return KeepAspect && Sprite != null ? Fitted(box.Rect, Sprite.Size) : box.Rect;
            var size = Size ?? Sprite?.Size ?? Vector2.Zero;
            return Rect.FromCenter(Vector2.Zero, size);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        var area = LocalBounds;
        if (area.Width == 0 || area.Height == 0 || Fill <= 0)
            return;
        // A backdrop goes on beyond the edges of its area: a plain drawing by its mirror image, all else by growing.
        var overhang = OverhangOf(painter, area);
        var isPlainDrawing = Sprite != null && Mode == PictureMode.Plain;
        if (overhang != Vector2.Zero && !isPlainDrawing)
            area = Rect.FromMinMax(area.Min - overhang, area.Max + overhang);
        if (Sprite == null)
            painter.Rectangle(Filled(area), texture: null, default, Color.White);
        else if (Mode is PictureMode.Sliced or PictureMode.Hollow)
            DrawSliced(painter, Sprite, area);
        else if (Mode == PictureMode.Tiled)
            DrawTiled(painter, Sprite, Filled(area));
        else
            DrawPlain(painter, Sprite, area, overhang);
    }

    private void DrawPlain(Painter painter, Sprite sprite, in Rect area, Vector2 overhang)
    {
        var scale = area.Size / sprite.Size;
        var content = sprite.Content;
        var left = FlipX ? sprite.Size.X - content.X - content.Width : content.X;
        var shown = new Rect(area.X + left * scale.X, area.Y + content.Y * scale.Y,
            content.Width * scale.X, content.Height * scale.Y);
        var uv = Flipped(sprite.Uv);
        if (Fill < 1)
            (shown, uv) = Cut(shown, uv, Filled(area));
        // A backdrop may consist of two halves, which part like a door.
        if (overhang != Vector2.Zero)
            DrawMirrored(painter, sprite.Texture, shown, uv, WithOtherHalf(area), overhang);
        else if (shown.Width > 0 && shown.Height > 0)
            painter.Rectangle(shown, sprite.Texture, uv, Color.White);
    }

    /// <summary>The part of the area that the fill leaves.</summary>
    private Rect Filled(in Rect area)
    {
        var fill = Math.Min(Fill, 1);
        return FillDirection switch
        {
            FillDirection.Right => area with { Width = area.Width * fill },
            FillDirection.Left => area with { X = area.X + area.Width * (1 - fill), Width = area.Width * fill },
            FillDirection.Up => area with { Height = area.Height * fill },
            FillDirection.Down => area with { Y = area.Y + area.Height * (1 - fill), Height = area.Height * fill },
            _ => area,
        };
    }

    private Rect Flipped(Rect uv) => Flipped(uv, FlipX, upsideDown: false);

    private static Rect Flipped(Rect uv, bool sideways, bool upsideDown)
    {
        if (sideways)
            uv = uv with { X = uv.X + uv.Width, Width = -uv.Width };
        if (upsideDown)
            uv = uv with { Y = uv.Y + uv.Height, Height = -uv.Height };
        return uv;
    }

    /// <summary>The part of a textured rectangle that lies inside another.</summary>
    private static (Rect Shown, Rect Uv) Cut(in Rect rect, in Rect uv, in Rect inside)
    {
        var min = Vector2.Max(rect.Min, inside.Min);
        var max = Vector2.Min(rect.Max, inside.Max);
        var from = (min - rect.Min) / rect.Size;
        var to = (max - rect.Min) / rect.Size;
        // A texture's y runs downwards.
        var part = new Rect(uv.X + uv.Width * from.X, uv.Y + uv.Height * (1 - to.Y),
            uv.Width * (to.X - from.X), uv.Height * (to.Y - from.Y));
        return (Rect.FromMinMax(min, max), part);
    }

    private static Rect Fitted(in Rect box, Vector2 size)
    {
        var scale = Math.Min(box.Width / size.X, box.Height / size.Y);
        return Rect.FromCenter(box.Center, size * scale);
    }
}
