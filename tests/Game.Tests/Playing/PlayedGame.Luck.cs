namespace Quillmarsh.Game.Tests;

// The game's own search gives up early and replays only the stops, so multipliers are drawn anew.
// A test needs the very spin: it looks for a seed that brings it.
public partial class PlayedGame
{
    private const int MOST_SEEDS = 1_000_000;

    private Action<int>? _forcing;
    private int _luckySeed;

    /// <summary>Decides what the next spin brings, be it paid or free. Only Scatter brings free spins, only Bonus a bonus game.</summary>
    public void Force(ForcedWinType outcome) => Force(spin => Is(outcome, spin, Machine._model!), outcome.ToString());

    /// <summary>Lets the next spin be one of which something holds; the model has its board meanwhile.</summary>
    public void Force(Func<SpinResultSummary, bool> isWanted, [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(isWanted))] string outcome = "")
    {
        var model = Machine._model!;
        model._onSlotMachineSpin -= _forcing;
        model._onSlotMachineSpin += _forcing = _ =>
        {
            model._onSlotMachineSpin -= _forcing;
            var boards = model._symbolCollectionManagerModel;
            (boards._replayTrigger, boards._forcedResult, boards._forcedWin) = (false, null, true);
            var end = _luckySeed + MOST_SEEDS;
            while (!isWanted(TrySpin(model, ++_luckySeed)))
                Assert.True(_luckySeed < end, $"no spin brings {outcome}");
            Brain.instance._secureRnd = new MersenneTwister(_luckySeed);
            // These rules draw from other generators too, and keep their draw for a board that is played again.
            boards._replayTrigger = model._customMechanics.Exists(rule => rule is CustomSymbolReplacement or CustomRandomSymbols);
        };
    }

    // Draws all that a played spin draws, in its order.
    private static SpinResultSummary TrySpin(SlotMachineModel model, int seed)
    {
        if (PredefinedReelIndexController._enableIndexes && PredefinedReelIndexController.GetCurrentSpin() is [var stops, ..])
        {
            var server = new Random(seed);
            for (var reel = 0; reel < stops.Length; reel++)
                stops[reel] = server.Next();
        }
        var random = Brain.instance._secureRnd = new MersenneTwister(seed);
        using var trial = model.Evaluate(BoardEvaluation.Trial);
        random.Range(0, 100);
        model.GenerateFinalBoard();
        random.Range(0, 100);
        var board = model._symbolCollectionManagerModel._finalBoard;
        return model.GetSpinResultSummary(model.GetSpinResults(board), board);
    }

    private static bool Is(ForcedWinType outcome, SpinResultSummary spin, SlotMachineModel model)
    {
        var bets = spin._totalPayout / model._lastBetAmount;
        if (spin._freeSpins > 0 || spin._minigamePlays > 0 || spin._specialSpins > 0)
            return outcome switch
            {
                ForcedWinType.Scatter => spin is { _freeSpins: > 0, _minigamePlays: 0 },
                ForcedWinType.Bonus => spin is { _freeSpins: 0, _minigamePlays: > 0 },
                _ => false,
            };
        return outcome switch
        {
            ForcedWinType.Scatter or ForcedWinType.Bonus => false,
            ForcedWinType.NoWin => bets == 0,
            ForcedWinType.Win => bets > 0 && spin._totalPayout < model.bigWinAmount,
            ForcedWinType.BigWin => spin._totalPayout >= model.bigWinAmount,
            ForcedWinType.BigWinOver10 => bets is >= 10 and < 25,
            ForcedWinType.BigWinOver25 => bets is >= 25 and < 50,
            ForcedWinType.BigWinOver50 => bets >= 50,
            _ => throw new ArgumentOutOfRangeException(nameof(outcome)),
        };
    }
}
