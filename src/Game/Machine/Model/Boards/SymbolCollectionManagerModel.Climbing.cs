using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The greatest wins are too rare to be drawn whole, so their search climbs: it keeps some reels
// of its best board so far and draws only the others.
public sealed partial class SymbolCollectionManagerModel
{
    private const double ShareOfReelsKept = 0.6;
    private const int BoardsOfAClimb = 500;

    // the best board of this climb, and the most that any board of the search has paid
    private (double Coins, int[]? Stops) _climb;
    private double _richest;

    /// <summary>
    /// What this spin's win is multiplied by:
    /// more than 1 when a developer wants more than the strips can pay.
    /// </summary>
    public double _forcedFactor = 1;

    // the stop that the reel keeps; none when it is drawn anew
    private int? ClimbingStop(int reel) =>
        _climb.Stops != null && Dice.Shared.NextDouble() < ShareOfReelsKept ? _climb.Stops[reel] : null;

    private bool MultiplyRichestBoard(double above)
    {
        if (_richest == 0)
            return false;
        ChooseNotedBoard();
        _forcedFactor = Math.Floor(above / _richest) + 1;
        Logger.Log($"No board was found that pays so much. The richest one is paid {_forcedFactor} times.");
        return true;
    }

    // takes in a tried board; true when it pays within these limits, without free spins or a bonus game
    private bool ClimbsTo(double above, double upTo, SpinResultSummary summary, double coins, int attempts)
    {
        if (summary.HasFeature || coins > upTo)
            coins = 0;
        // a climb can end on a symbol that never pays enough
        if (attempts % BoardsOfAClimb == 0)
            _climb = default;
        else if (coins > _climb.Coins)
            _climb = (coins, [.. _lastFinalBoardPositions]);
        if (coins > _richest)
        {
            _richest = coins;
            NoteBoard();
        }
        return coins > above;
    }
}
