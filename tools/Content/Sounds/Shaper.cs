namespace Quillmarsh.Content;

/// <summary>What a layer does to its raw tone: filters, distortion, tremolo and envelope.</summary>
internal static class Shaper
{
    /// <summary>Samples for which a filter keeps its frequency.</summary>
    private const int Step = 32;

    /// <summary>A sound is cut a little after its fall by 60 dB, when nobody hears the cut.</summary>
    private const double Fading = 1.1;

    /// <summary>In hertz; a filter breaks down at half the sample rate, so it stays well below.</summary>
    private const double HighestEdge = 19000;

    /// <summary>Seconds until a layer has died away.</summary>
    public static double Length(Layer layer, double frequency, double held)
    {
        var rings = layer.Decay > 0 && layer.Sustain == 0;
        if (!rings && layer.Release == 0)
            throw new InvalidDataException("a layer needs a decay without sustain, or a release: else it never ends");
        var natural = rings ? layer.Attack + Tone.Ring(layer, frequency) * Fading : double.MaxValue;
        var released = layer.Release > 0 ? held + layer.Release * Fading : double.MaxValue;
        return Math.Min(natural, released);
    }

    /// <summary>Shapes the samples in place.</summary>
    public static void Apply(Span<float> samples, Layer layer, double frequency, double held, double strength)
    {
        // a soft note is a dull one
        var bright = 0.55 + 0.6 * strength;
        if (layer.Band is { } band)
            Filter(samples, band, frequency, bright: 1, FilterKind.Band);
        if (layer.High is { } high)
            Filter(samples, high, frequency, bright: 1, FilterKind.High);
        if (layer.Low is { } low)
            Filter(samples, low, frequency, bright, FilterKind.Low);
        if (layer.Drive > 0)
        {
            foreach (ref var sample in samples)
                sample = (float)(sample * (1 + layer.Drive) / (1 + layer.Drive * Math.Abs(sample)));
        }
        Envelope(samples, layer, held);
    }

    private static void Envelope(Span<float> samples, Layer layer, double held)
    {
        // strings and bells die away by themselves
        var decays = layer.Decay > 0 && layer.Source is not (Source.String or Source.Bell);
        // a few samples at least, or the start clicks
        var attack = Math.Max(layer.Attack * Studio.Rate, 8);
        var noteEnd = layer.Release > 0 ? (long)(held * Studio.Rate) : long.MaxValue;
        var fall = decays ? Exact.Fall(layer.Decay) : 1;
        var releaseFall = layer.Release > 0 ? Exact.Fall(layer.Release) : 1;
        var sustain = decays ? layer.Sustain : 0;
        double decay = 1 - sustain;
        double release = 1;
        for (var i = 0; i < samples.Length; i++)
        {
            var level = sustain + decay;
            if (i < attack)
            {
                var t = i / attack;
                level *= t * t * (3 - 2 * t);
            }
            else
            {
                decay *= fall;
            }
            if (i >= noteEnd)
                release *= releaseFall;
            if (layer.TremoloDepth > 0)
                level *= 1 - layer.TremoloDepth * (0.5 + 0.5 * Exact.Sine(i * layer.TremoloRate / Studio.Rate));
            samples[i] *= (float)(level * release);
        }
    }

    private enum FilterKind { Low, High, Band }

    // a state variable filter, whose frequency moves on every few samples
    private static void Filter(Span<float> samples, Sweep sweep, double frequency, double bright, FilterKind kind)
    {
        double bandBefore = 0, lowBefore = 0;
        var damping = 1 / sweep.Q;
        for (var start = 0; start < samples.Length; start += Step)
        {
            var edge = Math.Min(sweep.Frequency(start / (double)Studio.Rate, frequency) * bright, HighestEdge);
            var turns = edge / Studio.Rate / 2;
            var cosine = Exact.Sine(turns + 0.25);
            var g = Exact.Sine(turns) / cosine;
            var gain = 1 / (1 + g * (g + damping));
            var end = Math.Min(start + Step, samples.Length);
            for (var i = start; i < end; i++)
            {
                double x = samples[i];
                var band = gain * (bandBefore + g * (x - lowBefore));
                var low = lowBefore + g * band;
                bandBefore = 2 * band - bandBefore;
                lowBefore = 2 * low - lowBefore;
                samples[i] = (float)(kind switch
                {
                    FilterKind.Low => low,
                    FilterKind.High => x - damping * band - low,
                    _ => damping * band,
                });
            }
        }
    }
}
