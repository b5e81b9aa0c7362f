using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    /// <summary>A spin at the present bet could win the joined jackpot.</summary>
    public bool CanWinProgressive() => ProgressiveTournamentActive() && IsBettingInTournament(includeProgressive: true);

    /// <summary>
    /// The server has named the player the joined jackpot's winner, and the last spin may collect it.
    /// </summary>
    public bool IsProgressiveWinner()
    {
        ForgetExpiredWin();
        return _joined?.JackpotWin is { } win && !IsTaken(win.g!)
            && Machine?._lastBetAmount >= _joined.Data.minBetAmount;
    }

    /// <summary>That jackpot is joined, and the server may be about to say that the player has won it.</summary>
    public bool AwaitsAnswerOf(string key) => _joined?.AwaitsAnswer == true && _joined.Key == key;

    /// <summary>Puts the won jackpot into the record and answers what it was worth; the caller counts it up.</summary>
    public double TryClaimProgressiveGift()
    {
        if (!IsProgressiveWinner())
            return 0;
        var gift = _joined!.JackpotWin!.g!;
        FreeGiftManager.instance!.ClaimFreeGift(gift);
        Brain.instance._credits!.AddCredits(gift.quantity, addToView: false, CreditBalanceModel.Giver.SlotMachineWin);
        FreeGiftManager.instance.ClaimGiftComplete(gift, claimSuccess: true, save: true);
        return gift.quantity;
    }

    private void ForgetExpiredWin()
    {
        if (_joined?.JackpotWin is not { } win)
            return;
        var expiry = win.t.ToUniversalTime().AddSeconds(win.s);
        if (expiry >= ServerTimeManager.GetServerTimeUtcNow(safe: true))
            return;
        _joined.JackpotWin = null;
        JackpotCounterManager.instance!._blockUpdateKeys.Remove(_joined.Key);
    }

    // The server announces a win until it hears of the claim, which may be in the next run.
    internal static bool IsTaken(FreeGifts gift) =>
        gift.claimed || DataPersister.instance._data!.claimedGifts.Contains(gift.giftGuid!);
}
