namespace Quillmarsh.Content;

/// <summary>Brings a sound to the loudness of its kind without a peak above the ceiling.</summary>
internal static class Master
{
    /// <summary>No sample goes higher: one decibel below full scale.</summary>
    public const double Ceiling = 0.891;

    /// <summary>Finishes the sound in place.</summary>
    public static void Finish(Stereo sound, Kind kind, bool loop)
    {
        if (kind.Glue)
            Glue(sound, loop);
        // holding back peaks costs a little loudness, which the next turn gives back
        for (var turn = 0; turn < 2; turn++)
        {
            sound.Scale(Exact.Gain(kind.Loudness - Loudness.Of(sound, loop)));
            Limit(sound, loop);
        }
    }

    // halves, in decibels, whatever rises clearly above the middle loudness
    private static void Glue(Stereo sound, bool loop)
    {
        double middle = 0, power = 0;
        for (var i = 0; i < sound.Length; i++)
            middle += Power(sound, i) / sound.Length;
        var threshold = middle * 1.4;
        const double quickly = 0.0012, slowly = 0.00012;
        // a loop is listened to twice, so that its start knows its end
        for (var turn = loop ? 0 : 1; turn < 2; turn++)
        {
            for (var i = 0; i < sound.Length; i++)
            {
                var now = Power(sound, i);
                power += (now - power) * (now > power ? quickly : slowly);
                if (turn == 1 && power > threshold)
                    sound.Scale(i, Math.Sqrt(Math.Sqrt(threshold / power)));
            }
        }
    }

    private static double Power(Stereo sound, int i) => sound.Left[i] * sound.Left[i] + sound.Right[i] * sound.Right[i];

    // turns the sound down around each peak above the ceiling, smoothly enough that nobody hears it
    private static void Limit(Stereo sound, bool loop)
    {
        if (sound.Peak() <= Ceiling)
            return;
        const int reach = Studio.Rate / 400;
        var length = sound.Length;
        var least = new double[length];
        Array.Fill(least, 1);
        for (var i = 0; i < length; i++)
        {
            var peak = Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]));
            if (peak <= Ceiling)
                continue;
            for (var j = i - reach; j <= i + reach; j++)
            {
                if (!loop && (j < 0 || j >= length))
                    continue;
                ref var place = ref least[(j + length) % length];
                place = Math.Min(place, Ceiling / peak);
            }
        }
        var sum = 0.0;
        for (var j = -reach; j < reach; j++)
            sum += At(j);
        for (var i = 0; i < length; i++)
        {
            sum += At(i + reach);
            sound.Scale(i, Math.Min(sum / (2 * reach + 1), 1));
            sum -= At(i - reach);
        }

        double At(int j)
        {
            if (loop)
                return least[(j + length) % length];
            return j < 0 || j >= length ? 1 : least[j];
        }
    }
}
