namespace Quillmarsh.Game;

/// <summary>Why a board is being worked out, for rules that may act on the player's spin only.</summary>
public enum BoardEvaluation
{
    /// <summary>Nothing is being worked out for a spin.</summary>
    None,

    /// <summary>The board that the player pays for and sees.</summary>
    Played,

    /// <summary>One of the boards that a search or a rule tries. Its wins last only until the next one.</summary>
    Trial,

    /// <summary>A look ahead while the reels turn.</summary>
    MidSpin,
}
