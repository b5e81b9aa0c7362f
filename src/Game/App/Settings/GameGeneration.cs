namespace Quillmarsh.Game;

/// <summary>The editions of the game.</summary>
public enum GameGeneration
{
    Moonbrook = 0,
    Vendrick = 1,
    Pellham = 2,
    Brisbow = 3,
    Orvane = 4,
}
