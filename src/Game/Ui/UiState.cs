namespace Quillmarsh.Game;

/// <summary>What the whole screen shows.</summary>
public enum UiState
{
    Lobby = 0,
    SlotMachine = 1,
    FullScreenWindow = 2,
}
