/*
 * Formats results alike in every culture and picks the middle of repeated timings.
 */
using System.Globalization;

namespace Quillmarsh.Bench;

/// <summary>Prints results as lines "name: value unit".</summary>
internal static class Report
{
    public static void Line(string name, double value, string unit) =>
        Console.WriteLine($"{name}: {value.ToString("0.###", CultureInfo.InvariantCulture)} {unit}");

    /// <summary>
    /// Of 300 values it takes index 150, the upper of the two middle ones.
    /// </summary>
    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);
}
