namespace Quillmarsh.Engine;

/// <summary>Follows the marks in a text: which colour, weight and height hold now.</summary>
internal struct TextMarkup(Sprite[] sprites)
{
    private Sprite? _picture;

    public Color? Color { get; private set; }
    public bool IsBold { get; private set; }
    public bool IsRaised { get; private set; }

    /// <summary>The length of the mark that the text begins with, or 0 when it is no mark.</summary>
    public int Read(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        if (end < 2)
            return 0;
        var mark = text[1..end];
        if (mark is "b" or "/b")
            IsBold = mark is "b";
        else if (mark is "sup" or "/sup")
            IsRaised = mark is "sup";
        else if (mark is "/color")
            Color = null;
        else if (mark.StartsWith("color=") && Engine.Color.TryParse(mark[6..].Trim('"'), out var color))
            Color = color;
        else if (mark.StartsWith("sprite=") && int.TryParse(mark[7..], out var number))
            _picture = number >= 0 && number < sprites.Length ? sprites[number] : null;
        else
            return 0;
        return end + 1;
    }

    /// <summary>The picture that the last mark asked for.</summary>
    public Sprite? TakePicture()
    {
        var taken = _picture;
        _picture = null;
        return taken;
    }
}
