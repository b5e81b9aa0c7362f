using System.Globalization;

namespace Quillmarsh.Engine;

/// <summary>A colour with straight alpha. Parts are not limited to 0..1, so that fades can overshoot.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    public static Color Lerp(Color a, Color b, float t) =>
        new(a.R + (b.R - a.R) * t, a.G + (b.G - a.G) * t, a.B + (b.B - a.B) * t, a.A + (b.A - a.A) * t);

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", the "#" is optional; anything else ends in a FormatException.</summary>
    internal static Color Parse(string? text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"{text} is no colour");

    /// <summary>Reads "#RRGGBB" or "#RRGGBBAA", the "#" is optional; false when the text is anything else.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = White;
        text = text.TrimStart('#');
        if (text.Length is not (6 or 8)
            || !uint.TryParse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var value))
            return false;
        if (text.Length == 6)
            value = value << 8 | 0xFF;
        color = new Color((value >> 24) / 255f, (value >> 16 & 255) / 255f,
            (value >> 8 & 255) / 255f, (value & 255) / 255f);
        return true;
    }
}
