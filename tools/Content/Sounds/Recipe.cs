namespace Quillmarsh.Content;

/// <summary>One sound or piece of music: parts that play notes, and the room around them.</summary>
internal sealed record Recipe
{
    /// <summary>What the sound is for; decides its loudness and greatest length.</summary>
    public required string Kind { get; init; }
    /// <summary>Beats a minute.</summary>
    public double Tempo { get; init; } = 120;
    /// <summary>How late every second quarter of a beat comes, as a share of a quarter.</summary>
    public double Swing { get; init; }
    /// <summary>Whether the end leads back into the start.</summary>
    public bool Loop { get; init; }
    /// <summary>The name of the reverberation.</summary>
    public string Room { get; init; } = "parlour";
    /// <summary>The time between two echoes, in beats.</summary>
    public double EchoBeats { get; init; } = 0.75;
    /// <summary>How much of an echo returns in the next one.</summary>
    public double EchoFeedback { get; init; } = 0.35;
    /// <summary>Note texts that the parts name as [pattern].</summary>
    public Dictionary<string, string> Patterns { get; init; } = [];
    public required Part[] Parts { get; init; }
}

/// <summary>One instrument's line.</summary>
internal sealed record Part
{
    public required string Instrument { get; init; }
    /// <summary>The notes to play; Score explains how they are written.</summary>
    public required string Notes { get; init; }
    /// <summary>Octaves above the written notes.</summary>
    public int Octave { get; init; }
    /// <summary>How loud the part is beside the others, in decibels.</summary>
    public double Gain { get; init; }
    /// <summary>The place between the speakers, from -1, left, to 1, right.</summary>
    public double Pan { get; init; }
    /// <summary>The share of the sound that goes into the room.</summary>
    public double Room { get; init; }
    /// <summary>The share of the sound that goes into the echo.</summary>
    public double Echo { get; init; }
    /// <summary>How freely time and strength vary: 0 is a machine, 1 a lively player.</summary>
    public double Human { get; init; }
}
