namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>
    /// The machine in the middle of the lobby: the last one played, else the last in the game's list that the player
    /// has unlocked, else the one that the settings name.
    /// </summary>
    public static string GetLastMachineOrHighestPlayable()
    {
        var settings = GameSettings.instance;
        var record = DataPersister.Existing?._data;
        var last = DataPersister.Existing?._log?.lastSlotMachine;
        if (last.IsNotEmpty() && (IsUnlocked(last) || PromoManager.IsThemeUnlocked(last)) && !IsComingSoon(last))
            return last;
        var hasUnlockedMore = record != null && !settings._allThemesUnlocked
            && record.unlockedMachines.Count > Brain.instance._gameConsts.INITIAL_THEMES.Count;
        if (hasUnlockedMore)
            for (var i = settings._themes.Length - 1; i >= 0; i--)
            {
                var themeId = settings._themes[i]._id;
                if (IsUnlocked(themeId) && !IsComingSoon(themeId)) return themeId;
            }
        return settings._firstLoadThemeFocus.IsNotEmpty() ? settings._firstLoadThemeFocus : UiManager.GetFirstTheme();
    }

    /// <summary>What a machine's bonus games measure payouts in: its lines, or a fixed number where ways pay.</summary>
    public static float GetBaseBet(SlotMachineThemeConfig config)
    {
        if (!config._use1024Paylines) return config.GetNumPaylines();
        return config._reelConfigId == ReelsConfig.ReelsConfiguration.Config3x5
            ? PaylineResult.WTP_MULTIPLIER_243
            : PaylineResult.WTP_MULTIPLIER_1024;
    }

    private static bool IsUnlocked(string themeId) =>
        DataPersister.Existing?._data is { } record
            && (record.IsMachineUnlocked(themeId) || Brain.instance._vipManagerModel?._allThemesUnlocked == true);

    private static bool IsComingSoon(string themeId)
    {
        var theme = Array.Find(GameSettings.instance._everyTheme, theme => Themes.Same(theme._id, themeId));
        return theme?._TagType == ThemeSelectorTags.TagType.ComingSoon;
    }
}
