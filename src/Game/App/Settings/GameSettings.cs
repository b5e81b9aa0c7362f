using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The edition's settings: its features, economy defaults, machines and the names of every screen.</summary>
public partial class GameSettings : Component
{
    public static GameSettings instance = null!;

    /// <summary>The holder of the values, loaded when it is first needed.</summary>
    public GameSettingsAsset _asset
    {
        get => field ??= Assets.Load<GameSettingsAsset>(Edition.SettingsName)
            ?? throw new InvalidOperationException("The edition has no settings.");
        set;
    }

    public bool _isMoonbrook => _generation == GameGeneration.Moonbrook;
    public bool _isVendrick => _generation == GameGeneration.Vendrick;
    public bool _isBrisbow => _generation == GameGeneration.Brisbow;
    public bool _isOrvane => _generation == GameGeneration.Orvane;

    /// <summary>True for Brisbow too, which shares that look; ask for <see cref="_isBrisbow"/> first.</summary>
    public bool _isPellham => _generation is GameGeneration.Pellham or GameGeneration.Brisbow;

    /// <summary>Pellham itself, without Brisbow.</summary>
    public bool _isPlainPellham => _generation == GameGeneration.Pellham;

    /// <summary>The edition reminds a player who leaves of the tournament that still runs.</summary>
    public bool _useTournamentIsntOver => _footprint?.tournamentIsntOverScreen.IsNotEmpty() == true;

    protected override void OnCreated()
    {
        instance = this;
        Scenes.Keep(Node);
    }

    /// <summary>The level or keys that unlock a machine, or null when the edition names none for it.</summary>
    public ThemeSpecificSettings? GetThemeSettings(string? themeId) =>
        Array.Find(_themeSpecificSettings, s => Themes.Same(s._theme?._id, themeId));

    public LobbyCardSettings? GetLobbyCardSettings(string? themeId) =>
        Array.Find(_asset._lobbyCardSettings._value, s => Themes.Same(s._themeId, themeId));

    public void PrintGameIds() => Logger.Log(string.Concat(_themes.Select(theme => theme._id + "\n")));
}
