namespace Quillmarsh.Engine;

/// <summary>A sound: 16-bit samples, left and right in turn when it has two channels.</summary>
public sealed class AudioClip
{
    private Action<AudioClip>? _unpack;
    private volatile int _readyFrames;

    public AudioClip(string name, short[] samples, int channels = 1, int rate = 44100)
        : this(name, samples.Length / channels, channels, rate, null) => (Samples, _readyFrames) = (samples, Frames);

    /// <summary>A clip whose samples come in the background, from its beginning on and far faster than they are played.</summary>
    internal AudioClip(string name, int frames, int channels, int rate, Action<AudioClip>? unpack) =>
        (Name, Frames, Channels, Rate, _unpack) = (name, frames, channels, rate, unpack);

    public string Name { get; }
    public int Frames { get; }
    public int Channels { get; }
    public int Rate { get; }

    /// <summary>Length in seconds.</summary>
    public double Length => (double)Frames / Rate;

    internal short[] Samples { get; set; } = [];

    /// <summary>How much of it is unpacked.</summary>
    public int ReadyFrames { get => _readyFrames; internal set => _readyFrames = value; }

    /// <summary>Begins to unpack it, unless that has begun.</summary>
    public void Prepare()
    {
        if (_unpack != null && Interlocked.Exchange(ref _unpack, null) is { } unpack)
            Unpack(unpack);
    }

    private void Unpack(Action<AudioClip> unpack) => Task.Run(() => unpack(this));
}
