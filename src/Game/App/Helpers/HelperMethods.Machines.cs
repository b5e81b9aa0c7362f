namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The machine that the lobby puts in the middle: the last one played, else the dearest one unlocked.</summary>
    public static string GetLastMachineOrHighestPlayable()
    {
        var settings = GameSettings.instance;
        var record = DataPersister.Existing?._data;
        if (DataPersister.Existing?._log?.lastSlotMachine is { Length: > 0 } last
            && (IsUnlocked(last) || PromoManager.IsThemeUnlocked(last)) && !IsComingSoon(last))
            return last;
        if (record != null && !settings._allThemesUnlocked
            && record.unlockedMachines.Count > Brain.instance._gameConsts.INITIAL_THEMES.Count)
            for (var i = settings._themes.Length - 1; i >= 0; i--)
                if (IsUnlocked(settings._themes[i]._id) && !IsComingSoon(settings._themes[i]._id))
                    return settings._themes[i]._id;
        return settings._firstLoadThemeFocus.IsNotEmpty() ? settings._firstLoadThemeFocus : UiManager.GetFirstTheme();
    }

    /// <summary>What the payouts of a machine's bonus games are measured in: its lines, or a fixed number where ways pay.</summary>
    public static float GetBaseBet(SlotMachineThemeConfig config) =>
        !config._use1024Paylines ? config.GetNumPaylines() : config._reelConfigId == ReelsConfig.ReelsConfiguration.Config3x5 ? 30 : 40;

    private static bool IsUnlocked(string themeId) =>
        DataPersister.Existing?._data is { } record
            && (record.IsMachineUnlocked(themeId) || Brain.instance._vipManagerModel?._allThemesUnlocked == true);

    private static bool IsComingSoon(string themeId) =>
        Array.Find(GameSettings.instance._everyTheme, theme => Themes.Same(theme._id, themeId))?._TagType == ThemeSelectorTags.TagType.ComingSoon;
}
