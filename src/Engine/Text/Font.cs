namespace Quillmarsh.Engine;

/// <summary>The letters of a font with the texture that they are drawn from.</summary>
public sealed class Font
{
    private readonly FontGlyph?[] _common = new FontGlyph?[256];

    internal Font(FontFile letters, Texture page)
    {
        Letters = letters;
        Page = page;
        for (var letter = 0; letter < _common.Length; letter++)
            _common[letter] = letters.Glyphs.GetValueOrDefault((char)letter);
    }

    public FontFile Letters { get; }

    internal Texture Page { get; }

    public float Ascent => Letters.Ascent;
    public float Descent => Letters.Descent;
    public float CapHeight => Letters.CapHeight;
    public float LineHeight => Ascent + Descent;

    /// <summary>The drawing of a character; a question mark for one that the font lacks.</summary>
    internal FontGlyph? Find(char letter) =>
        (letter < _common.Length ? _common[letter] : Letters.Glyphs.GetValueOrDefault(letter)) ?? _common['?'];
}
