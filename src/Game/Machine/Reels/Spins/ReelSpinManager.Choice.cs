namespace Quillmarsh.Game;

public sealed partial class ReelSpinManager
{
    /// <summary>This spin's conditions ask for the theme's own symbols instead of the usual ones.</summary>
    private bool _forceOverride;

    /// <summary>Chooses and builds the way of the spin whose outcome the model has just decided.</summary>
    public void SetupSpin()
    {
        _audio.ResetForSpin();
        if (_reelSpinList?._useBoth == true)
        {
            _forceOverride = false;
            var promisesWithUsualSymbols = AreFeatureAnticipateConditionsMet();
            if (!promisesWithUsualSymbols)
            {
                // The conditions read the switch: it is on while they are asked again, and stays on if they now hold.
                _forceOverride = true;
                _forceOverride = AreFeatureAnticipateConditionsMet();
            }
        }

        ReelSpinResultsHelpers.CalculateSpinInfo();
        var sequence = GetReelSpinSequence(_reelSpinManagerMode) ?? _defaultSpin;
        if (!SlotMachine.instance!._inFreeSpinMode)
        {
            _currentSequenceForStats = sequence;
            _currentReelSpinStatsName = sequence?._statsName ?? "";
        }
        _currentSequence = sequence;
        var stops = string.Concat(_reels.Select(reel => reel.GetFinalReelIndex() + " "));
        Logger.LogDetail($"RSM: Loading reel spin sequence: {sequence?.Name} End indexes: {stops} "
            + $"Win ratio: {SlotMachine.instance.GetWinRatio():N2} ");
        _reelSpinInfos = CreateReelSpinInfo(sequence, reelSpinInfoOverride: null, baseSequence: false)._fullInfoLists;
        // The times were settled for this board alone.
        if (sequence != null)
            sequence._cutTimes = null;
    }

    /// <summary>The sequence that a mode chooses for the decided outcome.</summary>
    public ReelSpinSequence? GetReelSpinSequence(ReelSpinManagerMode mode)
    {
        switch (mode)
        {
            case ReelSpinManagerMode.UseNewListTech:
                return GetReelSpinSequenceFromFullList();
            case ReelSpinManagerMode.UseDefaultTestSequence when _defaultTestSequence != null:
                return PickOrSelf(_defaultTestSequence) ?? _defaultTestSequence;
            case ReelSpinManagerMode.UseGlobalTestSequences:
                foreach (var test in _globalTestSequences)
                    if (AreConditionsForSequenceMet(test) && PickOrSelf(test) is { } picked)
                        return picked;
                return _defaultSpin;
            default:
                return _defaultSpin;
        }

        ReelSpinSequence? PickOrSelf(ReelSpinSequence sequence)
        {
            if (!sequence._multiSequence)
                return sequence;
            var picked = GetRandomSubSequence(sequence._subSequences);
            if (picked == null)
                Logger.LogError("Couldn't find a valid subsequence: " + sequence.Name);
            return picked;
        }
    }

