using System.Collections.Concurrent;

namespace Quillmarsh.Content;

/// <summary>One turn of a tone made of overtones, worked out once and then read for every note.</summary>
internal static class WaveTable
{
    private const int Size = 4096;

    private static readonly ConcurrentDictionary<(double[] Harmonics, int Count), float[]> Tables = [];

    /// <summary>
    /// The turn with all overtones that can be heard at this frequency; a plain sine when there are none.
    /// </summary>
    public static float[] Of(double[] harmonics, double frequency)
    {
        var audible = (int)(18000 / frequency);
        var count = Math.Clamp(audible, 1, Math.Max(harmonics.Length, 1));
        return Tables.GetOrAdd((harmonics, count), Make);
    }

    /// <summary>The value at a place from 0 to 1.</summary>
    public static float Read(float[] table, double place)
    {
        var at = place * Size;
        var i = (int)at;
        return table[i] + (table[i + 1] - table[i]) * (float)(at - i);
    }

    private static float[] Make((double[] Harmonics, int Count) key)
    {
        var table = new float[Size + 1];
        for (var i = 0; i <= Size; i++)
        {
            var sum = 0.0;
            for (var n = 0; n < key.Count; n++)
            {
                var strength = key.Harmonics.Length > 0 ? key.Harmonics[n] : 1;
                sum += strength * Exact.Sine(i * (n + 1) / (double)Size);
            }
            table[i] = (float)sum;
        }
        return table;
    }
}
