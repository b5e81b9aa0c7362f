namespace Quillmarsh.Engine;

/// <summary>Named channels with volumes in decibels; -80 is silence. Mixes what all sources play.</summary>
public static class Mixer
{
    /// <summary>Samples a second for each ear.</summary>
    public const int Rate = 44100;

    private const float Silence = -80;

    private static Dictionary<string, string> _channels = [];
    private static Dictionary<string, float> _volumes = [];
    private static VoiceMix _voices = new();
    private static MixerThread? _thread;

    /// <summary>The device that plays the mix, fed by a thread of its own; with null all goes on silently.</summary>
    public static IAudioOutput? Output
    {
        get => _thread?.Output;
        set
        {
            _thread = value == null ? null : new MixerThread(value, _voices);
            _thread?.Start();
        }
    }

    /// <summary>Makes a channel whose loudness follows a named volume ("musicVolume") that several may share.</summary>
    public static void Define(string channel, string volume) => _channels[channel] = volume;

    public static float GetVolume(string volume) => _volumes.GetValueOrDefault(volume);

    public static void SetVolume(string volume, float decibels) => _volumes[volume] = decibels;

    /// <summary>The channel's loudness as a factor.</summary>
    public static float Gain(string channel)
    {
        var decibels = _channels.TryGetValue(channel, out var volume) ? GetVolume(volume) : 0;
        return decibels <= Silence ? 0 : MathF.Pow(10, decibels / 20);
    }

    /// <summary>
    /// Makes the next stretch of sound, left and right in turn. For tests; an <see cref="Output"/> is fed by itself.
    /// </summary>
    internal static void Mix(Span<float> samples) => _voices.Mix(samples);

    internal static VoiceMix Voices => _voices;

    internal static bool IsFedBy(MixerThread thread) => _thread == thread;
}
