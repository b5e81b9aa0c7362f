namespace Quillmarsh.Game;

/// <summary>Gives one machine a card of its own shape.</summary>
public class LobbyCardSettings
{
    public string _themeId = "";
    public LobbyCardStyle _style;
}

/// <summary>A tall card takes two cells of the lobby.</summary>
public enum LobbyCardStyle
{
    Square = 0,
    Tall = 1,
}
