namespace Quillmarsh.Game;

/// <summary>Where the player is, as the machine object tells it.</summary>
public enum GameState
{
    Lobby = 0,
    SlotMachine = 1,
}
