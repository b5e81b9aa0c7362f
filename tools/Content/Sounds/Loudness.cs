namespace Quillmarsh.Content;

/// <summary>Loudness as ears weigh it: little bass, more of the upper middle.</summary>
internal static class Loudness
{
    private const int Window = Studio.Rate / 5;

    /// <summary>The loudness of a whole loop, or of the loudest fifth of a second of anything else.</summary>
    public static double Of(Stereo sound, bool loop)
    {
        var power = new double[sound.Length];
        Weigh(sound.Left, power);
        Weigh(sound.Right, power);
        if (loop)
            return Exact.Decibels(power.Sum() / power.Length) - 0.691;
        double sum = 0, most = 0;
        for (var i = 0; i < power.Length; i++)
        {
            sum += power[i] - (i >= Window ? power[i - Window] : 0);
            most = Math.Max(most, sum);
        }
        return Exact.Decibels(most / Window) - 0.691;
    }

    private static void Weigh(float[] samples, double[] power)
    {
        double x1 = 0, x2 = 0, y1 = 0, y2 = 0, z1 = 0, z2 = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            double x = samples[i];
            var y = 1.5308412300503478 * x - 2.6509799951547297 * x1 + 1.1690790799215869 * x2
                + 1.6636551132560204 * y1 - 0.7125954280732254 * y2;
            var z = y - 2 * y1 + y2 + 1.9891696736297957 * z1 - 0.9891990357870394 * z2;
            power[i] += z * z;
            (x2, x1, y2, y1, z2, z1) = (x1, x, y1, y, z1, z);
        }
    }
}
