/*
 * Picks the lobby's middle machine in three steps, each tried only when the one before finds
 * nothing: the last one played, the last unlocked entry of the theme list, then the configured or
 * first theme.
 */
namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The machine that the lobby puts in the middle: the last one played, else the dearest one unlocked.</summary>
    public static string GetLastMachineOrHighestPlayable()
    {
        var settings = GameSettings.instance;
        var record = DataPersister.Existing?._data;
        if (DataPersister.Existing?._log?.lastSlotMachine is { Length: > 0 } last && record?.IsMachineUnlocked(last) == true && !IsComingSoon(last))
            return last;
        // Searches only when more is unlocked than the initial themes: with 3 initial and 3
        // unlocked, the default below is used.
        if (record != null && !settings._allThemesUnlocked && record.unlockedMachines.Count > Brain.instance._gameConsts.INITIAL_THEMES.Count)
            for (var i = settings._themes.Length - 1; i >= 0; i--)
                if (record.IsMachineUnlocked(settings._themes[i]._id) && !IsComingSoon(settings._themes[i]._id))
                    return settings._themes[i]._id;
        return settings._firstLoadThemeFocus.IsNotEmpty() ? settings._firstLoadThemeFocus : settings._themes[0]._id;
    }

    /// <summary>
    /// An id missing from the list counts as not coming soon.
    /// </summary>
    private static bool IsComingSoon(string themeId) =>
        Array.Find(GameSettings.instance._everyTheme, theme => Themes.Same(theme._id, themeId))?._tagType == ThemeSelectorTags.TagType.ComingSoon;
}
