namespace Quillmarsh.Content;

/// <summary>Measures a finished sound, so that a bad recipe is caught by figures and not by a player's ears.</summary>
internal static class SoundCheck
{
    /// <summary>Everything that is wrong with the sound.</summary>
    public static IEnumerable<string> Faults(Stereo sound, Kind kind, bool loop)
    {
        var seconds = sound.Length / (double)Studio.Rate;
        if (seconds > kind.Longest)
            yield return $"lasts {seconds:0.00} s, its kind allows {kind.Longest}";
        if (sound.Peak() > Master.Ceiling + 0.01)
            yield return "clips";
        var loudness = Loudness.Of(sound, loop);
        if (Math.Abs(loudness - kind.Loudness) > 1)
            yield return $"has a loudness of {loudness:0.0}, its kind wants {kind.Loudness}: too spiky, or silent";
        if (Math.Abs(sound.Left.Average()) > 0.004 || Math.Abs(sound.Right.Average()) > 0.004)
            yield return "leans to one side of zero";
        float[][] channels = [sound.Left, sound.Right];
        if (loop && channels.Any(Jumps))
            yield return "clicks where its end meets its start";
        if (!loop && channels.Any(IsCut))
            yield return "clicks at its start or end";
    }

    private static bool IsCut(float[] channel) => Math.Abs(channel[0]) > 0.01 || Math.Abs(channel[^1]) > 0.001;

    // a seam is heard when it bends more sharply than anything just around it
    private static bool Jumps(float[] channel)
    {
        var around = 0f;
        for (var i = 2; i < 400; i++)
            around = Math.Max(around, Math.Max(Bend(channel, i), Bend(channel, channel.Length - i)));
        return Math.Max(Bend(channel, 0), Bend(channel, -1)) > Math.Max(around * 1.5f, 0.003f);
    }

    private static float Bend(float[] channel, int i)
    {
        var n = channel.Length;
        return Math.Abs(channel[(i + n - 1) % n] - 2 * channel[(i + n) % n] + channel[(i + 1) % n]);
    }
}
