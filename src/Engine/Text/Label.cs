using System.Globalization;
using System.Numerics;

namespace Quillmarsh.Engine;

public enum TextAlign
{
    Left,
    Center,
    Right,
}

public enum TextAnchor
{
    Top,
    Middle,
    Bottom,
}

/// <summary>
/// Draws text. Understands &lt;color=#RRGGBB&gt;, &lt;b&gt;, &lt;sup&gt;, &lt;sprite=N&gt; and line ends.
/// </summary>
public partial class Label : Renderer
{
    private readonly TextLayout _layout = new();
    private char[] _letters = [];
    private int _count;
    private string? _text = "";
    private float? _size;
    private int _version;

    public string Text
    {
        get => _text ??= new string(_letters, 0, _count);
        set
        {
            Show(value);
            _text = value;
        }
    }

    /// <summary>Height of the letters' square in world units; the style's unless set.</summary>
    public float Size { get => _size ?? Style.Size; set => _size = value; }

    /// <summary>The smallest size to which the text shrinks to fit its box; 0 never shrinks it.</summary>
    public float MinSize { get; set; }

    public TextStyle Style { get; set; } = new();
    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextAnchor Anchor { get; set; } = TextAnchor.Middle;

    /// <summary>Breaks lines at the box's width.</summary>
    public bool Wrap { get; set; }

    public float LineSpacing { get; set; } = 1;

    /// <summary>Stands in a text for the first of its label's pictures, such as a coin or a diamond.</summary>
    public const string Icon = "<sprite=0>";

    /// <summary>The pictures that &lt;sprite=N&gt; means.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Moves, turns and colours single letters while drawing; called for each with its number.</summary>
    public GlyphEffect? Effect { get; set; }

    /// <summary>The size of the shown text in world units.</summary>
    public Vector2 TextSize => Layout.Size;

    public override Rect LocalBounds => Layout.Area;

    private TextLayout Layout
    {
        get
        {
            _layout.Update(_letters.AsSpan(0, _count),
                new TextSetting(_version, Style, Size, MinSize, Align, Anchor, Wrap, LineSpacing,
                    Sprites, Node.Box?.Rect));
            return _layout;
        }
    }

    /// <summary>
    /// The point that an <see cref="Effect"/> turns a letter around: its x in the label, and its height over the
    /// baseline.
    /// </summary>
    public (float X, float Height) PivotOf(int letter)
    {
        var placed = Layout.Letters[letter];
        return (placed.At.X + placed.Advance / 2, placed.Size * LetterPose.MiddleHeight);
    }

    /// <summary>Shows a whole number with thousands separators without making a string.</summary>
    public void SetNumber(double value, string before = "", string after = "")
    {
        Span<char> digits = stackalloc char[400];
        value = Math.Round(value, MidpointRounding.AwayFromZero);
        int length;
        // Of a double, the format shows only the first 15 digits; of a long, all.
        if (Math.Abs(value) < 9e18)
            ((long)value).TryFormat(digits, out length, "#,##0", CultureInfo.InvariantCulture);
        else
            value.TryFormat(digits, out length, "#,##0", CultureInfo.InvariantCulture);
        Span<char> shown = stackalloc char[before.Length + length + after.Length];
        before.CopyTo(shown);
        digits[..length].CopyTo(shown[before.Length..]);
        after.CopyTo(shown[(before.Length + length)..]);
        Show(shown);
    }

    /// <summary>Shows letters without making a string.</summary>
    public void Show(ReadOnlySpan<char> text)
    {
        if (text.SequenceEqual(_letters.AsSpan(0, _count)))
            return;
        if (_letters.Length < text.Length)
            _letters = new char[Math.Max(text.Length, 16)];
        text.CopyTo(_letters);
        _count = text.Length;
        _text = null;
        _version++;
    }
}

/// <summary>Changes one letter: its offset from its place, scale, turn in degrees and colour.</summary>
public delegate void GlyphEffect(int index, ref Vector2 offset, ref float scale, ref float angle, ref Color color);
