namespace Quillmarsh.Game;

public sealed partial class BonusWheelGame
{
    /// <summary>
    /// The slices, clockwise. The first gives way to a jackpot;
    /// where another is worth the same, that one takes its wins, and the odds stay.
    /// </summary>
    public Prize[] _prizes = [];

    public sealed class Prize
    {
        public double _bets;
        public int _weight = 1;
    }

    /// <summary>The least that a slice brings, in bets.</summary>
    public double SmallestPrize => _prizes.Min(prize => prize._bets);

    /// <summary>The most that a slice brings, in bets.</summary>
    public double GreatestPrize => _prizes.Max(prize => prize._bets);

    /// <summary>
    /// Where each spin of a game stops, whether a jackpot is on the wheel,
    /// and the jackpot's coins, if the last spin wins it.
    /// </summary>
    private sealed record Stops(int[] Slices, double Total, bool OffersJackpot, double Jackpot) : IBonusGameResult;

    // A won jackpot takes the place of the last prize.
    public override IBonusGameResult Decide(SlotMachineModel model, int plays)
    {
        var offersJackpot = TournamentDataManager.instance?.CanWinProgressive() == true;
        var slices = DrawSlices(model, plays, firstIsJackpot: offersJackpot);
        var jackpot = offersJackpot && model._themeConfig!._canOverrideJackpot
            ? TournamentDataManager.instance!.TryClaimProgressiveGift()
            : 0;
        var slicesThatPay = jackpot > 0 ? slices[..^1] : slices;
        var total = slicesThatPay.Sum(slice => _prizes[slice]._bets) * PrizeUnit(model);
        if (jackpot > 0)
            slices[^1] = 0;
        return new Stops(slices, total, offersJackpot, jackpot);
    }

    /// <summary>
    /// Draws where each spin of a game stops.
    /// The jackpot is the server's to give, so its slice is never drawn.
    /// </summary>
    public int[] DrawSlices(SlotMachineModel model, int plays, bool firstIsJackpot)
    {
        var twin = Array.FindIndex(_prizes, 1, prize => prize._bets == _prizes[0]._bets);
        var firstDrawn = firstIsJackpot && twin < 0 ? 1 : 0;
        var slices = new int[plays];
        for (var spin = 0; spin < slices.Length; spin++)
        {
            var slice = DrawSlice(model.SecureRnd, firstDrawn);
            slices[spin] = firstIsJackpot && slice == 0 ? twin : slice;
        }
        return slices;
    }

    private int DrawSlice(MersenneTwister random, int first) =>
        first + random.DrawIndex(_prizes[first..], prize => prize._weight);
}
