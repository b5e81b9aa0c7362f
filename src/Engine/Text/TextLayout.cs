using System.Numerics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>A letter or inline picture with the place where its baseline begins.</summary>
internal record struct Letter(
    FontGlyph? Glyph, Font? Font, Sprite? Picture, Vector2 At, float Size, Color? Color, float Advance);

/// <summary>All that decides where the letters of a label stand.</summary>
/// <param name="Version">Grows with each new text.</param>
internal record struct TextSetting(
    int Version, TextStyle Style, float Size, float MinSize, TextAlign Align, TextAnchor Anchor, bool Wrap,
    float LineSpacing, Sprite[] Sprites, Rect? Box);

/// <summary>Reads marked-up text and places its letters in lines.</summary>
internal sealed class TextLayout
{
    private const float SupSize = 0.6f, SupRise = 0.32f;

    /// <summary>A last line shorter than this share of the widest looks forgotten.</summary>
    private const float LonelyLine = 0.4f;

    private readonly List<Letter> _letters = [];
    private readonly List<(int First, int End, float Width)> _lines = [];
    private TextSetting _setting;
    private float _lineHeight;

    public ReadOnlySpan<Letter> Letters => CollectionsMarshal.AsSpan(_letters);

    /// <summary>The widest line and the height of all.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>The area that the lines cover in the label's space.</summary>
    public Rect Area { get; private set; }

    /// <summary>Places the letters anew when anything that matters has changed.</summary>
    public void Update(ReadOnlySpan<char> text, in TextSetting setting)
    {
        if (_setting == setting)
            return;
        _setting = setting;
        var font = Assets.TryLoad<Font>(setting.Style.Font);
        var size = setting.Size;
        var room = setting.Wrap && setting.Box is { } limit ? limit.Width : float.MaxValue;
        Flow(text, font, size, room);
        if (setting.Box is { } box && setting.MinSize > 0)
            while (size > setting.MinSize && !Fits(box, font, size))
            {
                // One line shrinks evenly with its letters; wrapped lines may break elsewhere.
                var smaller = setting.Wrap ? size * 0.95f : Math.Min(size * 0.99f, size * box.Width / Size.X);
                size = Math.Max(setting.MinSize, smaller);
                Flow(text, font, size, room);
            }
        // In the smallest letters a narrower room would break words too.
        if (setting.Wrap && size > setting.MinSize && _lines.Count > 1)
            EvenOut(text, font, size, room);
        Place(font, size);
    }

    // Breaks the lines earlier, for as long as that takes no further line.
    private void EvenOut(ReadOnlySpan<char> text, Font? font, float size, float room)
    {
        var count = _lines.Count;
        while (_lines[^1].Width < LonelyLine * Size.X)
        {
            var widest = Size.X;
            Flow(text, font, size, widest - 1);
            if (_lines.Count > count || Size.X >= widest)
            {
                Flow(text, font, size, room);
                return;
            }
            room = widest - 1;
        }
    }

    private bool Fits(in Rect box, Font? font, float size) =>
        Size.X <= box.Width + 0.01f
            && (_lines.Count - 1) * _lineHeight + (font?.CapHeight ?? 0.7f) * size <= box.Height + 0.01f;

