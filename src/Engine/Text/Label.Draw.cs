using System.Numerics;

namespace Quillmarsh.Engine;

public partial class Label
{
    /// <summary>Letters are drawn in sheets, so that no outline covers its neighbour's fill.</summary>
    protected internal override void Draw(Painter painter)
    {
        var letters = Layout.Letters;
        if (letters.IsEmpty)
            return;
        var pixels = painter.PixelsPerUnit;
        if (Style.Shadow.A > 0)
            DrawSheet(painter, letters, pixels, Style.Shadow, Style.OutlineWidth / 2,
                Style.ShadowOffset, Style.ShadowSoftness);
        if (Style.OutlineWidth > 0 && Style.Outline.A > 0)
            DrawSheet(painter, letters, pixels, Style.Outline, Style.OutlineWidth / 2,
                new Vector2(0, -Style.OutlineDrop), softness: 0);
        if (Style.Rim.A > 0)
            DrawSheet(painter, letters, pixels, Style.Rim, Style.RimWidth / 2,
                new Vector2(0, -Style.RimDrop), softness: 0);
        DrawSheet(painter, letters, pixels, color: null, spread: 0, Vector2.Zero, softness: 0);
    }

    /// <param name="color">Null draws the fill.</param>
    /// <param name="spread">How far it goes beyond the letter's edge, as a share of the size.</param>
    /// <param name="shift">How far it is moved, as a share of the size.</param>
    /// <param name="softness">How wide its edge is, as a share of the size.</param>
    private void DrawSheet(Painter painter, ReadOnlySpan<Letter> letters, float pixels, Color? color, float spread,
        Vector2 shift, float softness)
    {
        var plain = painter.Pack(color ?? Style.Top);
        for (var i = 0; i < letters.Length; i++)
        {
            ref readonly var letter = ref letters[i];
            var pose = new LetterPose(letter, shift);
            var tint = Color.White;
            if (Effect != null)
                pose.Apply(Effect, i, ref tint);
            if (letter.Picture is { } picture)
            {
                if (color == null)
                {
                    // It hangs a fifth of its height below the baseline. An effect moves it only sideways.
                    var place = new Rect(pose.Place(Vector2.Zero).X, letter.At.Y - letter.Size * 0.2f,
                        letter.Advance, letter.Size);
                    painter.Sprite(picture, place, tint);
                }
                continue;
            }
            if (letter.Glyph is not { } glyph || glyph.Pixels.IsEmpty || letter.Font is not { } font)
                continue;
            var sharpness = pixels * letter.Size;
            var ink = new LetterInk(sharpness, spread, softness);
            var area = ink.Needed(glyph);
            var isPlain = Effect == null && letter.Color == null;
            var isOneColor = color != null || Style.Bottom == null || letter.Color != null;
            if (isOneColor)
            {
                var packed = isPlain ? plain : painter.Pack((color ?? letter.Color ?? Style.Top) * tint);
                Put(painter, font, glyph, pose, area, ink, packed, packed);
                continue;
            }
            // Colours change evenly between the top, the middle and the foot of the line.
            var middle = (font.Ascent - font.Descent) / 2;
            Color At(float y) => Style.FillAt((y + font.Descent) / font.LineHeight) * tint;
            var low = area.Y;
            var high = area.Y + area.Height;
            if (Style.Middle != null && low < middle && high > middle)
            {
                var between = painter.Pack(At(middle));
                Put(painter, font, glyph, pose, area with { Height = middle - low }, ink,
                    painter.Pack(At(low)), between);
                Put(painter, font, glyph, pose, area with { Y = middle, Height = high - middle }, ink,
                    between, painter.Pack(At(high)));
            }
            else
                Put(painter, font, glyph, pose, area, ink, painter.Pack(At(low)), painter.Pack(At(high)));
        }
    }

    /// <param name="area">The part to draw, in shares of the size from the letter's start, y up.</param>
    private static void Put(Painter painter, Font font, FontGlyph glyph, in LetterPose pose, in Rect area,
        in LetterInk ink, uint bottom, uint top)
    {
        var uvPerSize = new Vector2(glyph.Pixels.Width / glyph.Area.Width / font.Page.Width,
            glyph.Pixels.Height / glyph.Area.Height / font.Page.Height);
        var uv = new Rect(
            (float)glyph.Pixels.X / font.Page.Width + (area.X - glyph.Area.X) * uvPerSize.X,
            (float)glyph.Pixels.Y / font.Page.Height + (-area.Y - area.Height - glyph.Area.Y) * uvPerSize.Y,
            area.Width * uvPerSize.X, area.Height * uvPerSize.Y);
        painter.Letter(font.Page,
            pose.Place(area.Min), pose.Place(new Vector2(area.X + area.Width, area.Y)),
            pose.Place(area.Max), pose.Place(new Vector2(area.X, area.Y + area.Height)),
            uv, bottom, top, ink.Slope, ink.Offset);
    }
}
