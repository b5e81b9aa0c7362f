namespace Quillmarsh.Game;

/// <summary>The lobby tags that a theme list gives to one machine.</summary>
public class ThemeTagOverride
{
    public string _theme = "";
    public ThemeSelectorTags.TagType _primaryTag;
    public ThemeSelectorTags.TagType _secondaryTag;

    public ThemeTagOverride()
    {
    }

    public ThemeTagOverride(string theme, ThemeSelectorTags.TagType primary, ThemeSelectorTags.TagType secondary)
    {
        _theme = theme;
        _primaryTag = primary;
        _secondaryTag = secondary;
    }
}
