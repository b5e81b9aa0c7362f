using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>The slices of the daily wheel as multiples of the plain bonus, and how often each wins. The first is the jackpot.</summary>
public sealed record DailyWheel(float[] Multipliers, int[] Weights, int _lowLevelBonusLevel, float _lowLevelBonusMultiplierLimit)
{
    private const int GREATEST_WEIGHT = 1_000_000;

    /// <summary>Reads the tuning's three lines; null when they make no wheel, or one on which a new player could win nothing.</summary>
    public static DailyWheel? Parse(string? text)
    {
        var lines = (text ?? "").Split(HelperMethods.SPLIT_NEWLINES, StringSplitOptions.RemoveEmptyEntries)
            .Select(Numbers).ToArray();
        if (lines.Length == 0)
            return null;
        float[] multipliers = lines[0], weights = lines.ElementAtOrDefault(1) ?? [], rule = lines.ElementAtOrDefault(2) ?? [];
        var faulty = multipliers.Any(multiplier => multiplier < 0) ? 1
            : weights.Length < multipliers.Length || weights.Any(weight => weight is not (>= 1 and <= GREATEST_WEIGHT)) ? 2
            : rule is not [>= 0 and var level, >= 0 and var limit, ..] || level > 1 && !multipliers.Skip(1).Any(multiplier => multiplier >= limit) ? 3
            : 0;
        if (faulty == 0)
            return new(multipliers, [.. weights.Select(weight => (int)weight)], (int)rule[0], rule[1]);
        new DataText(text!, "server/tuning/_dailyWheelData.txt").ComplainOfLine(faulty, "Bad input data.");
        return null;
    }

    /// <summary>The slices that a player can win, each as often as its weight. New players win neither the jackpot nor a poor slice.</summary>
    public ShuffleBag<int> BagFor(int playerLevel, MersenneTwister random)
    {
        var bag = new ShuffleBag<int>(() => random);
        for (var slice = 0; slice < Multipliers.Length; slice++)
            if (playerLevel >= _lowLevelBonusLevel || slice > 0 && Multipliers[slice] >= _lowLevelBonusMultiplierLimit)
                bag.Add(slice, Weights[slice]);
        return bag;
    }

    private static float[] Numbers(string line) =>
        [.. line.Split(',')
            .Select(word => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : -1)];
}
