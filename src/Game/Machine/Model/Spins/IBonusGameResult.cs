namespace Quillmarsh.Game;

/// <summary>
/// All that one bonus game brings.
/// It is decided and paid with the spin that wins the game; the game itself only shows it.
/// </summary>
public interface IBonusGameResult
{
    /// <summary>What the game pays: coins, or diamonds in a tournament that pays in them.</summary>
    double Total { get; }

    /// <summary>
    /// The coins of a jackpot that the game also hands over; not part of the total, and booked separately.
    /// </summary>
    double Jackpot => 0;
}
