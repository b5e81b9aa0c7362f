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
    Baseline,
}

/// <summary>How letters are filled and framed. Templates name a style of <c>content/</c> or spell one out.</summary>
public sealed class TextStyle
{
    public string Font { get; set; } = "bold";
    public Color Top { get; set; } = Color.White;

    /// <summary>The colour at the letters' feet; null keeps one colour.</summary>
    public Color? Bottom { get; set; }

    public Color Outline { get; set; } = Color.Clear;

    /// <summary>The outline's full stroke as a share of the size, as the look's guide gives it (0.2 at size 38 is 7.6).</summary>
    public float OutlineWidth { get; set; }

    /// <summary>How far down the outline lies, as a share of the size.</summary>
    public float OutlineDrop { get; set; }

    /// <summary>A second, inner rim between outline and fill.</summary>
    public Color Rim { get; set; } = Color.Clear;

    public float RimWidth { get; set; }
    public Color Shadow { get; set; } = Color.Clear;
    public Vector2 ShadowOffset { get; set; }
    public float ShadowSoftness { get; set; }
}

/// <summary>Draws text. Understands &lt;color=#RRGGBB&gt;, &lt;b&gt;, &lt;sup&gt;, &lt;sprite=N&gt; and line ends.</summary>
public class Label : Renderer
{
    public string Text { get; set; } = "";

    /// <summary>Height of the letters' square in world units.</summary>
    public float Size { get; set; } = 24;

    /// <summary>Below this the text is not shrunk to fit its box; 0 never shrinks.</summary>
    public float MinSize { get; set; }

    public TextStyle Style { get; set; } = new();
    public TextAlign Align { get; set; } = TextAlign.Center;
    public TextAnchor Anchor { get; set; } = TextAnchor.Middle;

    /// <summary>Breaks lines at the box's width.</summary>
    public bool Wrap { get; set; }

    public float LineSpacing { get; set; } = 1;

    /// <summary>The pictures that &lt;sprite=N&gt; means.</summary>
    public Sprite[] Sprites { get; set; } = [];

    /// <summary>Moves, turns and colours single letters while drawing; called for each with its number.</summary>
    public GlyphEffect? Effect { get; set; }

    /// <summary>The size of the shown text in world units.</summary>
    public Vector2 TextSize => default;

    /// <summary>Shows a whole number with thousands separators without making a string.</summary>
    public void SetNumber(double value, string before = "", string after = "")
    {
    }

    public override Rect LocalBounds => default;

    protected internal override void Draw(Painter painter)
    {
    }
}

/// <summary>Changes one letter: its middle, scale, turn in degrees and colour.</summary>
public delegate void GlyphEffect(int index, ref Vector2 offset, ref float scale, ref float angle, ref Color color);