    private void Flow(ReadOnlySpan<char> text, Font? font, float size, float room)
    {
        _letters.Clear();
        _lines.Clear();
        _lineHeight = (font?.LineHeight ?? 1.36f) * size * _setting.LineSpacing;
        var mark = new TextMarkup(_setting.Sprites);
        var x = 0f;
        var first = 0;
        var lastSpace = -1;
        for (var i = 0; i < text.Length; i++)
        {
            var markLength = text[i] == '<' ? mark.Read(text[i..]) : 0;
            if (markLength > 0)
            {
                i += markLength - 1;
                if (mark.TakePicture() is not { } picture)
                    continue;
                var height = size * 1.1f;
                var width = height * picture.Size.X / picture.Size.Y;
                _letters.Add(new Letter(Glyph: null, font, picture, new Vector2(x, 0), height, Color: null, width));
            }
            else if (text[i] == '\n')
            {
                End(ref first, _letters.Count);
                x = 0;
                lastSpace = -1;
                continue;
            }
            else
            {
                var letter = _setting.Style.Capitals ? char.ToUpperInvariant(text[i]) : text[i];
                var bold = mark.IsBold && _setting.Style.Font != "bold" ? Assets.TryLoad<Font>("bold") : null;
                Add(letter, bold ?? font, mark, x, size);
            }
            x += _letters[^1].Advance;
            if (text[i] == ' ')
            {
                lastSpace = _letters.Count - 1;
                continue;
            }
            if (x <= room)
                continue;

            var atSpace = lastSpace >= first;
            // A word that is too wide even in the smallest letters, such as a path, breaks where it must.
            var insideWord = size <= _setting.MinSize && _letters.Count > first + 1;
            if (!atSpace && !insideWord)
                continue;
            End(ref first, atSpace ? lastSpace : _letters.Count - 1);
            // The space belongs to neither line.
            if (atSpace)
                first++;
            var shift = _letters[first].At.X;
            foreach (ref var moved in CollectionsMarshal.AsSpan(_letters)[first..])
                moved.At -= new Vector2(shift, 0);
            x -= shift;
            lastSpace = -1;
        }
        End(ref first, _letters.Count);
        var widest = 0f;
        foreach (var line in _lines)
            widest = Math.Max(widest, line.Width);
        Size = new Vector2(widest, _lines.Count * _lineHeight);
    }

    private void Add(char letter, Font? font, in TextMarkup mark, float x, float size)
    {
        if (mark.IsRaised)
            size *= SupSize;
        var glyph = font?.Find(letter);
        // Without fonts, as in small tests, every letter is half as wide as high.
        var advance = (glyph?.Advance ?? 0.5f) * size;
        _letters.Add(new Letter(glyph, font, Picture: null,
            new Vector2(x, mark.IsRaised ? SupRise * size / SupSize : 0), size, mark.Color, advance));
    }

    /// <summary>Ends a line before a letter, with which the next one begins.</summary>
    private void End(ref int first, int end)
    {
        var width = end > first ? _letters[end - 1].At.X + _letters[end - 1].Advance : 0;
        _lines.Add((first, end, width));
        first = end;
    }

    private void Place(Font? font, float size)
    {
        var box = _setting.Box ?? default;
        var cap = (font?.CapHeight ?? 0.7f) * size;
        var below = (_lines.Count - 1) * _lineHeight;
        // Capitals stand in the middle, whatever hangs below the line.
        var baseline = _setting.Anchor switch
        {
            TextAnchor.Top => box.Y + box.Height - cap,
            TextAnchor.Middle => box.Y + box.Height / 2 + (below - cap) / 2,
            _ => box.Y + below,
        };
        // On whole units the letters' feet are sharp.
        baseline = MathF.Round(baseline);
        var letters = CollectionsMarshal.AsSpan(_letters);
        for (var i = 0; i < _lines.Count; i++)
        {
            var (first, end, width) = _lines[i];
            var left = LeftOf(box, width);
            foreach (ref var letter in letters[first..end])
                letter.At += new Vector2(left, baseline - i * _lineHeight);
        }
        var foot = baseline - below - (font?.Descent ?? 0.3f) * size;
        Area = new Rect(LeftOf(box, Size.X), foot, Size.X, Size.Y);
    }

    /// <summary>Where something of that width begins in the box.</summary>
    private float LeftOf(in Rect box, float width) => _setting.Align switch
    {
        TextAlign.Left => box.X,
        TextAlign.Right => box.X + box.Width - width,
        _ => box.X + (box.Width - width) / 2,
    };
}
