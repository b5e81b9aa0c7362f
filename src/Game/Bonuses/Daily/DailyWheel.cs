using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>The slices of the daily wheel as multiples of the plain bonus, and how often each wins. The first is the jackpot.</summary>
public sealed record DailyWheel(float[] Multipliers, int[] Weights, int LowLevel, float LowLevelLimit)
{
    /// <summary>Reads the tuning's three lines; null when they make no wheel.</summary>
    public static DailyWheel? Parse(string? text)
    {
        var lines = (text ?? "").Split(HelperMethods.SPLIT_NEWLINES, StringSplitOptions.RemoveEmptyEntries).Select(Numbers).ToArray();
        if (lines is [var multipliers, var weights, [var level, >= 0 and var limit, ..], ..] && level >= 0 && weights.Length >= multipliers.Length
            && multipliers.All(multiplier => multiplier >= 0) && weights.All(weight => weight >= 1))
            return new(multipliers, [.. weights.Select(weight => (int)weight)], (int)level, limit);
        if (lines.Length > 0)
            Logger.LogError("Bad input data.");
        return null;
    }

    /// <summary>Draws a slice. New players win neither the jackpot nor a poor slice, unless there is no other.</summary>
    public int Draw(int playerLevel, MersenneTwister random)
    {
        var all = Enumerable.Range(0, Multipliers.Length).ToArray();
        var forNewPlayers = all.Where(slice => slice > 0 && Multipliers[slice] >= LowLevelLimit).ToArray();
        var bag = new ShuffleBag<int>(() => random);
        foreach (var slice in playerLevel < LowLevel && forNewPlayers.Length > 0 ? forNewPlayers : all)
            bag.Add(slice, Weights[slice]);
        return bag.Next();
    }

    private static float[] Numbers(string line) =>
        [.. line.Split(',').Select(word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : -1)];
}
