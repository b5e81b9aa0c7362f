namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    private const int MOST_BOARDS = 1_000_000;

    private Action<int>? _forcing;

    /// <summary>Decides what the next spin brings. Only Scatter brings free spins, only Bonus a bonus game.</summary>
    public void Force(ForcedWinType outcome) => Force(spin => Is(outcome, spin, Machine._model!), outcome.ToString());

    /// <summary>
    /// Makes the next spin one that is wanted. While that is asked, the model holds the board and its wins, but no rule
    /// has changed what its views read.
    /// </summary>
    public void Force(Func<SpinResultSummary, bool> isWanted,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(isWanted))] string outcome = "")
    {
        var model = Machine._model!;
        model._onSlotMachineSpin -= _forcing;
        _forcing = _ =>
        {
            model._onSlotMachineSpin -= _forcing;
            var boards = model._symbolCollectionManagerModel;
            boards._replayTrigger = false;
            boards._forcedResult = null;
            // Nothing else may choose this spin's outcome.
            boards._forcedWin = true;
            var tries = 0;
            do
            {
                Assert.True(tries++ < MOST_BOARDS, $"no spin brings {outcome}");
                DrawForServer();
            }
            while (!isWanted(model.TryBoard()));
            // The spin draws the board that was tried last.
            boards._replayTrigger = true;
        };
        model._onSlotMachineSpin += _forcing;
    }

    /// <summary>Decides what each of the next spins brings, paid or free.</summary>
    public void ForceInTurn(params Func<SpinResultSummary, bool>[] spins)
    {
        var next = 0;
        // Raised when the reels turn. That spin's board is drawn by then, so the wish is for the one after it.
        Machine.OnSpinStart += ForceNext;
        Machine.OnBeforeDisable += Stop;
        ForceNext();

        void ForceNext()
        {
            Force(spins[next++]);
            if (next == spins.Length)
                Stop();
        }

        void Stop() => Machine.OnSpinStart -= ForceNext;
    }

    // Where the server decides the stops, no other board comes without new ones. Any number will do, since
    // it wraps around the strip.
    private static void DrawForServer()
    {
        if (!PredefinedReelIndexController._enableIndexes)
            return;
        var boards = PredefinedReelIndexController.GetCurrentSpin();
        if (boards == null || boards.Count == 0)
            return;
        var stops = boards[0];
        for (var reel = 0; reel < stops.Length; reel++)
            stops[reel] = Engine.Dice.Shared.Next();
    }

    private static bool Is(ForcedWinType outcome, SpinResultSummary spin, SlotMachineModel model)
    {
        var betsWon = spin._totalPayout / model._lastBetAmount;
        if (!MachineFeature.IsPlain(spin))
            return outcome switch
            {
                ForcedWinType.Scatter => spin._freeSpins > 0 && spin._minigamePlays == 0,
                ForcedWinType.Bonus => spin._freeSpins == 0 && spin._minigamePlays > 0,
                _ => false,
            };
        return outcome switch
        {
            ForcedWinType.Scatter or ForcedWinType.Bonus => false,
            ForcedWinType.NoWin => betsWon == 0,
            ForcedWinType.Win => betsWon > 0 && spin._totalPayout < model.bigWinAmount,
            ForcedWinType.BigWin => spin._totalPayout >= model.bigWinAmount,
            ForcedWinType.BigWinOver10 => betsWon is >= 10 and < 25,
            ForcedWinType.BigWinOver25 => betsWon is >= 25 and < 50,
            ForcedWinType.BigWinOver50 => betsWon >= 50,
            _ => throw new ArgumentOutOfRangeException(nameof(outcome)),
        };
    }
}
