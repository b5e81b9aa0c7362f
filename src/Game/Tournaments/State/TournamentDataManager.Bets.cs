namespace Quillmarsh.Game;

// The bets that a player is offered on entering a tournament, as places in the machine's table.
public partial class TournamentDataManager
{
    private static double[] Bets => Machine?._betAmounts ?? [];

    /// <summary>
    /// The lowest bet that counts; -1 when all of the machine's bets lie above or below the tournament's least.
    /// </summary>
    public int GetMinBetIndex()
    {
        var least = _data?.minBetAmount ?? 0;
        if (least <= 0 || Bets.Length == 0 || Bets[0] > least)
            return -1;
        return Array.FindIndex(Bets, bet => bet >= least);
    }

    /// <summary>The bet half way from the lowest that counts to the highest; where all count, the lowest.</summary>
    public int GetMidBetIndex()
    {
        var least = GetMinBetIndex();
        var top = Bets.Length - 1;
        if (least != 0 && least + 1 < top)
            return (top + least) / 2;
        Logger.LogWarning($"Bad bet index data in get mid index function. Min: {least} Max: {top}");
        return least;
    }

    /// <summary>A bet that does not count, the present one if it is such; where all count, the lowest.</summary>
    public int GetNonValidTournamentBet() =>
        Math.Max(0, Math.Min(Machine?._currentBetAmountIndex ?? 0, GetMinBetIndex() - 1));

    /// <summary>Where exactly this bet stands; -1 when the machine lacks it.</summary>
    public int GetBetIndexForValue(double value) => Array.IndexOf(Bets, value);

    private static double GetValidBet(double least)
    {
        foreach (var bet in Bets)
            if (bet >= least)
                return bet;
        return least;
    }
}
