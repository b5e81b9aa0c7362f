/*
 * Tests authored conditions against the outcome that the model has already decided, to tell
 * whether a sequence may be shown for it. Both entry points lead to one walk: a list of blocks
 * must all hold, a block joins its conditions by "and" or "or", and a condition joins its own
 * tests by "and". Block and condition can each be negated, after their own result is complete.
 * Asking is not free of effects: a condition may draw a random number or leave cut times on the
 * sequence, so a second call can answer differently.
 */
namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    /// <summary>Whether a sequence suits the decided outcome.</summary>
    public bool AreConditionsForSequenceMet(ReelSpinSequence sequence) =>
        AreConditionsMet(sequence._conditions, sequence, reelId: -1);

    /// <summary>
    /// Holds when there is no list or it has no such conditions. The answer also depends on
    /// _forceOverride, through HasSymbols, which is why SetupSpin can ask twice and get two
    /// results.
    /// </summary>
    private bool AreFeatureAnticipateConditionsMet() =>
        AreConditionsMet(_reelSpinList?._scatterAnticipateConditions, sequence: null, reelId: -1);

    /// <summary>
    /// Whether all blocks hold.
    /// What comes after the first that fails is not asked, and draws nothing.
    /// </summary>
    public bool AreConditionsMet(IReadOnlyList<ReelSpinConditionBlock?>? conditions,
        ReelSpinSequence? sequence, int reelId)
    {
        // A null list runs no turn at all, so having no conditions means that they hold.
        for (var i = 0; i < conditions?.Count; i++)
        {
            if (conditions[i] is not { } block)
                continue;
            var holds = IsBlockMet(block, sequence, reelId) != block._negate;
            if (!holds)
                return false;
        }
        return true;
    }

    /// <summary>
    /// An empty block never enters the loop: it holds with "and" and fails with "or", before the
    /// caller applies the block's negation.
    /// </summary>
    private bool IsBlockMet(ReelSpinConditionBlock block, ReelSpinSequence? sequence, int reelId)
    {
        // With "or", the first condition that holds decides; without it, the first that fails.
        foreach (var condition in block._conditions)
            if (CheckSingleCondition(condition, sequence, reelId) == block._or)
                return block._or;
        return !block._or;
    }

    private bool CheckSingleCondition(ReelSpinConditionBlock.ReelSpinCondition condition,
        ReelSpinSequence? sequence, int reelId)
    {
        var met = HasSymbols(condition, reelId) && StopsAtSamePlace(condition)
            && CheckFreeSpinCondition(condition._freeSpinLogic) && CheckWinCondition(condition)
            && HasScatterCount(condition);
        // Drawn whatever the other tests say, so that the generator's numbers do not depend on them.
        if (condition._percentChance > 0)
        {
            // The draw gives 0 to 99.99 in steps of a hundredth, so a chance of 30 passes on 0 to
            // 29.99, and 100 always passes.
            var percent = Brain.instance._slotMachineModel!.SecureRnd.Range(0, 10000) / 100f;
            met = met && percent < condition._percentChance;
        }
        // Comes after the cheaper tests because it builds the spin's movement and rewrites the
        // sequence's _cutTimes. Without a sequence it logs an error and fails.
        if (met && (condition._cancelSpinBasedOnMidSpinOutcomes || condition._cancelSpinHardcore))
            met = CheckMidSpinOutcomes(sequence, condition._cancelSpinHardcore);
        // The list's anticipate conditions must not set this flag themselves, or reaching it there
        // would call back here without end.
        if (met && condition._willFeatureAnticipate)
            met = AreFeatureAnticipateConditionsMet();
        // Negation covers the roll too: a negated condition with a chance of 30 and no other
        // demands holds in 70 of 100 cases.
        return met != condition._negate;
    }

    private bool HasSymbols(ReelSpinConditionBlock.ReelSpinCondition condition, int reelId)
    {
        // With that type of win, the symbol is asked of the win instead.
        if (condition._values.Length == 0 || condition._winType == ReelSpinWinTypeEnum.WinWithSymbol)
            return true;
        var values = _reelSpinList != null && (_reelSpinList._useOverride || _forceOverride)
            ? _reelSpinList.GetConvertedSymbolValues(condition._values)
            : condition._values;
        var count = 0;
        // Counts are summed over the values. Here reelId counts from 0, while the authored
        // _reelIds count from 1.
        if (condition._anyReel)
            foreach (var value in values)
                count += _symbolCollectionManagerModel.NumFinalBoardSymbols(value);
        else if (condition._thisReel)
        {
            if (reelId < 0)
                Logger.LogError("THIS REEL SPECIFIED AS CONDITION BUT THERE'S NO REEL ID TO CHECK!");
            else
                count = _symbolCollectionManagerModel.NumSymbolOnFinalReel(reelId, values);
        }
        else
            foreach (var id in condition._reelIds)
                count += _symbolCollectionManagerModel.NumSymbolOnFinalReel(id - 1, values);
        // Zero means no limit on that side: with a minimum of 2 and a maximum of 0, a count of 3
        // holds.
        return (condition._min == 0 || count >= condition._min) && (condition._max == 0 || count <= condition._max);
    }

    private bool StopsAtSamePlace(ReelSpinConditionBlock.ReelSpinCondition condition)
    {
        if (!condition._reelsStopAtSamePlace)
            return true;
        if (condition._reelIds.Length == 0)
            Logger.Log("No reel ids specified but reels stop at same place IS specified!");
        // Compares strip indexes, not symbols, each with the first listed reel. An empty list only
        // logs and then holds.
        foreach (var id in condition._reelIds)
            if (_reels[id - 1].GetFinalReelIndex() != _reels[condition._reelIds[0] - 1].GetFinalReelIndex())
                return false;
        return true;
    }

    // During free spins, the model's count is already theirs.
    private bool HasScatterCount(ReelSpinConditionBlock.ReelSpinCondition condition) =>
        (condition._numSpinsTriggerScatter <= 0
            || _slotMachineModel._scatterWinCount == condition._numSpinsTriggerScatter)
        && (condition._numSpinsTriggerScatterDuringFreeSpins <= 0
            || _slotMachineModel._scatterWinCount == condition._numSpinsTriggerScatterDuringFreeSpins);

    private bool CheckFreeSpinCondition(ReelSpinFreeSpinEnum logic) => logic switch
    {
        ReelSpinFreeSpinEnum.FreeSpinning => SlotMachine.instance!._inFreeSpinMode,
        ReelSpinFreeSpinEnum.NotFreeSpinning => !SlotMachine.instance!._inFreeSpinMode,
        ReelSpinFreeSpinEnum.WonFreeSpins => SlotMachine.instance!.WonFreeSpins(),
        ReelSpinFreeSpinEnum.WonMoreFreeSpins => WonMoreFreeSpins(),
        _ => true,
    };

    private bool CheckWinCondition(ReelSpinConditionBlock.ReelSpinCondition condition)
    {
        var machine = SlotMachine.instance!;
        // WinWithSymbol asks for the first value alone and fails if there is none. A type without
        // a case makes no demand.
        return condition._winType switch
        {
            ReelSpinWinTypeEnum.Win => machine.WonAnything(),
            ReelSpinWinTypeEnum.DontWin => !machine.WonAnything(),
            ReelSpinWinTypeEnum.TwoOfAKind => machine.WonXInARow(2, ignoreSpecialSymbols: true),
            ReelSpinWinTypeEnum.ThreeOfAKind => machine.WonXInARow(3, ignoreSpecialSymbols: true),
            ReelSpinWinTypeEnum.FourOfAKind => machine.WonXInARow(4, ignoreSpecialSymbols: true),
            ReelSpinWinTypeEnum.FiveOfAKind => machine.WonXInARow(5, ignoreSpecialSymbols: true),
            ReelSpinWinTypeEnum.WinWithSymbol => condition._values.Length > 0
                && machine.WonWithSymbol(condition._values[0]),
            ReelSpinWinTypeEnum.WonBonusGame => machine.WonBonusGame(),
            ReelSpinWinTypeEnum.WonFeature => machine.WonFeature(),
            ReelSpinWinTypeEnum.BigWin => machine.WonBigWin(_reelSpinList?._bigWinAmount ?? 0),
            _ => true,
        };
    }
}
