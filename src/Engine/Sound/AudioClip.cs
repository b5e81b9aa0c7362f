namespace Quillmarsh.Engine;

/// <summary>
/// A sound. A packed one is unpacked in the background when it is played, far faster than it is heard.
/// </summary>
public sealed class AudioClip
{
    private readonly Action<ClipSamples>? _unpack;
    private ClipSamples? _samples;

    /// <summary>A clip of 16-bit samples, left and right in turn when it has two channels.</summary>
    internal AudioClip(string name, short[] samples, int channels = 1, int rate = Mixer.Rate)
        : this(name, samples.Length / channels, channels, rate, unpack: null)
    {
        _samples = new ClipSamples(unpack: null) { Values = samples, ReadyFrames = Frames };
    }

    internal AudioClip(string name, int frames, int channels, int rate, Action<ClipSamples>? unpack)
    {
        Name = name;
        Frames = frames;
        Channels = channels;
        Rate = rate;
        _unpack = unpack;
    }

    public string Name { get; }

    /// <summary>How many samples each channel has.</summary>
    public int Frames { get; }

    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Length in seconds.</summary>
    public double Length => (double)Frames / Rate;

    public ClipSamples Samples => _samples ??= new(_unpack);

    /// <summary>What its samples take now.</summary>
    public long Bytes => _samples == null ? 0 : (long)Frames * Channels * sizeof(short);

    /// <summary>The number of the drawn frame, <see cref="Time.Frame"/>, in which it last sounded.</summary>
    internal int LastHeard { get; set; }

    /// <summary>Frees the samples if they can be unpacked again.</summary>
    internal void LetGo()
    {
        if (_unpack != null)
            _samples = null;
    }
}
