namespace Quillmarsh.Game;

// Some sequences hold the reels on boards along the way. None of those may look better than the final one: the player
// would see a win taken away.
public sealed partial class ReelSpinManager
{
    private static readonly SymbolValue[] _powerfulSymbols =
        [SymbolValue.Mid7, SymbolValue.Hi_Wild, SymbolValue.Hi_Scatter, SymbolValue.Hi_Bonus];

    /// <summary>
    /// Checks a sequence, with other random jumps as long as there are any;
    /// the ones that pass are kept for the spin.
    /// A <paramref name="hardcore"/> check also turns down boards that pay less than the final one.
    /// </summary>
    private bool CheckMidSpinOutcomes(ReelSpinSequence? sequence, bool hardcore)
    {
        if (sequence == null)
        {
            Logger.LogError("Sequence is null in CheckSpinForMidSpinOutcomes!");
            return false;
        }
        // Times that an earlier check has left belong to an older board.
        sequence._cutTimes = null;
        var container = CreateReelSpinInfo(sequence, reelSpinInfoOverride: null, baseSequence: false);
        var payout = 0.0;
        var passed = CheckMidSpinOutcomeCore(sequence, container, hardcore, ref payout);
        var cuts = container._randomCutInfos;
        if (cuts.Count == 0)
            return passed;

        var best = payout;
        SetLowestPayoutCutTimes(cuts);
        while (!passed)
        {
            if (!cuts.Exists(cut => cut.HasMoreCuts()))
            {
                // None has passed: the jumps that paid least on the way will do.
                if (best > 0)
                    SetCutTimes(cuts, sequence, useLowestCutTime: true);
                return best > 0;
            }
            container.Reset(_numReels);
            CreateReelSpinInfo(sequence, container, baseSequence: false);
            passed = CheckMidSpinOutcomeCore(sequence, container, hardcore, ref payout);
            if (!passed && payout != -1 && (best == -1 || payout < best))
            {
                SetLowestPayoutCutTimes(cuts);
                best = payout;
            }
        }
        SetCutTimes(cuts, sequence, useLowestCutTime: false);
        return true;
    }

    private static void SetCutTimes(List<RandomCutInfo> cutInfos, ReelSpinSequence sequence, bool useLowestCutTime)
    {
        sequence._cutTimes = [];
        foreach (var cut in cutInfos)
            sequence._cutTimes[cut._name] = useLowestCutTime ? cut._lowestPayoutCutTime : cut._currentCutTime;
    }

    private static void SetLowestPayoutCutTimes(List<RandomCutInfo> cutInfos)
    {
        foreach (var cut in cutInfos)
            cut._lowestPayoutCutTime = cut._currentCutTime;
    }

    // The payout is that of the board that fails, if it is less than the final one's, or else -1.
    private bool CheckMidSpinOutcomeCore(ReelSpinSequence sequence, ReelSpinInfoContainer container,
        bool hardcore, ref double payoutTotal)
    {
        payoutTotal = -1;
        if (container._timesToCheck.Count == 0)
        {
            Logger.LogError("Warning! No times to check even though we are supposed to check the entire sequence! "
                + sequence.Name);
            return true;
        }
        int[] final = [.. _reels.Select(reel => reel.GetFinalReelIndex())];
        var onTheWay = new List<SpinResultSummary>();
        foreach (var time in container._timesToCheck)
        {
            var infos = container._fullInfoLists;
            int[] positions = [.. _reels.Select((reel, i) => GetReelPositionAtTimeFromEnd(reel, infos[i], time))];
            if (positions.AsSpan().SequenceEqual(final))
                continue;
            var summary = _symbolCollectionManagerModel.GetSpinResultSummaryForIndexes(positions, out var board);
            if (hardcore && PromisesMuch(board, positions, final))
                continue;
            onTheWay.Add(summary);
            LogMidSpin("Check", positions, summary);
        }
        var finalSummary = _symbolCollectionManagerModel.GetSpinResultSummaryForIndexes(final, out _);
        LogMidSpin("Final", final, finalSummary);
        // With no board on the way to compare, the sequence is not worth it.
        if (onTheWay.Count == 0)
            return false;
        foreach (var summary in onTheWay)
            if (LooksBetter(summary, finalSummary, hardcore, ref payoutTotal))
                return false;
        return true;
    }

    // A strong symbol on a reel that will move on is suspense enough; such a board is not compared.
    private static bool PromisesMuch(SymbolSpriteData[][] board, int[] positions, int[] final)
    {
        for (var reel = 0; reel < board.Length; reel++)
            if (positions[reel] != final[reel]
                && Array.Exists(board[reel], cell => Array.IndexOf(_powerfulSymbols, cell._symbolValue) >= 0))
                return true;
        return false;
    }

    private bool LooksBetter(SpinResultSummary summary, SpinResultSummary final, bool hardcore, ref double payoutTotal)
    {
        if (summary._minigamePlays > 0 && summary._minigamePlays >= final._minigamePlays)
            return true;
        if (summary._freeSpins > 0)
            return summary._freeSpins >= final._freeSpins || SymbolsThatWon(summary) >= SymbolsThatWon(final);
        if (final._freeSpins > 0)
            return false;
        if (!hardcore)
            return final._totalPayout > 0 ? summary._totalPayout >= final._totalPayout : summary._totalPayout > 0;

        var expected = summary.GetExpectedTotalPayout(_slotMachineModel,
            _slotMachineModel.GetBetAmount(dropToLowestIfOutOfRange: false));
        payoutTotal = expected;
        if (expected <= 0)
            return false;
        if (final._totalPayout == 0 || expected >= final._totalPayout)
            payoutTotal = -1;
        return true;
    }

    // How many symbols brought the free spins.
    private static int SymbolsThatWon(SpinResultSummary summary) =>
        summary._freeSpinsPaylines.FirstOrDefault()?._count ?? 0;

    private void LogMidSpin(string which, int[] positions, SpinResultSummary summary)
    {
        if (_midSpinLogging)
            Logger.LogError($"{which} indexes: {string.Join(" ", positions)} "
                + $"Total win: {summary._totalPayout} Free spins: {summary._freeSpins}");
    }
}
