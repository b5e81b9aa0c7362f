namespace Quillmarsh.Engine;

/// <summary>Named channels with volumes in decibels; -80 is silence.</summary>
public static class Mixer
{
    private static Dictionary<string, MixerChannel> _channels = [];

    /// <summary>Makes a channel whose loudness follows a named volume ("musicVolume") that several may share.</summary>
    public static void Define(string channel, string volume) => _channels[channel] = new MixerChannel(channel, volume);

    private static Dictionary<string, float> _volumes = [];

    public static float GetVolume(string volume) => _volumes.GetValueOrDefault(volume);

    public static void SetVolume(string volume, float decibels) => _volumes[volume] = decibels;

    /// <summary>The channel's loudness as a factor.</summary>
    public static float Gain(string channel)
    {
        var decibels = _channels.TryGetValue(channel, out var found) ? GetVolume(found.Volume) : 0;
        return decibels <= -80 ? 0 : MathF.Pow(10, decibels / 20);
    }
}

/// <summary>One channel and the volume that it follows.</summary>
public sealed record MixerChannel(string Name, string Volume);
