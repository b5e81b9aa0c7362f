namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    public UILobby Lobby => UILobby.instance!;

    /// <summary>The lobby stands, and nothing is in front of it or on its way.</summary>
    public bool IsInLobby =>
        UiManager.instance is { } frame && frame._state == UiState.Lobby && frame.IsFree && !Lobby._locked;

    /// <summary>A machine has loaded and the lobby is gone.</summary>
    public bool IsInMachine => Machine._themeLoaded && !Lobby.Node.Active && !UiManager.instance._inStateTransition;

    public UITileNew Tile(string themeId) => Lobby._tiles.Single(tile => tile.ThemeId == themeId);

    /// <summary>Clicks a machine's card and waits until it can be played.</summary>
    public void EnterByCard(string themeId)
    {
        ShowCards();
        // In other editions the card may be out of sight.
        if (_edition != Edition.USUAL)
            Lobby.SelectTheme(themeId, startPlaying: false, time: 0, fromPromo: false, fromBuild: false);
        Click(Tile(themeId).Node);
        Until(() => IsInMachine);
        Wait(0.5);
    }

    /// <summary>Waits until the machine is gone and the lobby is back.</summary>
    public void UntilBackInLobby() =>
        Until(() => UiManager.instance._state == UiState.Lobby && !UiManager.instance._inStateTransition);

    /// <summary>Clicks the top bar's back button and waits for the lobby.</summary>
    public void GoBack()
    {
        Click(LobbyTopBar.instance!._backButton!.Node);
        Until(() => IsInLobby);
    }
}
