namespace Quillmarsh.Engine;

/// <summary>Turns loud moments down quickly and back up slowly, and rounds off what still stands out.</summary>
internal sealed class Limiter
{
    private const float Ceiling = 0.9f;

    // Per block of 6 milliseconds: back to full loudness within about half a second.
    private const float Recovery = 0.012f;

    private float _gain = 1;

    /// <summary>Limits a block of samples, left and right in turn; both of a pair get the same gain.</summary>
    public void Run(Span<float> block)
    {
        var peak = 0f;
        foreach (var sample in block)
            peak = Math.Max(peak, Math.Abs(sample));
        var highestGain = peak > 0 ? Ceiling / peak : 1;
        var isTooLoud = peak * _gain > Ceiling;
        var wantedGain = isTooLoud ? highestGain : Math.Min(1, Math.Min(_gain + Recovery, highestGain));
        if (wantedGain == 1 && _gain == 1 && peak <= Ceiling)
            return;
        var step = (wantedGain - _gain) * 2 / block.Length;
        for (var i = 0; i < block.Length; i++)
        {
            if (i % 2 == 0)
                _gain += step;
            block[i] = Round(block[i] * _gain);
        }
        _gain = wantedGain;
    }

    private static float Round(float sample)
    {
        var size = Math.Abs(sample);
        return size <= Ceiling
            ? sample
            : MathF.CopySign(Ceiling + (1 - Ceiling) * MathF.Tanh((size - Ceiling) / (1 - Ceiling)), sample);
    }
}
