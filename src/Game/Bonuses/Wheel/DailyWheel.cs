using System.Globalization;

namespace Quillmarsh.Game;

/// <summary>
/// The slices of the daily wheel as multiples of the plain bonus, and how often each wins. The first is the jackpot.
/// </summary>
public sealed record DailyWheel(float[] Multipliers, int[] Weights, int _lowLevelBonusLevel,
    float _lowLevelBonusMultiplierLimit)
{
    private const int GREATEST_WEIGHT = 1_000_000;

    /// <summary>
    /// Reads the tuning's three lines; null when they make no wheel, or one on which a new player could win nothing.
    /// </summary>
    public static DailyWheel? Parse(string? text)
    {
        var lines = (text ?? "").Split(["\r\n", "\n"], StringSplitOptions.RemoveEmptyEntries)
            .Select(Numbers).ToArray();
        if (lines.Length == 0)
            return null;
        var multipliers = lines[0];
        var weights = lines.ElementAtOrDefault(1) ?? [];
        var rule = lines.ElementAtOrDefault(2) ?? [];
        var faulty = FindFaultyLine(multipliers, weights, rule);
        if (faulty == 0)
            return new(multipliers, [.. weights.Select(weight => (int)weight)], (int)rule[0], rule[1]);
        new DataText(text!, "server/tuning/_dailyWheelData.txt").ComplainOfLine(faulty, "Bad input data.");
        return null;
    }

    /// <summary>
    /// The slices that a player can win, each as often as its weight. New players win neither the jackpot nor a poor
    /// slice.
    /// </summary>
    public ShuffleBag<int> BagFor(int playerLevel, MersenneTwister random)
    {
        var bag = new ShuffleBag<int>(() => random);
        var isNew = playerLevel < _lowLevelBonusLevel;
        for (var slice = 0; slice < Multipliers.Length; slice++)
        {
            var suitsNewPlayers = slice > 0 && Multipliers[slice] >= _lowLevelBonusMultiplierLimit;
            if (!isNew || suitsNewPlayers)
                bag.Add(slice, Weights[slice]);
        }
        return bag;
    }

    // Counted from 1; 0 when all lines are good.
    private static int FindFaultyLine(float[] multipliers, float[] weights, float[] rule)
    {
        if (multipliers.Any(multiplier => multiplier < 0))
            return 1;
        if (weights.Length < multipliers.Length || weights.Any(weight => weight < 1 || weight > GREATEST_WEIGHT))
            return 2;
        if (rule.Length < 2 || rule[0] < 0 || rule[1] < 0)
            return 3;
        var firstUsualLevel = rule[0];
        var leastForNewPlayers = rule[1];
        var hasNewPlayers = firstUsualLevel > 1;
        var suitsNewPlayers = multipliers.Skip(1).Any(multiplier => multiplier >= leastForNewPlayers);
        if (hasNewPlayers && !suitsNewPlayers)
            return 3;
        return 0;
    }

    private static float[] Numbers(string line) => Array.ConvertAll(line.Split(','), ToNumber);

    // What is no number becomes -1, which no line may hold.
    private static float ToNumber(string word)
    {
        var isNumber = float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        return isNumber && float.IsFinite(number) ? number : -1;
    }
}
