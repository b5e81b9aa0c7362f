/*
 * Decides whether a message rule applies. Holds is asked by InformationMessages for one candidate
 * after another; it compares the machine's state, the last spin's summary or the win being shown
 * with the rule's _arg1, _arg2 and _arg3. A missing summary or win makes the comparisons that need
 * it false instead of failing.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class InformationMessage
{
    /// <summary>What a rule asks before it is shown.</summary>
    public enum Condition
    {
        None,
        NotBettingMax,
        BettingMax,
        FinalFreeSpin,
        NumberOfFreeSpinsRemainingEqualTo,
        NumberOfFreeSpinsRemainingGreaterThan,
        NumberOfSymbolsEqualTo,
        NumberOfSymbolsLessThan,
        NumberOfSymbolsGreaterThan,
        WinInARowNoMultipliers,
        /// <summary>
        /// Any multiplier other than exactly 1 counts here, so with the same symbol and win just
        /// one of the two in-a-row conditions holds.
        /// </summary>
        WinInARowWithMultipliers,

        /// <summary>The win shown counts anywhere on the reels.</summary>
        WinAny,
        /// <summary>
        /// Holds once free spinning is done, or while it still counts as free spinning but no spin
        /// is left.
        /// </summary>
        EndFreeSpins,
        PayoutGreaterThan,
        FreeSpinsWonGreaterThan,
        BonusGamePlaysGreaterThan,
        LevelUpPercentGreaterThan,
        LevelUpPercentLessThan,
        /// <summary>
        /// With 20 and 40 it holds at 20 and at 39.9, but not at 40.
        /// </summary>
        LevelUpPercentInRange,
        /// <summary>
        /// One reel with exactly this count is enough.
        /// </summary>
        NumberOfSymbolsPerReelsEqualTo,
        /// <summary>
        /// Every reel has to stay below the count, and a reel without the symbol passes, unlike in
        /// NumberOfSymbolsLessThan.
        /// </summary>
        NumberOfSymbolsPerReelsLessThan,
        NumberOfSymbolsPerReelsGreaterThan,
        /// <summary>
        /// A single reel within the range is enough. Both ends are cut to whole numbers, and the
        /// upper one is left out.
        /// </summary>
        NumberOfSymbolsPerReelsInRange,
        /// <summary>
        /// Needs the tablet machine, an active progressive tournament and a bet that is not in it.
        /// A model without _tdm counts as not betting in it.
        /// </summary>
        ShowProgressiveDetails,
        /// <summary>
        /// Shares its count of free spins with the next condition; _freeSpinReTriggers above zero
        /// or equal to zero decides between them.
        /// </summary>
        RetriggerFreeSpinsGreaterThan,
        NoRetriggerFreeSpinsGreaterThan,
        SpecialSpinsGreaterThan,
    }

    /// <summary>Whether the rule applies to the machine as it is now, and to the win being shown.</summary>
    public bool Holds(SlotMachine machine, PaylineResult? win)
    {
        // A rule's own check replaces the condition entirely, so the arguments below are not
        // looked at.
        if (CheckCondition != null)
            return CheckCondition(win);
        var model = machine._model!;
        var summary = machine._lastSpinResultSummary;
        // Cuts off the fraction, so 2.9 compares as 2. Payout and level percent use _arg1 uncut.
        var count = (int)_arg1;
        // Without an ExpManager the level percent counts as 0, so a "less than" rule with a
        // positive limit holds.
        var level = ExpManager.instance.OrNull()?._levelUpPercent ?? 0;
        return _condition switch
        {
            Condition.None => true,
            Condition.NotBettingMax => !model.IsMaxBetIndex(),
            Condition.BettingMax => model.IsMaxBetIndex(),
            Condition.FinalFreeSpin => model._IsFreeSpinningOrWonFreeSpins && machine._prevNumFreeSpins == 1,
            Condition.NumberOfFreeSpinsRemainingEqualTo => machine._prevNumFreeSpins == count,
            Condition.NumberOfFreeSpinsRemainingGreaterThan => machine._prevNumFreeSpins > count,
            Condition.NumberOfSymbolsEqualTo => OnBoard(model) == count,
            Condition.NumberOfSymbolsLessThan => OnBoard(model) < count,
            Condition.NumberOfSymbolsGreaterThan => OnBoard(model) > count,
            Condition.WinInARowNoMultipliers =>
                IsAbout(win, PaylineResultMatchType.InARow) && win?._multiplier == 1,
            Condition.WinInARowWithMultipliers =>
                IsAbout(win, PaylineResultMatchType.InARow) && win?._multiplier != 1,
            Condition.WinAny => IsAbout(win, PaylineResultMatchType.Scatter),
            Condition.EndFreeSpins =>
                machine._doneFreeSpinning || model._IsFreeSpinningOrWonFreeSpins && model._numFreeSpins < 1,
            Condition.PayoutGreaterThan => summary?._totalPayout > _arg1,
            Condition.FreeSpinsWonGreaterThan => summary?._freeSpins > count,
            Condition.BonusGamePlaysGreaterThan => summary?._minigamePlays > count,
            Condition.LevelUpPercentGreaterThan => level > _arg1,
            Condition.LevelUpPercentLessThan => level < _arg1,
            Condition.LevelUpPercentInRange => _arg1 <= level && level < _arg3,
            Condition.NumberOfSymbolsPerReelsEqualTo => OnEachReel(model).Contains(count),
            Condition.NumberOfSymbolsPerReelsLessThan => OnEachReel(model).All(shown => shown < count),
            Condition.NumberOfSymbolsPerReelsGreaterThan => OnEachReel(model).Any(shown => shown > count),
            Condition.NumberOfSymbolsPerReelsInRange =>
                OnEachReel(model).Any(shown => shown >= count && shown < (int)_arg3),
            Condition.ShowProgressiveDetails =>
                GameLoadingManager._tabletSlotMachine
                && TournamentDataManager.instance.OrNull()?.ProgressiveTournamentActive() == true
                && model._tdm?.IsBettingInTournament(includeProgressive: true) != true,
            Condition.RetriggerFreeSpinsGreaterThan => model._freeSpinReTriggers > 0 && summary?._freeSpins > count,
            Condition.NoRetriggerFreeSpinsGreaterThan => model._freeSpinReTriggers == 0 && summary?._freeSpins > count,
            Condition.SpecialSpinsGreaterThan => summary?._specialSpins > count,
            _ => Unknown(),
        };
    }

    /// <summary>
    /// A missing win matches nothing, while a rule whose _arg2 is None accepts any symbol.
    /// </summary>
    private bool IsAbout(PaylineResult? win, PaylineResultMatchType match) =>
        win?._match == match && (_arg2 == SymbolValue.None || _arg2 == win._symbol);

    // A symbol that is not there at all fails every comparison.
    private int? OnBoard(SlotMachineModel model)
    {
        var shown = model._symbolCollectionManagerModel.NumFinalBoardSymbols(_arg2);
        // Null makes ==, < and > all false: "less than 3" holds for one or two symbols, but not
        // for zero.
        return shown > 0 ? shown : null;
    }

    private IEnumerable<int> OnEachReel(SlotMachineModel model) =>
        model._symbolCollectionManagerModel._finalBoard.Select(reel => reel.Count(cell => cell?._symbolValue == _arg2));

    /// <summary>
    /// An unknown condition is logged and counts as not met, so the search goes on to another rule.
    /// </summary>
    private bool Unknown()
    {
        Logger.LogError("Condition type not supported " + _condition);
        return false;
    }
}
