namespace Quillmarsh.Game;

/// <summary>All that one bonus game brings. It is decided and paid with the spin that wins the game, which only shows it.</summary>
public interface IBonusGameResult
{
    /// <summary>Coins, or diamonds in a tournament that pays in them.</summary>
    double Total { get; }

    /// <summary>The coins of a jackpot that was handed over on it, which come on top.</summary>
    double Jackpot => 0;
}
