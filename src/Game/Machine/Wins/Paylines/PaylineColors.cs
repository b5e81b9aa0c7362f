using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The colours of paylines.</summary>
public class PaylineColors : Component
{
    // By this share of the colour wheel no hue comes twice, and neighbours lie far apart.
    private const double GOLDEN_STEP = 0.618034;
    private const float SHEER = 0.65f;

    private static readonly Color[] HUES = [new(1, 0.4f, 0.4f), new(1, 1, 0.4f), new(0.4f, 1, 0.4f), new(0.4f, 1, 1),
        new(0.4f, 0.4f, 1), new(1, 0.4f, 1)];

    /// <summary>A colour for each payline, for themes whose lines differ in colour.</summary>
    public Color[] _colors = [];

    /// <summary>Handed out win by win.</summary>
    public Color[] _colors8 = [];

    /// <summary>How many colours <see cref="GenerateColors"/> makes.</summary>
    public int _numColors = 30;

    /// <summary>For authors: replaces the lines' colours by new ones, each unlike the one before it.</summary>
    public void GenerateColors()
    {
        var start = Dice.Shared.NextDouble();
        _colors = [.. Enumerable.Range(0, _numColors)
            .Select(line => EffectLight.Along(HUES, start + line * GOLDEN_STEP))];
    }

    /// <summary>For authors: lets the symbols shine through the lines.</summary>
    public void SetAlpha() => _colors = Array.ConvertAll(_colors, color => color.WithAlpha(SHEER));
}
