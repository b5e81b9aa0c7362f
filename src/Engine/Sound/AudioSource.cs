namespace Quillmarsh.Engine;

/// <summary>Plays one clip at a time. Its clock and callbacks run the same without a sound card.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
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

    public bool IsPlaying { get; private set; }

    /// <summary>Seconds into the clip.</summary>
    public double Position { get; set; }

    /// <summary>Raised once when less than this many seconds remain (see <see cref="AlmostFinishedAt"/>).</summary>
    public event Action? AlmostFinished;

    public float AlmostFinishedAt { get; set; } = 0.1f;

    /// <summary>Raised when a clip that does not loop has ended by itself.</summary>
    public event Action? Finished;

    public void Play() => IsPlaying = true;
    public void Pause() => IsPlaying = false;
    public void Stop() => IsPlaying = false;

    private void Report()
    {
        AlmostFinished.Raise();
        Finished.Raise();
    }
}
