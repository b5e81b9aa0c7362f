namespace Quillmarsh.Engine;

/// <summary>The letters of a font with the texture that they are drawn from.</summary>
public sealed class Font
{
    private readonly FontGlyph?[] _common = new FontGlyph?[256];
    private readonly FontFile _file;

    internal Font(FontFile file, Texture page)
    {
        (_file, Page) = (file, page);
        for (var letter = 0; letter < _common.Length; letter++)
            _common[letter] = file.Glyphs.GetValueOrDefault((char)letter);
    }

    internal Texture Page { get; }

    public float Ascent => _file.Ascent;
    public float Descent => _file.Descent;
    public float CapHeight => _file.CapHeight;
    public float LineHeight => Ascent + Descent;

    /// <summary>The drawing of a character; a question mark for one that the font lacks.</summary>
    internal FontGlyph? Find(char letter) =>
        (letter < _common.Length ? _common[letter] : _file.Glyphs.GetValueOrDefault(letter)) ?? _common['?'];
}
