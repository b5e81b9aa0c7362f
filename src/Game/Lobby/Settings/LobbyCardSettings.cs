namespace Quillmarsh.Game;

/// <summary>Gives one machine a card of its own shape.</summary>
public class LobbyCardSettings
{
    public string _themeId = "";
    public ThemeSelectorCardViewSwitcher.Style _style;
}
