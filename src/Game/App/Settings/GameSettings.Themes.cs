using Quillmarsh.Protocol;
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

public partial class GameSettings
{
    private SlotMachineLobbyConfig[]? __everyTheme;

    /// <summary>Every machine that this edition has content for, whatever the server's list shows just now.</summary>
    public SlotMachineLobbyConfig[] _everyTheme => __everyTheme ??= _themes;

    /// <summary>Follows the server's theme list from now on, beginning with the one of the last run.</summary>
    public void AddOnTuningDataLoadedCallback()
    {
        TuningDataManager.instance?.AddOnGotTuningDataCallback(OnTuningDataDownloaded);
        if (TuningDataManager._cachedData is { } cached) OnTuningDataDownloaded(cached);
    }

    public void OnTuningDataDownloaded(TuningData data)
    {
        if (data._gameSettingsThemeData == null) return;
        // keeps the edition's full list before the server's, which may be shorter, replaces it
        _ = _everyTheme;
        if (!UpdateThemeData(data._gameSettingsThemeData, GetLobbyCard, _asset)) return;
        if (Brain.instance._xp?.PersistedDataLoaded() == true) Brain.instance._keyManager?.UnlockThemesOnLevelUp();
        UILobby.instance?.UpdateLobbyData();
        if (BetAmountManager._betOverridesLoaded) BetAmountManager.SetUpBetOverrides(_betRangeOverrides);
    }

    /// <summary>Takes over a theme list's machines, tags, bets and unlock levels; false if nothing changes.</summary>
    public static bool UpdateThemeData(string? themeData,
        Func<string, SlotMachineLobbyConfig?> LobbyConfigGetFunction, GameSettingsAsset asset)
    {
        if (themeData == null) return false;
        var themes = new List<SlotMachineLobbyConfig>();
        var tags = new List<ThemeTagOverride>();
        var bets = new List<BetRangeOverride>();
        var unlocks = new List<ThemeSpecificSettings>();
        foreach (var entry in ThemeList.Read(themeData))
        {
            if (entry.BetRange != "" || entry.DefaultBet != null)
                bets.Add(new()
                {
                    _theme = entry.Id,
                    _betRange = entry.BetRange == "" ? null : entry.BetRange,
                    defaultBetIndex = entry.DefaultBet ?? 0,
                });
            if (LobbyConfigGetFunction(entry.Id) is not { } theme) continue;
            // of a machine that stands in the list twice, the first entry's tag counts
            var isRepeated = themes.Contains(theme);
            if (!isRepeated && GetTag(entry.Id, entry.Tag) is { } tag) tags.Add(tag);
            themes.Add(theme);
            if (entry.UnlockLevel is { } level)
                unlocks.Add(new() { _theme = theme, _unlockCondition = UnlockCondition.Level, _unlockLevel = level });
        }
        if (themes.Count == 0)
        {
            Logger.LogError("theme list: no known machine in it, keeping the present one");
            return false;
        }
        asset._themes._value = [.. themes];
        asset._tagOverrides._value = [.. tags];
        asset._betRangeOverrides._value = [.. bets];
        // The list knows levels alone; what a machine costs in keys is the edition's own.
        asset._themeSpecificSettings._value = [.. unlocks,
            .. asset._themeSpecificSettings._value.Where(settings => settings.RequiresKeys())];
        return true;
    }

    /// <summary>A machine's lobby entry by its id.</summary>
    public SlotMachineLobbyConfig? GetLobbyCard(string themeId)
    {
        var theme = Array.Find(_everyTheme, theme => Themes.Same(theme._id, themeId));
        if (theme == null)
            Logger.LogError("GameSettings.GetLobbyCard: Can't find theme config for: " + themeId.ToLowerInvariant());
        return theme;
    }

    /// <summary>The lobby tags that a word of the theme list stands for.</summary>
    public static ThemeTagOverride? GetTag(string themeId, string tag)
    {
        if (tag.Length == 0) return null;
        var word = tag.ToLowerInvariant();
        if (word == "cs" || word.Contains("coming") && word.Contains("soon"))
            return new(themeId, primary: TagType.ComingSoon, secondary: TagType.None);
        if (word.Contains("hot")) return new(themeId, primary: TagType.None, secondary: TagType.Hot);
        if (word.Contains("new")) return new(themeId, primary: TagType.None, secondary: TagType.New);
        Logger.LogError("Tag not recognized: " + themeId);
        return null;
    }
}
