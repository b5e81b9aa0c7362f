using System.Numerics;

namespace Quillmarsh.Engine;

public partial class Picture
{
    private void DrawSliced(Painter painter, Sprite sprite, Rect area)
    {
        // X, Y, Z and W of a border are left, top, right and bottom.
        var border = sprite.Border;
        if (Fill < 1)
            area = WithEnds(area, border);
        // A picture smaller than its corners shrinks them.
        var shrink = Vector2.Min(Vector2.One,
            area.Size / Vector2.Max(new Vector2(border.X + border.Z, border.Y + border.W), Vector2.One));
        // The edges of three columns and three rows, in the node's space and on the texture, whose y runs downwards.
        Span<float> x = [area.X, area.X + border.X * shrink.X,
            area.X + area.Width - border.Z * shrink.X, area.X + area.Width];
        Span<float> y = [area.Y, area.Y + border.W * shrink.Y,
            area.Y + area.Height - border.Y * shrink.Y, area.Y + area.Height];
        var uv = Flipped(sprite.Uv);
        var unit = uv.Size / sprite.Size;
        Span<float> u = [uv.X, uv.X + border.X * unit.X, uv.X + uv.Width - border.Z * unit.X, uv.X + uv.Width];
        Span<float> v = [uv.Y + uv.Height, uv.Y + uv.Height - border.W * unit.Y, uv.Y + border.Y * unit.Y, uv.Y];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (Mode == PictureMode.Hollow && row == 1 && column == 1)
                    continue;
                var place = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                var part = new Rect(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]);
                if (place.Width > 0 && place.Height > 0)
                    painter.Rectangle(place, sprite.Texture, part, Color.White);
            }
    }

    /// <summary>The filled part of the area, never shorter than the two ends that keep their size.</summary>
    private Rect WithEnds(in Rect area, Vector4 border)
    {
        var ends = new Vector2(border.X + border.Z, border.Y + border.W);
        var fill = Math.Max(Fill, 0);
        var between = area.Size - ends;
        var size = ends + between * fill;
        var missing = between * (1 - fill);
        return FillDirection switch
        {
            FillDirection.Right => area with { Width = size.X },
            FillDirection.Left => area with { X = area.X + missing.X, Width = size.X },
            FillDirection.Up => area with { Height = size.Y },
            FillDirection.Down => area with { Y = area.Y + missing.Y, Height = size.Y },
            _ => area,
        };
    }

    private void DrawTiled(Painter painter, Sprite sprite, in Rect area)
    {
        var size = sprite.Size;
        // Scrolling by a whole tile changes nothing, so only the rest counts.
        var start = new Vector2(area.X - Fraction(Scroll.X) * size.X, area.Y - Fraction(Scroll.Y) * size.Y);
        var uv = Flipped(sprite.Uv);
        var content = sprite.Content;
        for (var y = start.Y; y < area.Y + area.Height; y += size.Y)
            for (var x = start.X; x < area.X + area.Width; x += size.X)
            {
                var tile = new Rect(x + content.X, y + content.Y, content.Width, content.Height);
                var (shown, part) = Cut(tile, uv, area);
                if (shown.Width > 0 && shown.Height > 0)
                    painter.Rectangle(shown, sprite.Texture, part, Color.White);
            }
    }

    private static float Fraction(float value) => value - MathF.Floor(value);
}
