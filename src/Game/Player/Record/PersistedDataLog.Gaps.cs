namespace Quillmarsh.Game;

public partial class PersistedDataLog
{
    /// <summary>Makes the collections that an old file left out.</summary>
    public void FillGaps()
    {
        betAmounts ??= [];
        chosenBets ??= [];
        jackpotAmounts ??= [];
        jackpotThemeToKey ??= [];
        winNotifs ??= [];
        unsentScores ??= [];
        _pendingIapEvents ??= [];
        seenPromoLog ??= [];
        promoSegmentBlocks ??= [];
        shownPromoLog ??= [];
    }
}
