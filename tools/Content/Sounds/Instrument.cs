namespace Quillmarsh.Content;

/// <summary>What makes the raw tone of a layer.</summary>
internal enum Source { Sine, Triangle, Saw, Square, Harmonics, Noise, String, Bell }

/// <summary>An instrument: layers that sound together for every note.</summary>
internal sealed record Instrument
{
    /// <summary>The note that an "x" in a score plays.</summary>
    public string Note { get; init; } = "D4";
    /// <summary>Whether only notes of the game's scale are allowed.</summary>
    public bool Pitched { get; init; } = true;
    public required Layer[] Layers { get; init; }
}

/// <summary>One tone with its envelope, filter and movement. Times are seconds, levels decibels.</summary>
internal sealed record Layer
{
    public required Source Source { get; init; }
    public double Gain { get; init; }
    /// <summary>How long after the note's start the layer comes in.</summary>
    public double Delay { get; init; }
    /// <summary>Frequency as a multiple of the note's.</summary>
    public double Ratio { get; init; } = 1;
    public double Attack { get; init; } = 0.002;
    /// <summary>Time to fall by 60 dB; 0 keeps the level.</summary>
    public double Decay { get; init; }
    /// <summary>The share of the level at which the decay ends.</summary>
    public double Sustain { get; init; }
    /// <summary>Time to fall by 60 dB after the note's end; 0 lets it ring.</summary>
    public double Release { get; init; }
    /// <summary>Voices beside each other, detuned by Spread cents and set apart by Width.</summary>
    public int Voices { get; init; } = 1;
    public double Spread { get; init; }
    public double Width { get; init; }
    /// <summary>Strength of each overtone of a Harmonics source.</summary>
    public double[] Harmonics { get; init; } = [];
    /// <summary>Partials of a Bell source: ratio, decibels, share of the decay time.</summary>
    public double[][] Partials { get; init; } = [];
    /// <summary>How soft a String source is picked and damped, from 0 to 1.</summary>
    public double Soft { get; init; } = 0.5;
    /// <summary>Semitones away from the note, passed through in BendTime.</summary>
    public double[] Bend { get; init; } = [];
    public double BendTime { get; init; } = 0.1;
    public double VibratoRate { get; init; } = 5.2;
    public double VibratoCents { get; init; }
    /// <summary>How long after the layer's start the vibrato sets in.</summary>
    public double VibratoAfter { get; init; } = 0.25;
    public double TremoloRate { get; init; } = 5;
    public double TremoloDepth { get; init; }
    /// <summary>Lets through what is lower than its frequency.</summary>
    public Sweep? Low { get; init; }
    /// <summary>Lets through what is higher than its frequency.</summary>
    public Sweep? High { get; init; }
    /// <summary>Lets through what is near its frequency.</summary>
    public Sweep? Band { get; init; }
    /// <summary>Soft distortion, from 0.</summary>
    public double Drive { get; init; }
}

/// <summary>A filter whose frequency passes through the given points.</summary>
internal sealed record Sweep
{
    /// <summary>Frequencies, or multiples of the note's frequency when Track is set.</summary>
    public required double[] At { get; init; }
    public bool Track { get; init; }
    /// <summary>Seconds from the first frequency to the last.</summary>
    public double Time { get; init; } = 1;
    public double Q { get; init; } = 0.7;

    /// <summary>The frequency so many seconds after the start.</summary>
    public double Frequency(double seconds, double noteFrequency)
    {
        var place = Math.Clamp(seconds / Time, 0, 1) * (At.Length - 1);
        var i = (int)place;
        var next = At[Math.Min(i + 1, At.Length - 1)];
        var value = At[i] * Exact.Exp2((place - i) * Exact.Log2(next / At[i]));
        return Math.Clamp(Track ? value * noteFrequency : value, 20, 19000);
    }
}
