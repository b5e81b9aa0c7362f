namespace Quillmarsh.Game.Tests;

public partial class PlayedGame
{
    public SlotMachine Machine => SlotMachine.instance!;

    /// <summary>Goes to a machine without touching its card, and waits until it can be played.</summary>
    public void Enter(string themeId)
    {
        var frame = UiManager.instance;
        // A new machine is in the game's list, though not in the lobby of the tests.
        var listed = Array.Find(GameSettings.instance._everyTheme, theme => theme._id == themeId);
        frame.HideLobbyAndLoadSlotMachine(listed ?? new() { _id = themeId },
            immediately: false, tryEnterTournament: false, currentDownload: null);
        Until(() => Machine._themeLoaded && !frame._inStateTransition);
        Wait(0.5);
        if (HasHelp || frame._currentFullScreenWindow is not (MachineSymbolTutorial or Paytable))
            return;
        frame._currentFullScreenWindow.HideImmediately();
        Wait(0.3);
    }

    /// <summary>Nothing turns, counts, flies or waits for the player, and no free spin is left.</summary>
    public bool IsMachineAtRest =>
        Machine.IsAtRest && Machine._model?._numSpecialSpins == 0
            && !SlotMachine.IsCountingUp()
            && SpewManager.instance?._coinsLoopRunning != true
            && UiManager.instance._state == UiState.SlotMachine;

    /// <summary>The wins of a free spin are shown: of the one with that number, or of a later one.</summary>
    public bool ShowsFreeSpin(int number) => Machine._totalFreeSpins >= number && Machine._isHandlingEndOfSpin;

    public void PressSpin() => Click(1266, 670 + Engine.Stage.Margin.Y);

    /// <summary>Lets the machine play on until something holds; taps once a second while it waits for a tap.</summary>
    public void TapUntil(Func<bool> condition, double seconds = 600)
    {
        var nextTap = Engine.Time.Now + 1;
        var end = Engine.Time.Now + seconds;
        while (!condition())
        {
            if (Engine.Time.Now > end)
                Assert.Fail($"the machine is stuck in {Machine._state}\n"
                    + string.Join('\n', Log.TakeLast(5).Concat(Errors.Take(3))));
            if (!WaitsForTap || Engine.Time.Now < nextTap)
            {
                Wait();
                continue;
            }
            Tap();
            nextTap = Engine.Time.Now + 1;
        }
    }

    /// <summary>Spins, and plays to its end whatever the spin brings.</summary>
    public void PlaySpin()
    {
        var before = Record.numSpins;
        PressSpin();
        Assert.Equal(before + 1, Record.numSpins);
        TapUntil(() => IsMachineAtRest);
    }

    /// <summary>Plays on until no reel is locked, since a locked one leaves no choice of the next board.</summary>
    public void FreeReels()
    {
        while (Machine._model!._symbolCollectionManagerModel.HasLockedReels())
            PlaySpin();
    }

    /// <summary>
    /// Lets the next spin show these symbols on the second row, None for any, and no other wild or scatter.
    /// </summary>
    public void Land(params SymbolValue[] symbols)
    {
        var model = Machine._model!;
        var boards = model._symbolCollectionManagerModel;
        // A new player's scripted wins might choose another board.
        boards.SetupForcedWins("");
        boards.OnBeforeBoardGeneration += SetStops;
        model.OnSpinReels += Forget;

        void Forget()
        {
            boards.OnBeforeBoardGeneration -= SetStops;
            model.OnSpinReels -= Forget;
        }

        void SetStops(List<int>? stops, BoardGenerationPhase phase)
        {
            if (stops == null)
                return;
            for (var reel = 0; reel < symbols.Length; reel++)
                stops[reel] = Enumerable.Range(0, boards.GetReelsConfig()!.SymbolsCount(reel))
                    .First(stop => Shows(reel, stop));
        }

        bool Shows(int reel, int stop)
        {
            var strip = boards.GetReelsConfig()!._symbols[reel];
            for (var row = 0; row < model._reelsConfig!._reels[reel]._numSymbolsVisible; row++)
            {
                // A stop shows the strip from its next position on.
                var shown = strip[(stop + 1 + row) % strip.Count];
                var isChosen = row == 1 && symbols[reel] != SymbolValue.None;
                if (isChosen && shown != symbols[reel])
                    return false;
                if (!isChosen && shown is SymbolValue.Hi_Wild or SymbolValue.Hi_Scatter)
                    return false;
            }
            return true;
        }
    }
}
