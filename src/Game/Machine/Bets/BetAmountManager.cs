using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Knows which bets a machine offers at each level.</summary>
public sealed partial class BetAmountManager : Component
{
    private static List<BetAmount> _betAmounts = [];
    private static double[] _currentBetsForLevel = [];
    private static Dictionary<string, BetSetting> _betSettingOverrides = [];

    /// <summary>The overrides have been built once, so later settings have to build them again.</summary>
    public static bool _betOverridesLoaded;

    protected override void OnCreated()
    {
        TuningDataManager.instance.OrNull()?.AddOnGotTuningDataCallback(LoadTuningData);
        SetUpBetOverrides(GameSettings.instance.OrNull()?._betRangeOverrides ?? []);
    }

    /// <summary>Takes in the server's bets, and its overrides of what themes offer.</summary>
    public static void LoadTuningData(TuningData tuning)
    {
        ParseConfigs(tuning.betAmounts);
        foreach (var (theme, setting) in tuning._betRangeOverrides ?? [])
            _betSettingOverrides[theme.ToLowerInvariant()] = setting;
    }

    /// <summary>Builds the overrides from the settings, the first for each theme, and drops the server's.</summary>
    public static void SetUpBetOverrides(IEnumerable<BetRangeOverride> overrides)
    {
        _betOverridesLoaded = true;
        _betSettingOverrides = [];
        foreach (var entry in overrides)
        {
            if (string.IsNullOrEmpty(entry._betRange))
                continue;
            var setting = new BetSetting
            {
                _defaultBetIndex = entry.defaultBetIndex,
                _usedIndices = ParseBetRangeOverride(entry._betRange),
            };
            _betSettingOverrides.TryAdd((entry._theme ?? "").ToLowerInvariant(), setting);
        }
    }

    /// <summary>A level's bets: all for a level-up, else those that the theme offers; none without a table.</summary>
    public static double[]? GetBetAmountsForLevelAndTheme(int level, string? themeId, bool forLevelUp)
    {
        if (_betAmounts.Count == 0)
            return null;
        var row = _betAmounts.FindLast(bets => level >= bets._minLevel && level <= bets._maxLevel) ?? _betAmounts[^1];
        _currentBetsForLevel = row._betAmounts;
        var used = OverrideOf(themeId)?._usedIndices;
        if (forLevelUp || used == null || used.Count == 0)
            return row._betAmounts;
        double[] offered = [.. used.Where(i => i >= 0 && i < row._betAmounts.Length).Select(i => row._betAmounts[i])];
        return offered.Length > 0 ? offered : row._betAmounts[..1];
    }

    /// <summary>The bet's place among all bets of the level last asked for; -1 when it isn't one.</summary>
    public static int GetUnfilteredBetAmountIndexForBet(double bet)
    {
        int index = Array.IndexOf(_currentBetsForLevel, bet);
        if (index < 0)
            Logger.LogError("GetUnfilteredBetAmountIndexForBet: could not find bet! " + bet);
        return index;
    }

    /// <summary>Where in its bets the theme starts.</summary>
    public static int GetDefaultBetAmountIndex(string themeId) => OverrideOf(themeId)?._defaultBetIndex ?? 0;

    /// <summary>"min" or "max" for the machine's lowest or highest bet.</summary>
    public static string? GetBetDescription(double bet)
    {
        if (SlotMachineModel.Current is not { } model)
        {
            Logger.LogError("BetAmounts.GetBetDescription: something is null!");
            return null;
        }
        if (model._betAmounts.Length == 0)
        {
            Logger.LogError("BetAmounts.GetBetDescription: 0 bet amounts. This should not happen!");
            return null;
        }
        if (bet == model._minBetAmount)
            return "min";
        return bet == model._maxBetAmount ? "max" : null;
    }

    private static BetSetting? OverrideOf(string? themeId) =>
        string.IsNullOrEmpty(themeId) ? null : _betSettingOverrides.GetValueOrDefault(themeId.ToLowerInvariant());
}
