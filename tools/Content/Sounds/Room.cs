namespace Quillmarsh.Content;

/// <summary>A reverberation.</summary>
/// <param name="Seconds">Time to fall by 60 dB.</param>
/// <param name="Bright">Frequency above which the walls swallow.</param>
/// <param name="Before">Seconds before the first reflection.</param>
/// <param name="Size">Distance of the walls; 1 is a hall.</param>
internal sealed record Room(double Seconds, double Bright, double Before, double Size)
{
    private static readonly double[] EchoSeconds = [0.0297, 0.0331, 0.0371, 0.0411, 0.0437, 0.0473, 0.0531, 0.0593];

    // Mixing makes eight walls louder by the root of eight, which this takes back.
    private const double AfterMix = 0.35355339059327379;

    /// <summary>Adds what the room answers to the input.</summary>
    public void Answer(Stereo input, Stereo output)
    {
        var lines = new float[8][];
        var places = new int[8];
        var keep = new double[8];
        var dull = new double[8];
        for (var i = 0; i < 8; i++)
        {
            // an odd length, so that fewer echoes fall together
            lines[i] = new float[(int)(EchoSeconds[i] * Size * Studio.Rate) | 1];
            // each round takes its share of the fall by 60 dB
            keep[i] = Exact.Exp2(-9.9658 * lines[i].Length / (Seconds * Studio.Rate)) * AfterMix;
        }
        Diffuser[] left = [new(0.0051), new(0.0126), new(0.0079)];
        Diffuser[] right = [new(0.0047), new(0.0133), new(0.0083)];
        var wait = (int)(Before * Studio.Rate);
        // a lowpass at that frequency: e to the power of -2 pi * Bright / Rate
        var damp = Exact.Exp2(-9.0647 * Bright / Studio.Rate);
        Span<double> walls = stackalloc double[8];

        for (var n = wait; n < output.Length; n++)
        {
            double l = input.Left[n - wait], r = input.Right[n - wait];
            for (var i = 0; i < 3; i++)
            {
                l = left[i].Next(l);
                r = right[i].Next(r);
            }
            for (var i = 0; i < 8; i++)
            {
                dull[i] = lines[i][places[i]] * (1 - damp) + dull[i] * damp;
                walls[i] = dull[i];
            }
            output.Left[n] += (float)(0.5 * (walls[0] - walls[2] + walls[4] - walls[6]));
            output.Right[n] += (float)(0.5 * (walls[1] - walls[3] + walls[5] - walls[7]));
            Mix(walls);
            for (var i = 0; i < 8; i++)
            {
                lines[i][places[i]] = (float)(walls[i] * keep[i] + (i % 2 == 0 ? l : r));
                places[i]++;
                if (places[i] == lines[i].Length)
                    places[i] = 0;
            }
        }
    }

    // every wall throws its sound at all others, with the same strength
    private static void Mix(Span<double> x)
    {
        for (var step = 1; step < 8; step *= 2)
        {
            for (var i = 0; i < 8; i++)
            {
                if ((i & step) == 0)
                    (x[i], x[i + step]) = (x[i] + x[i + step], x[i] - x[i + step]);
            }
        }
    }

    /// <summary>Smears a sharp sound over a few thousandths of a second.</summary>
    private sealed class Diffuser(double seconds)
    {
        private readonly double[] _line = new double[(int)(seconds * Studio.Rate)];
        private int _at;

        public double Next(double x)
        {
            var late = _line[_at];
            var now = x - 0.6 * late;
            _line[_at] = now;
            _at++;
            if (_at == _line.Length)
                _at = 0;
            return late + 0.6 * now;
        }
    }
}
