namespace Quillmarsh.Content;

/// <summary>
/// Loudness as ears weigh it: little bass, more of the upper middle. The numbers are those of ITU-R BS.1770, worked out
/// for <see cref="Studio.Rate"/>.
/// </summary>
internal static class Loudness
{
    private const int Window = Studio.Rate / 5;

    /// <summary>The loudness of a whole loop, or of the loudest fifth of a second of anything else.</summary>
    public static double Of(Stereo sound, bool loop)
    {
        Ear left = new(), right = new();
        var lately = new double[Window];
        double all = 0, sum = 0, most = 0;
        for (int i = 0, at = 0; i < sound.Length; i++)
        {
            var power = left.Hear(sound.Left[i]) + right.Hear(sound.Right[i]);
            all += power;
            sum += power - lately[at];
            most = Math.Max(most, sum);
            lately[at] = power;
            at++;
            if (at == Window)
                at = 0;
        }
        return Exact.Decibels(loop ? all / sound.Length : most / Window) - 0.691;
    }

    /// <summary>What one channel's weighing filter remembers.</summary>
    private struct Ear
    {
        private double _x1, _x2, _y1, _y2, _z1, _z2;

        /// <summary>The weighed power of the next sample.</summary>
        public double Hear(double x)
        {
            var y = 1.5308412300503478 * x - 2.6509799951547297 * _x1 + 1.1690790799215869 * _x2
                + 1.6636551132560204 * _y1 - 0.7125954280732254 * _y2;
            var z = y - 2 * _y1 + _y2 + 1.9891696736297957 * _z1 - 0.9891990357870394 * _z2;
            _x2 = _x1;
            _x1 = x;
            _y2 = _y1;
            _y1 = y;
            _z2 = _z1;
            _z1 = z;
            return z * z;
        }
    }
}