    private ReelSpinSequence? GetReelSpinSequenceFromFullList()
    {
        if (_reelSpinList is not { } list)
            return _defaultSpin;
        var machine = SlotMachine.instance!;
        var plain = list._normalSpinNoSuspense;

        // Free spins that only add to a running series are no new feature.
        var wonFeature = machine.WonFreeSpins() ? !WonMoreFreeSpins() : machine.WonBonusGame();
        if (wonFeature && Roll(list._suspenseOnScatterHitPercent))
            return GetReelSpinSequenceFromList(list._scatterSequences, ignoreWinRatios: true, ratio: 0, lastCall: true)
                ?? Plain("Didn't find any valid feature win sequences!");
        if (machine.IsSpecialSpinning() && list._specialSpinSequence != null)
            return list._specialSpinSequence;
        if (machine._inFreeSpinMode)
            return list._freeSpinSequence ?? plain;
        if (AreFeatureAnticipateConditionsMet() && Roll(list._suspenseOnScatterMissPercent))
            return GetReelSpinSequenceFromList(list._scatterMissSequences, ignoreWinRatios: true,
                ratio: 0, lastCall: true)
                ?? Plain("Could not find any suspense that match miss conditions!");

        var ratio = machine.GetWinRatio();
        if (ratio > list._suspenseWinLevel)
        {
            var suspense = GetReelSpinSequenceFromList(list._genericSequences,
                ignoreWinRatios: false, ratio, lastCall: false);
            if (suspense != null)
                return suspense;
            // What is certain draws no number.
            if (list._genericSequences2.Count > 0
                && (list._percentTryGenericSequences2 == 1 || Roll(list._percentTryGenericSequences2)))
                return GetReelSpinSequenceFromList(list._genericSequences2,
                    ignoreWinRatios: false, ratio, lastCall: true);
            _noSequenceFound++;
            return plain;
        }
        if (ratio != 0)
            return plain;

        if (Roll(list._suspenseOnMissPercent))
        {
            var miss = GetReelSpinSequenceFromList(list._normalMissSequences,
                ignoreWinRatios: true, ratio: 0, lastCall: true);
            if (miss != null)
                return miss;
            Logger.LogError("Couldn't find any normal miss sequences");
        }
        if (Roll(list._suspenseOnBackupMissPercent))
            return GetReelSpinSequenceFromList(list._backupMissSequences, ignoreWinRatios: true,
                ratio: 0, lastCall: true)
                ?? Plain("Couldn't find any backup miss sequences");
        return plain;

        ReelSpinSequence? Plain(string error)
        {
            Logger.LogError(error);
            return plain;
        }
    }

    /// <summary>
    /// Draws by weight among the entries that suit the win and whose conditions hold. If there are none, the last call
    /// answers the plain spin, and an earlier one null.
    /// </summary>
    public ReelSpinSequence? GetReelSpinSequenceFromList(List<ReelSpinSequenceWithProbability> weightedList,
        bool ignoreWinRatios, double ratio, bool lastCall)
    {
        var bag = new ShuffleBag<ReelSpinSequence>(() => Brain.instance._rnd);
        foreach (var entry in weightedList)
        {
            var suitsWin = ignoreWinRatios || (entry.minWinRatio < ratio && ratio < entry.maxWinRatio);
            if (entry.probability < 1 || !suitsWin || !IsSingleSequenceValid(entry.sequence))
                continue;
            var sequence = entry.sequence!;
            if (sequence._multiSequence)
            {
                if (GetRandomSubSequence(sequence._subSequences) is not { } picked)
                    continue;
                picked._statsName = sequence._statsName;
                picked._type = sequence._type;
                sequence = picked;
            }
            bag.Add(sequence, (int)entry.probability);
        }
        if (bag.Count > 0)
            return bag.Next();
        return lastCall ? _reelSpinList!._normalSpinNoSuspense : null;
    }

    private bool IsSingleSequenceValid(ReelSpinSequence? sequence)
    {
        // The list's content lacks a sequence, or has null for its conditions.
        if (sequence?._conditions == null)
            Logger.LogError("WUT");
        return sequence != null && AreConditionsForSequenceMet(sequence);
    }

    // Tries each candidate once in random order. The first whose conditions hold is taken; if it is itself a choice of
    // sequences, one of those.
    private ReelSpinSequence? GetRandomSubSequence(List<ReelSpinSequence> sequences)
    {
        var bag = new ShuffleBag<int>(() => Brain.instance._rnd);
        for (var i = 0; i < sequences.Count; i++)
            bag.Add(i);
        for (var tries = sequences.Count; tries > 0; tries--)
        {
            var candidate = sequences[bag.Next()];
            if (!candidate._multiSequence)
            {
                if (IsSingleSequenceValid(candidate))
                    return candidate;
            }
            else if (AreConditionsMet(candidate._conditions, sequence: null, reelId: -1))
                return GetRandomSubSequence(candidate._subSequences);
        }
        return null;
    }

    /// <summary>A number from 0 up to 1, in steps of a ten-thousandth.</summary>
    public static float GetRandomPercent() => Brain.instance._rnd.Range(0, 10000) / 10000f;

    private static bool Roll(float chance) => GetRandomPercent() < chance;

    // Asked of this spin's own summary: the machine publishes it only after the reels have stopped.
    private bool WonMoreFreeSpins() =>
        SlotMachine.instance!._prevNumFreeSpins > 0 && _slotMachineModel._currentSpinResultSummary?._freeSpins > 0;
}
