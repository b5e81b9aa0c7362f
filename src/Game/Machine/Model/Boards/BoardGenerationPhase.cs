namespace Quillmarsh.Game;

/// <summary>Whether a board is the spin's own or one that is only looked at while the reels turn.</summary>
public enum BoardGenerationPhase
{
    Final = 0,
    MidOutcome = 1,
}
