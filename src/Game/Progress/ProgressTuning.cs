using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// Where the tables of levels, prizes, VIP and stars come from:
/// the game's own copy, the last run's, then the server's.
/// </summary>
public static class ProgressTuning
{
    private static readonly string[] BUILT_IN =
        ["levels", "xpLevels", "jackpotPrizesPick2", "vip-ladder", "_masteryStarsData"];

    // the server's tables as they were when the game was built
    private static TuningData? _builtIn;

    /// <summary>
    /// Hands over every tuning, the oldest first;
    /// a taker keeps what it has where a newer one is unreadable.
    /// </summary>
    public static void Follow(Action<TuningData> take)
    {
        _builtIn ??= ReadBuiltIn();
        take(_builtIn);
        if (TuningDataManager._cachedData is { } cached)
            take(cached);
        TuningDataManager.instance.OrNull()?.AddOnGotTuningDataCallback(take);
    }

    /// <summary>The entries of a text, trimmed and without empty ones.</summary>
    internal static string[] Split(string? text, char separator) =>
        text?.Split(separator, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>The number in a text; 0 unless it is finite and positive.</summary>
    internal static double Amount(string text)
    {
        var isNumber = double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number);
        return isNumber && double.IsFinite(number) && number > 0 ? number : 0;
    }

    /// <summary>The lines of a text that hold two positive numbers, by the first.</summary>
    internal static List<(double Key, double Value)> Pairs(string? text)
    {
        List<(double Key, double Value)> pairs = [];
        foreach (var line in Split(text, '\n'))
        {
            var parts = Split(line, ',');
            if (parts.Length != 2)
                continue;
            var key = Amount(parts[0]);
            var value = Amount(parts[1]);
            if (key > 0 && value > 0)
                pairs.Add((key, value));
        }
        pairs.Sort();
        return pairs;
    }

    private static TuningData ReadBuiltIn()
    {
        var tuning = new TuningData();
        foreach (var table in BUILT_IN)
            if (Assets.Load<TextAsset>("server/tuning/" + table) is { } file)
                TuningText.Fill(tuning, table, file.Text);
        return tuning;
    }
}
