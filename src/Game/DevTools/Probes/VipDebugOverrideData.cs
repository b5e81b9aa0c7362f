using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A VIP table to try out in place of the server's; the settings name it as their "_vipData".</summary>
public sealed class VipDebugOverrideData : Component
{
    public List<string>? _vipNames;
    public List<int>? _pointsToNextLevel;
    public List<float>? _coinPackageMultiplier;
    public List<float>? _vipPointMultiplier;
    public List<float>? _xpMultiplier;
    public List<int>? _vipService;
    public List<int>? _bonusKeys;
    public List<float>? _dailyGiftMultiplier;

    /// <summary>Puts its lists in the place of the tuning's; an empty one changes nothing.</summary>
    public void ReplaceData(TuningData data)
    {
        Replace(ref data.vipNames, _vipNames);
        Replace(ref data.vipPointsToNextLevel, _pointsToNextLevel);
        Replace(ref data.vipCoinPackageMult, _coinPackageMultiplier);
        Replace(ref data.vipPointMultiplier, _vipPointMultiplier);
        Replace(ref data.vipXpMultiplier, _xpMultiplier);
        Replace(ref data.vipService, _vipService);
        Replace(ref data.vipBonusKeysUnlocked, _bonusKeys);
        Replace(ref data.vipDailyGiftMultiplier, _dailyGiftMultiplier);
    }

    private static void Replace<T>(ref List<T>? tuned, List<T>? own)
    {
        if (own is { Count: > 0 })
            tuned = [.. own];
    }
}
