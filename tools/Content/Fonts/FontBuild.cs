/*
 * Builds two files for each font of the plan: a page with the letters' distance pictures and a
 * .font file with their measures and places on that page. GlyphPicture.Measure turns each letter
 * into a picture of its own, PagePacker finds room for it, and Build copies it there and writes
 * the table. Lengths in the table are shares of the text size, while places on the page stay in
 * texels.
 */
using System.Drawing;
using System.Numerics;
using Quillmarsh.Engine;
using SkiaSharp;

namespace Quillmarsh.Content;

/// <summary>
/// Measures the letters of the fonts that content/fonts names, and packs the distances to their outlines.
/// </summary>
internal static class FontBuild
{
    /// <summary>Raise it when the same fonts shall come out differently.</summary>
    private const string Revision = "3";

    /// <summary>
    /// Letters are measured at this size and then divided by it: an advance of 40 is stored as 0.5.
    /// A larger value gives finer pictures that need more of the page.
    /// </summary>
    private const int TextSize = 80;
    private const int PageWidth = 2048;

    public static void Run(string folder, OutputFolder output)
    {
        var (characters, fonts) = JsonSource.Read(Path.Combine(folder, "fonts.json"), plan => (
            Characters(plan.GetProperty("characters").GetString()!),
            plan.GetProperty("fonts").EnumerateObject()
                .ToDictionary(font => font.Name, font => font.Value.GetString()!)));
        foreach (var (font, weight) in fonts)
        {
            var name = $"fonts/{font}";
            var source = Typefaces.PathOf(weight);
            // Everything from the plan and the font that shapes the result goes into the key, so a
            // new character in the plan changes it as well.
            var key = OutputFolder.Key(Revision, characters, OutputFolder.KeyOfFile(source));
            output.Make(name, key, () => Build(name, source, characters));
        }
    }

    /// <summary>
    /// All printable characters of ASCII, the accented letters of western Europe, and those that the plan adds.
    /// </summary>
    private static string Characters(string more) =>
        string.Concat(Enumerable.Range(' ', '~' - ' ' + 1).Concat(Enumerable.Range('À', 'ÿ' - 'À' + 1))
            .Select(code => (char)code).Union(more));

    private static Dictionary<string, byte[]> Build(string name, string source, string characters)
    {
        using var typeface = Typefaces.Load(source);
        using var font = new SKFont(typeface, TextSize)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
        // Checked before any measuring, so that one message names all the missing letters at once.
        var missing = characters.Where(letter => !font.ContainsGlyph(letter)).ToArray();
        if (missing.Length > 0) throw new ContentException(source, $"The font lacks {new string(missing)}");
        // The letters are measured in parallel, but AsOrdered keeps them in the order of the
        // characters, so the same input gives the same file.
        var glyphs = characters.AsParallel().AsOrdered().Select(letter => GlyphPicture.Measure(font, letter)).ToList();

        var packer = new PagePacker(PageWidth, PageWidth);
        var places = new Dictionary<GlyphPicture, Point>();
        // Tall letters go first, as they are the hardest to place once the free room is broken up.
        // Blank ones such as the space have no picture and get no place.
        foreach (var glyph in glyphs.Where(glyph => glyph.Width > 0).OrderByDescending(glyph => glyph.Height))
            places[glyph] = packer.Place(glyph.Width, glyph.Height)
                ?? throw new ContentException(source, "The letters need more than a page.");
        // Only the rows in use are kept, so the page is as high as the lowest letter reaches, at
        // four bytes a texel.
        var pixels = new byte[PageWidth * packer.Used * 4];
        foreach (var (glyph, at) in places)
        {
            for (var y = 0; y < glyph.Height; y++)
                glyph.Texels.AsSpan(y * glyph.Width * 4, glyph.Width * 4)
                    .CopyTo(pixels.AsSpan(((at.Y + y) * PageWidth + at.X) * 4));
        }

        var file = new ByteWriter();
        file.Int(FontFile.Mark);
        file.Text($"{name}.page");
        // Skia's y axis points down and makes the ascent negative, hence the minus sign.
        file.Float(-font.Metrics.Ascent / TextSize, font.Metrics.Descent / TextSize, font.Metrics.CapHeight / TextSize);
        file.Int(glyphs.Count);
        foreach (var glyph in glyphs)
        {
            // A letter without a picture is not in the dictionary and gets the point 0, 0, which
            // its width and height of zero make harmless.
            var at = places.GetValueOrDefault(glyph);
            file.Int(glyph.Letter);
            file.Float(glyph.Advance / TextSize);
            file.Float(glyph.Left / (float)TextSize, glyph.Top / (float)TextSize);
            file.Float(glyph.Width / (float)TextSize, glyph.Height / (float)TextSize);
            file.Int(at.X, at.Y, glyph.Width, glyph.Height);
        }
        return new()
        {
            [$"{name}.page"] = PageWriter.Pack(PageWidth, packer.Used, pixels),
            [$"{name}.font"] = file.ToArray(),
        };
    }
}

/// <summary>The distances to one letter's outline, in the two ranges of <see cref="FontFile"/>.</summary>
internal sealed record GlyphPicture(char Letter, float Advance, int Left, int Top, int Width, int Height, byte[] Texels)
{
    /// <summary>
    /// Left and Top are the picture's corner measured from the letter's origin on the baseline, in
    /// whole pixels, so Top is negative for a picture that begins above the baseline.
    /// </summary>
    public static GlyphPicture Measure(SKFont font, char letter)
    {
        var glyph = font.GetGlyph(letter);
        var advance = font.GetGlyphWidths([glyph])[0];
        using var path = font.GetGlyphPath(glyph);
        if (path is null || path.IsEmpty) return new GlyphPicture(letter, advance, 0, 0, 0, 0, []);
        var outline = new Outline(path);
        var bounds = path.TightBounds;
        // The picture must reach as far out as the wide range does, or an outline drawn from it
        // would be cut off; one more texel leaves a margin for blending.
        var room = FontFile.FarOutside * font.Size + 1;
        var left = (int)MathF.Floor(bounds.Left - room);
        var top = (int)MathF.Floor(bounds.Top - room);
        var width = (int)MathF.Ceiling(bounds.Right + room) - left;
        var height = (int)MathF.Ceiling(bounds.Bottom + room) - top;
        var texels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var texel = new Vector2(left + i % width + 0.5f, top + i / width + 0.5f);
            var distance = outline.Distance(texel) / font.Size;
            // Three channels hold the narrow range, for a sharp edge, and the fourth the wide one,
            // for outlines.
            texels.AsSpan(4 * i, 3).Fill(Share(distance, FontFile.NearRange, FontFile.NearRange));
            texels[4 * i + 3] = Share(distance, FontFile.FarOutside, FontFile.FarInside);
        }
        return new GlyphPicture(letter, advance, left, top, width, height, texels);
    }

    /// <summary>
    /// Maps a distance, positive inside the letter, to a byte: -outside gives 0 and +inside gives
    /// 255, with anything beyond clamped. When both ranges are equal, the edge itself gives 127.5,
    /// rounded to 128.
    /// </summary>
    private static byte Share(float distance, float outside, float inside) =>
        (byte)MathF.Round(255 * Math.Clamp((distance + outside) / (outside + inside), 0, 1));
}
