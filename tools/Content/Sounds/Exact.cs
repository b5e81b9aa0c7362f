namespace Quillmarsh.Content;

/// <summary>
/// Maths with the same bits on every machine; the platforms' own functions differ in the last one. Sine, power and
/// logarithm are sums of the first terms of their series.
/// </summary>
internal static class Exact
{
    private const double Ln2 = 0.69314718055994531;
    private const double TwoByLn2 = 2.8853900817779268;
    private const double RootOf2 = 1.4142135623730951;
    private const double Log2Of1000 = 9.965784284662087;
    private const double DecibelsOfDoubleAmplitude = 6.0205999132796239;
    private const double DecibelsOfDoublePower = 3.0102999566398120;

    // Where the bits of a double hold its exponent, and what stands there for 1.
    private const int ExponentShift = 52, ExponentOfOne = 1023;

    /// <summary>The sine of an angle given in whole turns.</summary>
    public static double Sine(double turns)
    {
        var x = turns - Math.Round(turns);
        if (x > 0.25)
            x = 0.5 - x;
        else if (x < -0.25)
            x = -0.5 - x;
        var a = x * (2 * Math.PI);
        var s = a * a;
        return a * (1 - s / 6 * (1 - s / 20 * (1 - s / 42 * (1 - s / 72 * (1 - s / 110 * (1 - s / 156))))));
    }

    /// <summary>Two to the power of x.</summary>
    public static double Exp2(double x)
    {
        if (x < -1000)
            return 0;
        var whole = Math.Round(x);
        var t = (x - whole) * Ln2;
        var part = 1
            + t * (1 + t / 2 * (1 + t / 3 * (1 + t / 4 * (1 + t / 5 * (1 + t / 6 * (1 + t / 7 * (1 + t / 8)))))));
        return part * BitConverter.Int64BitsToDouble(((long)whole + ExponentOfOne) << ExponentShift);
    }

    /// <summary>The binary logarithm of a positive x.</summary>
    public static double Log2(double x)
    {
        var bits = BitConverter.DoubleToInt64Bits(x);
        var exponent = (int)(bits >> ExponentShift) - ExponentOfOne;
        var mantissa = BitConverter.Int64BitsToDouble(
            (bits & 0xFFFFFFFFFFFFF) | ((long)ExponentOfOne << ExponentShift));
        if (mantissa > RootOf2)
        {
            mantissa /= 2;
            exponent++;
        }
        var y = (mantissa - 1) / (mantissa + 1);
        var s = y * y;
        return exponent
            + TwoByLn2 * y * (1 + s * (1 / 3.0 + s * (1 / 5.0 + s * (1 / 7.0 + s * (1 / 9.0 + s / 11)))));
    }

    /// <summary>The factor for a level in decibels.</summary>
    public static double Gain(double decibels) => Exp2(decibels / DecibelsOfDoubleAmplitude);

    /// <summary>The level in decibels of a power.</summary>
    public static double Decibels(double power) => power <= 0 ? -200 : DecibelsOfDoublePower * Log2(power);

    /// <summary>The frequency of a note number (69 is the A of 440 Hz).</summary>
    public static double Frequency(double note) => 440 * Exp2((note - 69) / 12);

    /// <summary>
    /// The factor by which something shrinks each sample so that it loses 60 dB, a factor of 1000, in so many seconds.
    /// </summary>
    public static double Fall(double seconds) => Exp2(-Log2Of1000 / (seconds * Studio.Rate));
}
