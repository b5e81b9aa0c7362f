namespace Quillmarsh.Engine;

/// <summary>Where the mixed sound goes. Without a sound card nothing takes it, and all goes on.</summary>
public interface IAudioOutput
{
    /// <summary>How many frames (pairs of samples) the device can take now.</summary>
    int Free { get; }

    /// <summary>Takes stereo samples at 44.1 kHz.</summary>
    void Write(ReadOnlySpan<float> samples);
}
