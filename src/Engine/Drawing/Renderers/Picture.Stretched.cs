using System.Numerics;

namespace Quillmarsh.Engine;

public partial class Picture
{
    private void DrawSliced(Painter painter, Sprite sprite, Rect area)
    {
        var border = sprite.Border;
        if (Fill < 1)
            area = WithEnds(area, border);
        // A picture smaller than its corners shrinks them.
        var shrink = Vector2.Min(Vector2.One,
            area.Size / Vector2.Max(new Vector2(border.X + border.Z, border.Y + border.W), Vector2.One));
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
                if (x[column + 1] > x[column] && y[row + 1] > y[row]
                    && (Mode, row, column) != (PictureMode.Hollow, 1, 1))
                    painter.Rectangle(
                        new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]), sprite.Texture,
                        new Rect(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]), Color.White);
    }

    private Rect WithEnds(in Rect area, Vector4 border)
    {
        var ends = new Vector2(border.X + border.Z, border.Y + border.W);
        var fill = Math.Max(Fill, 0);
        return FillDirection switch
        {
            FillDirection.Right => area with { Width = ends.X + (area.Width - ends.X) * fill },
            FillDirection.Left => area with { X = area.X + (area.Width - ends.X) * (1 - fill), Width = ends.X + (area.Width - ends.X) * fill },
            FillDirection.Up => area with { Height = ends.Y + (area.Height - ends.Y) * fill },
            FillDirection.Down => area with { Y = area.Y + (area.Height - ends.Y) * (1 - fill), Height = ends.Y + (area.Height - ends.Y) * fill },
            _ => area,
        };
    }

    private void DrawTiled(Painter painter, Sprite sprite, in Rect area)
    {
        var size = sprite.Size;
        var start = new Vector2(area.X - Share(Scroll.X) * size.X, area.Y - Share(Scroll.Y) * size.Y);
        var uv = Flipped(sprite.Uv);
        for (var y = start.Y; y < area.Y + area.Height; y += size.Y)
            for (var x = start.X; x < area.X + area.Width; x += size.X)
            {
                var content = sprite.Content;
                var (shown, part) = Cut(new Rect(x + content.X, y + content.Y, content.Width, content.Height), uv, area);
                if (shown.Width > 0 && shown.Height > 0)
                    painter.Rectangle(shown, sprite.Texture, part, Color.White);
            }
    }

    private static float Share(float value) => value - MathF.Floor(value);
}
