namespace Quillmarsh.Engine;

/// <summary>A sound in memory: 16-bit samples, left and right in turn when it has two channels.</summary>
public sealed class AudioClip
{
    public required string Name { get; init; }
    public required short[] Samples { get; init; }
    public int Channels { get; init; } = 1;
    public int Rate { get; init; } = 44100;

    /// <summary>Length in seconds.</summary>
    public double Length => (double)Samples.Length / Channels / Rate;
}
