namespace Quillmarsh.Game;

/// <summary>All that one bonus game brings. It is decided and paid with the spin that wins the game, which only shows it.</summary>
public interface IBonusGameResult
{
    /// <summary>Coins, or diamonds in a tournament that pays in them.</summary>
    double Total { get; }

    /// <summary>The coins of a jackpot that it hands over beside that; they are booked by themselves.</summary>
    double Jackpot => 0;
}
