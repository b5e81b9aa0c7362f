using System.Drawing;

namespace Quillmarsh.Engine;

/// <summary>
/// The glyphs of one font and the page that holds their distances to the outline. Lengths are shares of the text size.
/// </summary>
/// <remarks>
/// Red (and green and blue) is exact near the outline, growing from <see cref="NearRange"/> outside to the same inside:
/// it draws the letters. Alpha grows from <see cref="FarOutside"/> outside to <see cref="FarInside"/> inside, for
/// outlines and shadows.
/// </remarks>
public sealed class FontFile
{
    public const int Mark = 'Q' | 'F' << 8 | 'N' << 16 | 1 << 24;
    public const float NearRange = 0.05f;
    public const float FarOutside = 0.23f;
    public const float FarInside = 0.02f;

    /// <summary>Name of the page file in the content folder.</summary>
    public required string Page { get; init; }

    /// <summary>From the baseline up to the top of a line.</summary>
    public required float Ascent { get; init; }

    /// <summary>From the baseline down to the foot of a line.</summary>
    public required float Descent { get; init; }

    public required float CapHeight { get; init; }

    public required IReadOnlyDictionary<char, FontGlyph> Glyphs { get; init; }

    public static FontFile Read(ReadOnlySpan<byte> file)
    {
        var reader = new ByteReader(file);
        reader.Expect(Mark, "font");
        var page = reader.Text();
        var ascent = reader.Float();
        var descent = reader.Float();
        var capHeight = reader.Float();
        var glyphs = new Dictionary<char, FontGlyph>();
        for (var i = reader.Count(); i > 0; i--)
        {
            glyphs[(char)reader.Int()] = new FontGlyph(
                Advance: reader.Float(),
                Area: new RectangleF(reader.Float(), reader.Float(), reader.Float(), reader.Float()),
                Pixels: new Rectangle(reader.Int(), reader.Int(), reader.Int(), reader.Int()));
        }
        return new FontFile { Page = page, Ascent = ascent, Descent = descent, CapHeight = capHeight, Glyphs = glyphs };
    }
}

/// <summary>One letter of a font.</summary>
/// <param name="Advance">From its start to the start of the next letter.</param>
/// <param name="Area">The place of its pixels, from its start on the baseline, downwards; empty for a space.</param>
/// <param name="Pixels">Its place on the page, room for outline and shadow included.</param>
public sealed record FontGlyph(float Advance, RectangleF Area, Rectangle Pixels);
