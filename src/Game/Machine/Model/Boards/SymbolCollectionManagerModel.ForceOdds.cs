namespace Quillmarsh.Game;

/// <summary>Makes a spin better or worse by choosing among several boards.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    private readonly Dictionary<string, double> _boardIndexesSimCache = [];

    // the board that a search may come back to: its stops, and the luck of its rules
    private readonly List<int> _notedStops = [];
    private readonly MersenneTwister _notedLuck = new(0);

    /// <summary>Draws so many boards and leaves the one that is worth most, or least, for the spin.</summary>
    public void ForceOdds(bool increaseOdds, int numSpins, string desc)
    {
        if (_forcedWin || ServerDecides)
            return;
        var model = _slotMachineModel;
        Logger.Log("SymbolCollectionManager: Changing odds of spin. "
            + $"IncreaseOdds: {increaseOdds}, numSpins: {numSpins}");
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.dynamic_tuning)
        {
            sub1 = TrackingEventSub1.force_odds,
            sub3 = increaseOdds.ToString(),
            val = numSpins,
            cnt = 1,
        }, sendToOurTrackingSystem: model._brain != null);
        _forcedWin = true;
        double bet = model.GetBetAmount(dropToLowestIfOutOfRange: false);
        double? best = null;
        for (int i = 0; i < numSpins; i++)
        {
            double value = model.TryBoard().GetExpectedTotalPayout(model, bet);
            bool isBetter = increaseOdds ? value > best : value < best;
            if (best != null && !isBetter)
                continue;
            best = value;
            NoteBoard();
            // no other board can be worth less
            if (!increaseOdds && value == 0)
                break;
        }
        if (best == null)
            return;
        ChooseNotedBoard();
        _forcedResult = desc;
    }

    /// <summary>
    /// Measures what choosing among so many boards brings on average over a single draw. The sums count
    /// the boards looked at and those already known; the last value is the average of the chosen ones.
    /// </summary>
    public double ForceOddsSim(int numSpins, int totalRuns, bool increaseOdds, ref int totalGenerated,
        ref int totalCacheUsed, ref double averageMax)
    {
        double bet = _slotMachineModel.GetBetAmount(dropToLowestIfOutOfRange: false);
        double gain = 0, sum = 0;
        for (int run = 0; run < totalRuns; run++)
        {
            double first = 0, best = 0;
            for (int i = 0; i < numSpins; i++)
            {
                double value = ValueOfRandomStops(bet, ref totalCacheUsed);
                totalGenerated++;
                if (i == 0)
                {
                    first = value;
                    best = value;
                }
                best = increaseOdds ? Math.Max(best, value) : Math.Min(best, value);
            }
            gain += best - first;
            sum += best;
        }
        averageMax = sum / totalRuns;
        return gain / totalRuns;
    }

    private double ValueOfRandomStops(double bet, ref int cacheUsed)
    {
        var config = GetReelsConfig()!;
        for (int reel = 0; reel < _lastFinalBoardPositions.Count; reel++)
            _lastFinalBoardPositions[reel] = GetRandomPosition(config, reel);
        string key = string.Join('-', _lastFinalBoardPositions);
        if (_boardIndexesSimCache.TryGetValue(key, out double value))
        {
            cacheUsed++;
            return value;
        }
        // only the stops are given; what the rules draw besides is new
        _slotMachineModel._luckOfBoard.Follow(_slotMachineModel.SecureRnd);
        _replayTrigger = true;
        value = _slotMachineModel.TryBoard().GetExpectedTotalPayout(_slotMachineModel, bet);
        _boardIndexesSimCache[key] = value;
        return value;
    }

    private void NoteBoard()
    {
        _notedStops.Clear();
        _notedStops.AddRange(_lastFinalBoardPositions);
        _notedLuck.Follow(_slotMachineModel._luckOfBoard);
    }

    private void ChooseNotedBoard()
    {
        _lastFinalBoardPositions = [.. _notedStops];
        _slotMachineModel._luckOfBoard.Follow(_notedLuck);
        _replayTrigger = true;
    }
}
