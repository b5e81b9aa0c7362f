namespace Quillmarsh.Game;

/// <summary>What the player is looking at.</summary>
public enum UiState
{
    Lobby = 0,
    SlotMachine = 1,
    FullScreenWindow = 2,
}
