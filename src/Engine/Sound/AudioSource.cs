namespace Quillmarsh.Engine;

/// <summary>Plays one clip at a time. Its clock and callbacks run the same without a sound card.</summary>
public sealed class AudioSource : Component
{
    private Voice? _voice, _leadingVoice;
    private double _position;
    private bool _isNew;
    private bool _almostReported;

    /// <summary>What it plays; another clip stops the present one.</summary>
    public AudioClip? Clip
    {
        get;
        set
        {
            if (field == value)
                return;
            Stop();
            field = value;
        }
    }

    public float Volume { get; set; } = 1;

    /// <summary>1 is the clip's own pitch and speed.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>-1 left to 1 right.</summary>
    public float Pan { get; set; }

    public bool Loop { get; set; }

    /// <summary>Lower numbers are heard first when too many play.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>Name of the mixer channel.</summary>
    public string Channel { get; set; } = "";

    /// <summary>A source with whose loop this one's keeps step, sample for sample; it is heard only while that is.</summary>
    public AudioSource? Leader { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip; set it before playing to begin there, or while playing to jump.</summary>
    public double Position
    {
        get => _position;
        set
        {
            _position = Math.Max(0, value);
            Silence();
        }
    }

    /// <summary>Raised once when less than this many seconds remain (see <see cref="AlmostFinishedAt"/>).</summary>
    public event Action? AlmostFinished;

    public float AlmostFinishedAt { get; set; } = 0.1f;

    /// <summary>Raised when a clip that does not loop has ended by itself.</summary>
    public event Action? Finished;

    /// <summary>Plays from <see cref="Position"/>, or from the beginning when it is playing already.</summary>
    [Bindable]
    public void Play()
    {
        if (Clip == null || !IsLive)
            return;
        if (IsPlaying)
            Position = 0;
        (IsPlaying, _almostReported, _isNew) = (true, false, true);
    }

    /// <summary>Stops so that <see cref="Play"/> goes on from here.</summary>
    public void Pause()
    {
        IsPlaying = false;
        Silence();
    }

    [Bindable]
    public void Stop()
    {
        IsPlaying = false;
        Position = 0;
    }

    // Late in the frame, so that a sound begins with the volume that its starter ends up with.
    protected internal override void OnLateUpdate()
    {
        if (!IsPlaying || Clip is not { } clip)
            return;
        if (!_isNew)
            Advance(clip);
        _isNew = false;
        if (IsPlaying)
            Sound(clip);
    }

    protected internal override void OnDisabled() => Stop();

    protected internal override void OnPause(bool paused)
    {
        if (paused)
            Silence();
    }

    private void Advance(AudioClip clip)
    {
        _position += Time.UnscaledDelta * Math.Max(0, Pitch);
        if (Loop && clip.Length > 0)
            _position %= clip.Length;
        var remaining = clip.Length - _position;
        if (Loop || remaining > AlmostFinishedAt * Pitch)
            return;
        if (!_almostReported)
        {
            _almostReported = true;
            AlmostFinished.Raise();
        }
        // The clip's own last samples ring out; only the clock ends here.
        if (remaining > 1e-5 || !IsPlaying || Clip != clip)
            return;
        IsPlaying = false;
        // Without a sound card nothing plays the voice to its end, and it would keep its clip for ever.
        if (Mixer.Output == null)
            Silence();
        _voice = null;
        _position = 0;
        Finished.Raise();
    }

    private void Sound(AudioClip clip)
    {
        if (Leader?._voice != _leadingVoice)
            Silence();
        _leadingVoice = Leader?._voice;
        if (Leader != null && _leadingVoice == null)
            return;
        var voice = _voice ?? new Voice(clip, _position, Priority, _leadingVoice);
        clip.LastHeard = Time.Frame;
        if (Mixer.Output != null)
            clip.Samples.Prepare();
        var loudness = Math.Max(0, Volume) * Mixer.Gain(Channel);
        voice.Left = loudness * Math.Clamp(1 - Pan, 0, 1);
        voice.Right = loudness * Math.Clamp(1 + Pan, 0, 1);
        voice.Pitch = Math.Max(0, Pitch);
        voice.Loop = Loop;
        if (_voice == null)
            Mixer.Voices.Add(_voice = voice);
    }

    private void Silence()
    {
        if (_voice != null)
            _voice.Ended = true;
        _voice = null;
    }
}
