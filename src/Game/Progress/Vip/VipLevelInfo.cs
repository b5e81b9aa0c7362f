using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// One VIP level: the points, counted from the first one ever earned,
/// at which it begins, and what it brings.
/// </summary>
public sealed record VipLevelInfo(string Name, int Points)
{
    /// <summary>Keys that are given once, on reaching it.</summary>
    public int BonusKeys { get; private init; }

    /// <summary>Every machine is open, whatever the player's level.</summary>
    public bool UnlocksAllThemes { get; private init; }

    public float CoinPackageMultiplier { get; private init; } = 1;
    public float PointMultiplier { get; private init; } = 1;
    public float XpMultiplier { get; private init; } = 1;
    public float DailyGiftMultiplier { get; private init; } = 1;

    /// <summary>The levels of a tuning, lowest first; none when its lists don't fit together.</summary>
    public static VipLevelInfo[] Read(TuningData tuning)
    {
        var count = tuning.vipNames?.Count ?? 0;
        int?[] lengths =
        [
            tuning.vipPointsToNextLevel?.Count, tuning.vipService?.Count, tuning.vipBonusKeysUnlocked?.Count,
            tuning.vipCoinPackageMult?.Count, tuning.vipPointMultiplier?.Count, tuning.vipXpMultiplier?.Count,
            tuning.vipDailyGiftMultiplier?.Count,
        ];
        if (lengths.Any(length => length != count))
            return [];
        var levels = new VipLevelInfo[count];
        for (var i = 0; i < count; i++)
        {
            levels[i] = new(tuning.vipNames![i], i == 0 ? 0 : tuning.vipPointsToNextLevel![i - 1])
            {
                BonusKeys = tuning.vipBonusKeysUnlocked![i],
                UnlocksAllThemes = tuning.vipService![i] > 0,
                CoinPackageMultiplier = tuning.vipCoinPackageMult![i],
                PointMultiplier = tuning.vipPointMultiplier![i],
                XpMultiplier = tuning.vipXpMultiplier![i],
                DailyGiftMultiplier = tuning.vipDailyGiftMultiplier![i],
            };
            if (i > 0 && levels[i].Points <= levels[i - 1].Points)
                return [];
        }
        return levels;
    }
}
