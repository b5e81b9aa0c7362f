/*
 * Turns the bytes of an atlas into two lists: the names of page files, then the sprites, which
 * give a page number beside their rectangles and slice corners. Read checks the mark, then takes
 * each list behind its count in one forward pass.
 */
using System.Drawing;

namespace Quillmarsh.Engine;

/// <summary>The list of drawings of one atlas and of the page files that hold their pixels.</summary>
public sealed class SpriteAtlasFile
{
    public const int Mark = 'Q' | 'A' << 8 | 'T' << 16 | 1 << 24;

    /// <summary>Names of the page files in the content folder.</summary>
    public required IReadOnlyList<string> Pages { get; init; }

    public required IReadOnlyList<AtlasSprite> Sprites { get; init; }

    public static SpriteAtlasFile Read(ReadOnlySpan<byte> file)
    {
        var reader = new ByteReader(file);
        reader.Expect(Mark, "atlas");
        var pages = new string[reader.Count()];
        for (var i = 0; i < pages.Length; i++) pages[i] = reader.Text();
        var sprites = new AtlasSprite[reader.Count()];
        for (var i = 0; i < sprites.Length; i++)
        {
            // Arguments are evaluated in the order written here, named or not, so this order is
            // the file's layout. Swapping two of them would put bytes into the wrong fields.
            sprites[i] = new AtlasSprite(
                Name: reader.Text(),
                Page: reader.Int(),
                Pixels: new Rectangle(reader.Int(), reader.Int(), reader.Int(), reader.Int()),
                Size: new SizeF(reader.Float(), reader.Float()),
                Area: new RectangleF(reader.Float(), reader.Float(), reader.Float(), reader.Float()),
                Corners: new SliceCorners(reader.Float(), reader.Float(), reader.Float(), reader.Float()));
        }
        return new SpriteAtlasFile { Pages = pages, Sprites = sprites };
    }
}
