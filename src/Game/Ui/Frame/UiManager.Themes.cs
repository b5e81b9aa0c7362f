using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class UiManager
{
    private readonly Dictionary<string, SlotMachineLobbyConfig> _themeConfigs = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>A machine's lobby entry, or null.</summary>
    public SlotMachineLobbyConfig? GetThemeConfig(string themeId) => _themeConfigs.GetValueOrDefault(themeId);

    /// <summary>The same, and null before there is a frame.</summary>
    public static SlotMachineLobbyConfig? GetThemeLobbyConfig(string themeId) => instance.OrNull()?.GetThemeConfig(themeId);

    /// <summary>The machine exists here and is more than an announcement.</summary>
    public bool IsThemeValidForGame(string themeId) => GetThemeConfig(themeId) is { } theme && IsPlayable(theme);

    /// <summary>How many machines are more than announcements.</summary>
    public int GetNumPlayableThemes() => _themeConfigs.Values.Count(IsPlayable);

    /// <summary>The machine at the head of the list.</summary>
    public static string GetFirstTheme() => GameSettings.instance._themes[0]._id;

    private void ReadThemes()
    {
        foreach (var theme in GameSettings.instance._themes)
            _themeConfigs.TryAdd(theme._id, theme);
    }

    private static bool IsPlayable(SlotMachineLobbyConfig theme) => theme._TagType != ThemeSelectorTags.TagType.ComingSoon;
}
