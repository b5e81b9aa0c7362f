using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The greatest wins are too rare to be drawn whole, so their search keeps some reels of its best board and draws the others.
public sealed partial class SymbolCollectionManagerModel
{
    private const double ShareOfReelsKept = 0.6;
    private const int BoardsOfAClimb = 500;
    private const int Replays = 16;

    // of the present climb, and of the whole search
    private (double Coins, int[]? Stops) _best, _richest;
    private bool _keepsAllStops;

    /// <summary>What this spin's win is multiplied by: more than 1 when a developer wants more than the strips can pay.</summary>
    public double _forcedFactor = 1;

    private int KeptStop(int reel) => _best.Stops != null && (_keepsAllStops || Dice.Shared.NextDouble() < ShareOfReelsKept) ? _best.Stops[reel] : -1;

    private bool MultiplyRichestBoard(double above)
    {
        if (_richest.Stops == null)
            return false;
        (_best, _keepsAllStops) = (_richest, true);
        _slotMachineModel.GenerateFinalBoard();
        _keepsAllStops = false;
        _forcedFactor = Math.Floor(above / _richest.Coins) + 1;
        Logger.Log($"No board was found that pays so much. The richest one is paid {_forcedFactor} times.");
        return true;
    }

    private bool ClimbsTo(double above, double upTo, SpinResultSummary summary, int attempts)
    {
        var model = _slotMachineModel;
        double coins = Worth(summary);
        // Only the stops are kept for the spin, so the win must not lean on what else is drawn, such as multipliers.
        for (int again = 0; coins > above && again < Replays; again++)
        {
            _replayTrigger = true;
            model.GenerateFinalBoard();
            coins = Math.Min(coins, Worth(model.GetSpinResultSummary(model.GetSpinResults(_finalBoard), _finalBoard)));
        }
        // a climb can end on a symbol that never pays enough
        if (attempts % BoardsOfAClimb == 0)
            _best = default;
        else if (coins > _best.Coins)
            _best = (coins, [.. _lastFinalBoardPositions]);
        if (_best.Coins > _richest.Coins)
            _richest = _best;
        return coins > above;

        double Worth(SpinResultSummary spin) =>
            spin is { _minigamePlays: 0, _freeSpins: 0 } && model.PointsToCoins(spin._totalPayout) is var paid && paid <= upTo ? paid : 0;
    }
}
