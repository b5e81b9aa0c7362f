/*
 * Synthesises the samples of one tone for a layer: noise, a plucked string, a bell or a repeating
 * wave. Fill is the way in and picks the path by the layer's source. Bell adds up decaying
 * partials, while Wave moves a phase through each turn, asks Bend for the pitch and takes heights
 * from a WaveTable or from Shape. Both reckon pitch in turns per sample, and no state is kept
 * between calls.
 */
namespace Quillmarsh.Content;

/// <summary>The raw tones of the layers.</summary>
internal static class Tone
{
    /// <summary>Samples for which a tone keeps its pitch.</summary>
    private const int Step = 32;

    /// <summary>Fills the samples with the layer's source at this frequency.</summary>
    public static void Fill(Span<float> samples, Layer layer, double frequency, double strength, Dice dice)
    {
        // Bell adds to what is already there, so leftovers in the span would sound through.
        samples.Clear();
        switch (layer.Source)
        {
            case Source.Noise:
                foreach (ref var sample in samples)
                    sample = dice.Next();
                break;
            case Source.String:
                PluckedString.Fill(samples, frequency, layer.Soft, Ring(layer, frequency), strength, dice);
                break;
            case Source.Bell:
                Bell(samples, layer, frequency, strength);
                break;
            default:
                Wave(samples, layer, frequency, dice);
                break;
        }
    }

    /// <summary>How long a string or bell rings: its decay is given for a D4, and higher notes stop sooner.</summary>
    public static double Ring(Layer layer, double frequency) =>
        layer.Source is Source.String or Source.Bell
            ? layer.Decay * Exact.Exp2(-0.5 * Exact.Log2(frequency / 293.66))
            : layer.Decay;

    private static void Bell(Span<float> samples, Layer layer, double frequency, double strength)
    {
        var ring = Ring(layer, frequency);
        foreach (var partial in layer.Partials)
        {
            var ratio = partial[0];
            // At strength 1 the level counts as given; at 0.5 it is multiplied by 1.3, so -20
            // becomes -26.
            var decibels = partial[1];
            var shareOfRing = partial[2];
            var turns = frequency * ratio / Studio.Rate;
            // too high for the samples to hold it
            if (turns > 0.42)
                continue;
            // a soft touch wakes fewer of the high partials
            var level = Exact.Gain(decibels * (1.6 - 0.6 * strength));
            var fall = Exact.Fall(ring * shareOfRing);
            // Sine takes turns, not radians, so a quarter turn more gives the cosine. With the
            // fall multiplied in, one rotation also does the decay.
            double cos = Exact.Sine(turns + 0.25) * fall, sin = Exact.Sine(turns) * fall;
            // A pointer that turns and shrinks with each sample; its height is the tone.
            double x = level, y = 0;
            for (var i = 0; i < samples.Length; i++)
            {
                samples[i] += (float)y;
                (x, y) = (x * cos - y * sin, x * sin + y * cos);
            }
        }
    }

    private static void Wave(Span<float> samples, Layer layer, double frequency, Dice dice)
    {
        var phase = layer.Voices > 1 ? dice.Next() * 0.5 + 0.5 : 0;
        var table = layer.Source is Source.Sine or Source.Harmonics ? WaveTable.Of(layer.Harmonics, frequency) : null;
        for (var start = 0; start < samples.Length; start += Step)
        {
            // Bend counts in semitones: 441 Hz bent by 12 is 882 Hz, or 0.02 turns a sample.
            var turns = frequency * Exact.Exp2(Bend(layer, start / (double)Studio.Rate) / 12) / Studio.Rate;
            var end = Math.Min(start + Step, samples.Length);
            for (var i = start; i < end; i++)
            {
                samples[i] = table != null ? WaveTable.Read(table, phase) : (float)Shape(layer.Source, phase, turns);
                phase += turns;
                // The phase indexes the table, so it has to stay below 1; one subtraction is
                // enough while turns is below 1. It carries on from step to step, so a new pitch
                // causes no jump.
                if (phase >= 1)
                    phase--;
            }
        }
    }

    private static double Bend(Layer layer, double seconds)
    {
        var bend = 0.0;
        if (layer.Bend.Length > 0)
        {
            // The points lie evenly over BendTime, and the last one holds afterwards. With points
            // 0, 12, 0 over 0.2 s, 0.05 s gives place 0.5 and a bend of 6.
            var place = Math.Min(seconds / layer.BendTime, 1) * (layer.Bend.Length - 1);
            var i = (int)place;
            var next = layer.Bend[Math.Min(i + 1, layer.Bend.Length - 1)];
            bend = layer.Bend[i] + (next - layer.Bend[i]) * (place - i);
        }
        // The vibrato swells to full depth within a third of a second of its start; cents over 100
        // are semitones, like the bend.
        var trembling = seconds - layer.VibratoAfter;
        if (layer.VibratoCents > 0 && trembling > 0)
            bend += layer.VibratoCents / 100 * Math.Min(trembling * 3, 1) * Exact.Sine(trembling * layer.VibratoRate);
        return bend;
    }

    private static double Shape(Source source, double phase, double turns)
    {
        if (source == Source.Triangle)
            return 1 - 4 * Math.Abs(phase < 0.75 ? phase - 0.25 : phase - 1.25);
        if (source == Source.Saw)
            return 1 - 2 * phase + Corner(phase, turns);
        // This wave jumps up at 0 and down at 0.5. Seen half a turn away, the second jump lies at
        // 0 too, so Corner can round it with the sign reversed.
        var isFirstHalf = phase < 0.5;
        var opposite = isFirstHalf ? phase + 0.5 : phase - 0.5;
        return (isFirstHalf ? 1 : -1) + Corner(phase, turns) - Corner(opposite, turns);
    }

    // rounds a jump so that it doesn't fold back as whistling
    private static double Corner(double phase, double turns)
    {
        // Only one sample's width on each side of the jump changes. With turns 0.01, phase 0.005
        // gives t = -0.5 and so -0.25, while 0.995 gives 0.25.
        if (phase < turns)
        {
            var t = phase / turns - 1;
            return -t * t;
        }
        if (phase > 1 - turns)
        {
            var t = (phase - 1) / turns + 1;
            return t * t;
        }
        return 0;
    }
}
