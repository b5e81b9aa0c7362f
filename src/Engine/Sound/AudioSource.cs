namespace Quillmarsh.Engine;

/// <summary>Plays one clip at a time. Its clock runs the same without a sound card.</summary>
public sealed class AudioSource : Component
{
    private Voice? _voice;
    private Voice? _leadingVoice;
    private double _position;
    private bool _isNew;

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

    /// <summary>
    /// A source whose loop this one follows, sample for sample; it is heard only while its leader is.
    /// </summary>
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

    /// <summary>Plays from <see cref="Position"/>, or from the beginning when it is playing already.</summary>
    [Bindable]
    public void Play()
    {
        if (Clip == null || !IsLive)
            return;
        if (IsPlaying)
            Position = 0;
        IsPlaying = true;
        _isNew = true;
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
        // The clip's own last samples ring out; only the clock ends here.
        if (Loop || clip.Length - _position > 1e-5)
            return;
        IsPlaying = false;
        // Without a sound card nothing plays the voice to its end, and it would keep its clip for ever.
        if (Mixer.Output == null)
            Silence();
        _voice = null;
        _position = 0;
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
        {
            _voice = voice;
            Mixer.Voices.Add(voice);
        }
    }

    private void Silence()
    {
        if (_voice != null)
            _voice.Ended = true;
        _voice = null;
    }
}
