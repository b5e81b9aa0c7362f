using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// How letters are filled and framed. Templates name a style of <c>content/text-styles.json</c> or spell one out.
/// </summary>
public sealed class TextStyle
{
    public string Font { get; set; } = "bold";

    /// <summary>The size of labels that name none.</summary>
    public float Size { get; set; } = 24;

    /// <summary>Draws small letters as capitals; the text itself keeps them.</summary>
    public bool Capitals { get; set; }

    public Color Top { get; set; } = Color.White;

    /// <summary>The colour half-way down, when there is a third one.</summary>
    public Color? Middle { get; set; }

    /// <summary>The colour at the letters' feet; null keeps one colour.</summary>
    public Color? Bottom { get; set; }

    public Color Outline { get; set; } = Color.Clear;

    /// <summary>The outline's full stroke as a share of the size: 0.2 at size 38 is 7.6.</summary>
    public float OutlineWidth { get; set; }

    /// <summary>How far down the outline lies, as a share of the size.</summary>
    public float OutlineDrop { get; set; }

    /// <summary>A second, inner rim between outline and fill.</summary>
    public Color Rim { get; set; } = Color.Clear;

    public float RimWidth { get; set; }

    /// <summary>How far down the rim lies, as a share of the size.</summary>
    public float RimDrop { get; set; }
    public Color Shadow { get; set; } = Color.Clear;

    /// <summary>Where the shadow lies, as a share of the size.</summary>
    public Vector2 ShadowOffset { get; set; }
    public float ShadowSoftness { get; set; }

    /// <summary>A copy that one text can change without changing others.</summary>
    public TextStyle Copy() => (TextStyle)MemberwiseClone();

    /// <summary>The fill at a height, 0 at the line's foot and 1 at its top.</summary>
    internal Color FillAt(float height)
    {
        if (Bottom is not { } bottom)
            return Top;
        if (Middle is not { } middle)
            return Color.Lerp(bottom, Top, height);
        return height < 0.5f ? Color.Lerp(bottom, middle, height * 2) : Color.Lerp(middle, Top, height * 2 - 1);
    }
}

/// <summary>The named text styles of the game.</summary>
public sealed class TextStyles : DataAsset
{
    public Dictionary<string, TextStyle> Styles = [];
}
