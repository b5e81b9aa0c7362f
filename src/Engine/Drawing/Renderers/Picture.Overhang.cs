using System.Numerics;

namespace Quillmarsh.Engine;

public partial class Picture
{
    /// <summary>For a backdrop that parts like a door: -1 is its left half, 1 its right one.</summary>
    public int Half { get; set; }

    /// <summary>
    /// How much of a backdrop, from its edge inwards, may be seen twice; its mirror image is stretched if that is too
    /// little.
    /// </summary>
    public float MirrorDepth { get; set; } = float.PositiveInfinity;

    // The area of the whole backdrop, where this picture is half of one that parts like a door.
    private Rect WithOtherHalf(in Rect area)
    {
        if (Half == 0)
            return area;
        var left = Half > 0 ? area.X - area.Width : area.X;
        return area with { X = left, Width = 2 * area.Width };
    }

    private Vector2 OverhangOf(Painter painter, in Rect area)
    {
        var overhang = Stage.Overhang(WithOtherHalf(area));
        // A backdrop that is shown small is a picture like any other.
        return overhang != Vector2.Zero && Fill >= 1 && painter.PixelsPerUnit > Stage.PixelsPerUnit * 0.9f
            ? overhang
            : Vector2.Zero;
    }

    /// <summary>Draws a drawing, and its mirror image beyond each edge that it touches.</summary>
    private void DrawMirrored(Painter painter, Texture texture, in Rect shown, in Rect uv,
        in Rect area, Vector2 overhang)
    {
        // The outermost points are blended with their neighbours on the atlas, and would show as a seam.
        const float Hem = 2;
        var hem = new Vector2(Math.Sign(overhang.X), Math.Sign(overhang.Y)) * Hem;
        var min = area.Min + hem;
        var max = area.Max - hem;
        for (var row = -1; row <= 1; row++)
            for (var column = -1; column <= 1; column++)
            {
                if (Beyond(column, shown.X, shown.Width, min.X, max.X, overhang.X) is not { } x
                    || Beyond(row, shown.Y, shown.Height, min.Y, max.Y, overhang.Y) is not { } y)
                    continue;
                var image = new Rect(x.Start, y.Start, x.Length, y.Length);
                var window = Rect.FromMinMax(new(x.From, y.From), new(x.To, y.To));
                var (piece, part) = Cut(image, Flipped(uv, column != 0, row != 0), window);
                // White leaves the picture's own colour as it is.
                if (piece.Width > 0 && piece.Height > 0)
                    painter.Rectangle(piece, texture, part, Color.White);
            }
    }

    /// <summary>
    /// Along one axis: where the image before (-1), between (0) or after (1) two edges lies, and from where to where it
    /// shows.
    /// </summary>
    private (float Start, float Length, float From, float To)? Beyond(
        int side, float start, float length, float min, float max, float overhang)
    {
        var end = start + length;
        var stretch = Math.Max(1, overhang / MirrorDepth);
        return side switch
        {
            0 => (start, length, min, max),
            < 0 when overhang > 0 && start < min =>
                (min - (end - min) * stretch, length * stretch, min - overhang, min),
            > 0 when overhang > 0 && end > max =>
                (max - (end - max) * stretch, length * stretch, max, max + overhang),
            _ => null,
        };
    }
}
