namespace Quillmarsh.Content;

/// <summary>A string: a burst of noise that runs round a loop and loses its edge.</summary>
internal static class PluckedString
{
    /// <summary>Fills the samples with one plucked note.</summary>
    public static void Fill(Span<float> samples, double frequency, double soft, double ring, double strength, Dice dice)
    {
        // one round takes as long as one swing: the smoothing delays it by damp samples, the line by whole ones
        var damp = 0.08 + 0.42 * soft;
        var period = Studio.Rate / frequency - damp;
        var length = (int)(period - 0.5);
        // an allpass filter delays it by what is left: half a sample at least, since near 0 it would barely be stable
        var rest = period - length;
        var allpass = (1 - rest) / (1 + rest);
        var fallInSample = Exact.Fall(ring);
        var fallInRound = Exact.Exp2(Exact.Log2(fallInSample) * (length + rest + damp));

        var line = Excite(length, soft, strength, dice);
        double lastIn = 0, lastSmooth = 0, lastOut = 0;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            var x = line[at];
            samples[i] = (float)x;
            var smooth = fallInRound * ((1 - damp) * x + damp * lastIn);
            lastIn = x;
            lastOut = allpass * (smooth - lastOut) + lastSmooth;
            lastSmooth = smooth;
            line[at] = lastOut;
            at++;
            if (at == length)
                at = 0;
        }
    }

    private static double[] Excite(int length, double soft, double strength, Dice dice)
    {
        var line = new double[length];
        var dullness = Math.Clamp(0.35 + 0.5 * soft - 0.3 * strength, 0.05, 0.85);
        for (var i = 0; i < length; i++)
            line[i] = dice.Next();
        // the line is a ring: its end leads into its start
        var smooth = line[^1];
        for (var i = 0; i < length; i++)
        {
            smooth = line[i] * (1 - dullness) + smooth * dullness;
            line[i] = smooth;
        }

        // the finger sits at a fifth of the string and takes away every fifth overtone
        var picked = new double[length];
        for (var i = 0; i < length; i++)
            picked[i] = line[i] - line[(i + length / 5) % length];
        var mean = 0.0;
        foreach (var value in picked)
            mean += value / length;
        var power = 0.0;
        for (var i = 0; i < length; i++)
        {
            picked[i] -= mean;
            power += picked[i] * picked[i] / length;
        }
        var level = 0.4 / Math.Sqrt(power);
        for (var i = 0; i < length; i++)
            picked[i] *= level;
        return picked;
    }
}
