/*
 * Draws one sample line for each text size, using only the built .font file and the page it names.
 * Draw walks the letters twice in each size, first for the outlines and then for the faces, and
 * DrawLetter blends each one into the sheet. Texel reads the stored distances, which DrawLetter
 * turns back into shares of the text size and then into cover per pixel.
 */
using System.Drawing;
using System.Numerics;
using Quillmarsh.Engine;
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>
/// Shows a built font as the game draws it, outline, gradient and all, in the sizes that the game uses.
/// </summary>
internal static class FontSheet
{
    /// <summary>
    /// The curly quotes, € and … lie outside the ranges that FontBuild adds by itself, so the font
    /// has them only if the plan names them.
    /// </summary>
    private const string Sample = "1,234,567,890 Tap AV “To Wag” €5 × 2 … Überraschung!";
    private const int Width = 1400;

    private static readonly int[] _sizes = [12, 16, 20, 24, 28, 38, 52, 74, 142];
    private static readonly Vector3 _night = new(0x0E, 0x14, 0x30);
    private static readonly Vector3 _white = new(255, 255, 255);
    private static readonly Vector3 _gold = new(0xF6, 0xC4, 0x53);

    public static SKBitmap Draw(string root, string path)
    {
        var font = FontFile.Read(File.ReadAllBytes(path));
        var page = PageFile.Read(File.ReadAllBytes(Path.Combine(root, font.Page)));
        var texels = new byte[page.Length];
        page.Unpack(texels);
        // Each line takes 1.1 and 0.3 times its size, 1.4 in all: the sizes add up to 406, which
        // makes 568 and, with 60 for the margins, 628 rows.
        var height = 60 + (int)(_sizes.Sum() * 1.4f);
        var sheet = new SKBitmap(new SKImageInfo(Width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        sheet.Erase(new SKColor(0x3A, 0x2C, 0x6E));
        var y = 20f;
        foreach (var size in _sizes)
        {
            y += size * 1.1f;
            // The outlines come first, so that the letters lie over them.
            foreach (var outline in (float[])[0.1f, 0])
            {
                var x = 20f;
                foreach (var glyph in Sample.Select(letter => font.Glyphs[letter]))
                {
                    if (!glyph.Pixels.IsEmpty)
                        DrawLetter(sheet, page, texels, font, glyph, new Vector2(x, y), size, outline);
                    x += glyph.Advance * size;
                }
            }
            y += size * 0.3f;
        }
        return sheet;
    }

    private static void DrawLetter(
        SKBitmap sheet, PageFile page, byte[] texels, FontFile font,
        FontGlyph glyph, Vector2 at, float size, float outline)
    {
        var pixels = sheet.GetPixelSpan();
        var area = new RectangleF(
            at.X + glyph.Area.X * size, at.Y + glyph.Area.Y * size,
            glyph.Area.Width * size, glyph.Area.Height * size);
        for (var y = Math.Max(0, (int)area.Top); y < Math.Min(sheet.Height, area.Bottom); y++)
        {
            for (var x = (int)area.Left; x < Math.Min(sheet.Width, area.Right); x++)
            {
                // Maps the pixel's centre into the page; the last half is taken off because a
                // texel's value belongs to its centre. With a letter 10 pixels wide on the sheet
                // and 20 texels wide from column 100, the first pixel gives 100 + 1 - 0.5 = 100.5,
                // midway between two texels.
                var u = glyph.Pixels.X + (x + 0.5f - area.X) / area.Width * glyph.Pixels.Width - 0.5f;
                var v = glyph.Pixels.Y + (y + 0.5f - area.Y) / area.Height * glyph.Pixels.Height - 0.5f;
                // Undoes the scaling of GlyphPicture.Share: 0 becomes -NearRange, one half becomes
                // 0, which is the edge, and 1 becomes +NearRange.
                var near = Texel(texels, page, u, v, channel: 0) * 2 * FontFile.NearRange - FontFile.NearRange;
                var far = Texel(texels, page, u, v, channel: 3) * (FontFile.FarOutside + FontFile.FarInside)
                    - FontFile.FarOutside;
                // Adding the outline's width moves the edge outwards; 0.1 at size 20 is 2 pixels.
                var distance = outline > 0 ? far + outline : near;
                // The distance is now in pixels, so an edge through the pixel's centre covers half
                // of it, and the change from clear to full spans one pixel.
                var cover = Math.Clamp(distance * size + 0.5f, 0, 1);
                // The face runs from gold at the baseline to white at the height of the capitals;
                // parts below or above keep the end colours.
                var color = outline > 0
                    ? _night
                    : Vector3.Lerp(_gold, _white, Math.Clamp((at.Y - y) / (font.CapHeight * size), 0, 1));
                // Only the three colours are blended, so the sheet stays opaque.
                var to = pixels.Slice((y * sheet.Width + x) * 4, 3);
                for (var i = 0; i < 3; i++) to[i] = (byte)(to[i] + (color[i] - to[i]) * cover);
            }
        }
    }

    /// <summary>
    /// Blends the four texels around a point and returns 0 to 1. Columns and rows off the page are
    /// clamped to its border, as a letter may lie right at it.
    /// </summary>
    private static float Texel(byte[] texels, PageFile page, float u, float v, int channel)
    {
        int x = (int)MathF.Floor(u), y = (int)MathF.Floor(v);
        var above = float.Lerp(At(x, y), At(x + 1, y), u - x);
        var below = float.Lerp(At(x, y + 1), At(x + 1, y + 1), u - x);
        return float.Lerp(above, below, v - y);

        float At(int column, int row)
        {
            column = Math.Clamp(column, 0, page.Width - 1);
            row = Math.Clamp(row, 0, page.Height - 1);
            return texels[(row * page.Width + column) * 4 + channel] / 255f;
        }
    }
}
