/*
 * Tries board after board through the model's TryBoard until one meets a wish, or lacks a denied
 * outcome, then sets the replay trigger so that the spin shows that board again. ForceWin runs the
 * loop, Qualifies judges a wish and StillHas a denial. The attempt counter and the limit go to
 * Qualifies by reference, so that one test can end the search or lengthen it. Wishes with win
 * ratios go through the climbing search, whose state is cleared when the loop ends. ForceWin and
 * ForceOdds share _forcedWin, which keeps a later call from choosing over an earlier one.
 */
namespace Quillmarsh.Game;

/// <summary>Searches for a board with a wanted outcome and leaves it for the spin.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    private const int LongestSearch = 10000;

    // a count of attempts beyond every limit, which ends a search
    private const int GiveUp = 20000;

    // With the server's stops every candidate is the same board.
    private static bool ServerDecides => PredefinedReelIndexController.UseReelIndexes;

    /// <summary>
    /// Never a debug search, so it starts with the limit of 100 and is refused while free spins are
    /// running or won.
    /// </summary>
    public void ForceWin(ForcedWinType forcedWinType, bool denyThisWinType, bool forceOverride) =>
        ForceWin(new ForcedWinOverride(forcedWinType), denyThisWinType, forceOverride, isDebug: false);

    /// <summary>Looks for a board that has the outcome, or one that lacks it when it is denied.</summary>
    public void ForceWin(ForcedWinOverride forcedWin, bool denyThisWinType, bool forceOverride, bool isDebug)
    {
        var model = _slotMachineModel;
        // forceOverride lifts only the bar of an earlier choice; edited reels, free or special
        // spins, locked reels and server stops still refuse the search.
        if ((_forcedWin && !forceOverride) || model.IsEditingReels || model.IsInFreeOrSpecialSpins
            || HasLockedReels() || ServerDecides)
            return;
        // The theme may exchange a wish for another one, so the test for None has to come after
        // this. A denied type is left as it was given.
        if (!denyThisWinType && forcedWin._toWin != ForcedWinType.None)
            forcedWin = model.GetForcedWinForTheme(forcedWin);
        if (!isDebug && model._IsFreeSpinningOrWonFreeSpins)
            return;
        if (forcedWin._toWin == ForcedWinType.None)
        {
            Logger.Log("FORCE WIN: failed! " + forcedWin);
            return;
        }
        Logger.LogDetail($"FORCE WIN: {forcedWin}, deny={denyThisWinType}, debug={isDebug}");

        int attempts = 0;
        int limit = isDebug ? LongestSearch : 100;
        bool hasOutcome = false;
        bool isFound = false;
        while (!isFound)
        {
            var summary = model.TryBoard();
            double coins = summary.ToCoins(summary._totalPayout);
            attempts++;
            // The two tests differ: a denied big win counts even beside free spins or a bonus
            // game, while a wanted one must come without them.
            hasOutcome = denyThisWinType
                ? StillHas(forcedWin._toWin, summary, coins)
                : Qualifies(forcedWin, summary, coins, ref attempts, ref limit);
            // With a denial, a board without the outcome gives false != true and is found. The
            // loop must end here, since the replay uses the stops of the last board tried.
            isFound = hasOutcome != denyThisWinType;
            if (isFound || attempts < limit)
                continue;
            // Only a search by ratios gets this way out. With a bet of 100, a lower ratio of 50
            // and a richest board of 1200 coins, the factor is floor(5000 / 1200) + 1 = 5, which
            // pays 6000. It fails when no board paid anything within the upper limit.
            if (forcedWin._winRatios is { } ratios && MultiplyRichestBoard(ratios.Above * model._lastBetAmount))
            {
                // The last board tried did not qualify, but the richest one has been put back in
                // its place, so both flags are set by hand.
                hasOutcome = true;
                isFound = true;
            }
            else
                Logger.LogWarning($"tried to force win but ran out of attempts ({attempts}) or failed: "
                    + $"{forcedWin._toWin}, {denyThisWinType}");
            break;
        }
        // Kept stops would otherwise hold reels in later ordinary draws. This has to follow the
        // loop, because the multiplied board is worked out from _richest.
        _climb = default;
        _richest = 0;

        // the search has drawn over whatever board was chosen before it
        _replayTrigger = isFound;
        _forcedResult = isFound ? "Forced: " + forcedWin._toWin : null;
        // a board that lacks a denied outcome may still be changed for another; when every tried board had it, the
        // choice counts as made
        _forcedWin = hasOutcome;
        Logger.Log($"force win({forcedWin._toWin}) deny({denyThisWinType}) cnt({attempts}) gotWin({hasOutcome})");
    }

    // with an outcome denied: does the board still have it?
    private bool StillHas(ForcedWinType type, SpinResultSummary summary, double coins)
    {
        switch (type)
        {
            case ForcedWinType.BigWin:
                return coins >= _slotMachineModel.bigWinAmount;
            case ForcedWinType.Scatter:
                return summary._freeSpins > 0;
            case ForcedWinType.Bonus:
                return summary._minigamePlays > 0;
            case ForcedWinType.Win:
                return summary._freeSpins > 0 || summary._minigamePlays > 0 || coins > 0;
            default:
                Logger.LogError("Not supported");
                return true;
        }
    }

    private bool Qualifies(ForcedWinOverride wanted, SpinResultSummary summary, double coins,
        ref int attempts, ref int limit)
    {
        double bet = _slotMachineModel._lastBetAmount;
        var symbol = wanted._argSymbolValue;
        // Ratios go before the type. The lower limit is exclusive and the upper one inclusive; the
        // attempt count tells the climb when to start over.
        if (wanted._winRatios is { } ratios)
            return ClimbsTo(ratios.Above * bet, ratios.UpTo * bet, summary, coins, attempts);
        switch (wanted._toWin)
        {
            case ForcedWinType.BigWin:
                return !summary.HasFeature && coins >= _slotMachineModel.bigWinAmount;
            case ForcedWinType.Win:
                return !summary.HasFeature && coins > 0 && coins < _slotMachineModel.bigWinAmount;
            case ForcedWinType.NoWin:
                return coins <= 0;
            case ForcedWinType.Scatter:
                return CanLand(SymbolValue.Hi_Scatter, ref attempts) && summary._freeSpins > 0;
            case ForcedWinType.ScattersCount:
                return CanLand(SymbolValue.Hi_Scatter, ref attempts)
                    && NumFinalBoardSymbols(SymbolValue.Hi_Scatter) == wanted._argInt;
            case ForcedWinType.Bonus:
                if (!CanLand(SymbolValue.Hi_Bonus, ref attempts) || summary._minigamePlays <= 0)
                    return false;
                // Asked for only once the board has qualified, so rejected boards don't trigger
                // it.
                if (wanted._argInt != 0)
                    _slotMachineModel.ForceFullBonusGame();
                return true;
            case ForcedWinType.BonusPlays:
                return CanLand(SymbolValue.Hi_Bonus, ref attempts) && summary._minigamePlays == wanted._argInt;
            case ForcedWinType.BigWinOver10:
                return IsWithin(10, 25, longSearch: 1000, ref limit);
            case ForcedWinType.BigWinOver25:
                return IsWithin(25, 50, LongestSearch, ref limit);
            case ForcedWinType.BigWinOver50:
                return IsWithin(50, double.PositiveInfinity, LongestSearch, ref limit);
            case ForcedWinType.WinOverX:
                // An argument below 1 counts as 1. With a bet of 100 and an argument of 3, wins
                // from 300 up to, but not including, 1000 coins qualify.
                return coins >= Math.Max(wanted._argInt, 1) * bet && coins < 10 * bet;
            case ForcedWinType.AllSymbolsOnReelAre:
                // reels count from 0, and the first can't be asked for
                return BoardReelIsCoveredWithSymbol(_finalBoard, Math.Max(wanted._argInt, 1), symbol);
            case ForcedWinType.WinWithSymbol:
                return IsNotGiven(symbol) || HasWinOf(symbol, scatterOnly: false);
            case ForcedWinType.ScatterWinWithSymbol:
                return IsNotGiven(symbol) || HasWinOf(symbol, scatterOnly: true);
            default:
                Logger.LogError("Not supported");
                attempts = GiveUp;
                return false;
        }

        // from and to are in bets; a win so rare is searched for longer
        bool IsWithin(double from, double to, int longSearch, ref int limit)
        {
            // The upper end is excluded, so a win of exactly 25 bets belongs to the next band. A
            // first miss in the lowest band raises the limit from 100 to 1000; a debug search
            // keeps its 10000.
            if (coins >= from * bet && coins < to * bet)
                return true;
            limit = Math.Max(limit, longSearch);
            return false;
        }
    }

    // a symbol that the theme lacks ends the search
    private bool CanLand(SymbolValue symbol, ref int attempts)
    {
        // A scatter passes without being registered when the theme uses another symbol for free
        // spins. Otherwise attempts jumps to 20000, above the longest limit of 10000, and the loop
        // stops after this board.
        bool isScatter = symbol == SymbolValue.Hi_Scatter;
        if (_symbolDict[(int)symbol] != null
            || (isScatter && _slotMachineModel._themeConfig!._usesAlternateFreeSpinSymbol))
            return true;
        Logger.LogError(isScatter ? "No Scatter Symbols found" : "No Bonus Symbols found");
        attempts = GiveUp;
        return false;
    }

    /// <summary>
    /// Reads the resolver's winning results instead of the summary, so it must run before another
    /// board is evaluated.
    /// </summary>
    private bool HasWinOf(SymbolValue symbol, bool scatterOnly)
    {
        foreach (var win in _slotMachineModel._spinResolver._winningSpinResults)
            if (win._symbol == symbol && (!scatterOnly || win._match == PaylineResultMatchType.Scatter))
                return true;
        return false;
    }

    // a wish that names no symbol is met by any board
    private static bool IsNotGiven(SymbolValue symbol)
    {
        if (symbol == SymbolValue.None)
            Logger.LogError("Bad argument value.");
        return symbol == SymbolValue.None;
    }
}
