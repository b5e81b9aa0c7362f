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
        frame.HideLobbyAndLoadSlotMachine(listed ?? new() { _id = themeId }, false, false, null);
        Until(() => Machine._themeLoaded && !frame._inStateTransition);
        Wait(0.5);
        if (HasHelp || frame._currentFullScreenWindow is not (MachineSymbolTutorial or Paytable))
            return;
        frame._currentFullScreenWindow.HideImmediately();
        Wait(0.3);
    }

    /// <summary>Nothing turns, counts, flies or waits for the player, and no free spin is left.</summary>
    public bool IsMachineAtRest => Machine is { IsSpinningOrEndOfSpin: false, IsFreeSpinning: false, _model._numSpecialSpins: 0 } && !SlotMachine.IsCountingUp()
        && SpewManager.instance?._coinsLoopRunning != true && UiManager.instance._state == UiState.SlotMachine;

    public void PressSpin() => Click(1266, 670 + Engine.Stage.Margin.Y);

    /// <summary>Lets the machine play on until something holds, with a tap now and then for whatever waits for one.</summary>
    public void TapUntil(Func<bool> condition, double seconds = 600)
    {
        var nextTap = Engine.Time.Now + 1;
        var end = Engine.Time.Now + seconds;
        while (!condition())
        {
            if (Engine.Time.Now > end)
                Assert.Fail($"the machine is stuck in {Machine._state}\n{string.Join('\n', Log.TakeLast(5).Concat(Errors.Take(3)))}");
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

    /// <summary>Plays on until no reel stays as it is, since those leave no choice of the next board.</summary>
    public void FreeReels()
    {
        while (Machine._model!._symbolCollectionManagerModel.HasLockedReels())
            PlaySpin();
    }

    /// <summary>Lets the next spin bring these symbols on the second row, and no other wild or scatter; None takes any.</summary>
    public void Land(params SymbolValue[] symbols)
    {
        var model = Machine._model!;
        var boards = model._symbolCollectionManagerModel;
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
            for (var reel = 0; stops != null && reel < symbols.Length; reel++)
                stops[reel] = Enumerable.Range(0, boards.GetReelsConfig()!.SymbolsCount(reel))
                    .First(stop => Shows(reel, stop));
        }

        bool Shows(int reel, int stop) => Enumerable.Range(0, model._reelsConfig!._reels[reel]._numSymbolsVisible).All(row =>
            boards.GetReelsConfig()!._symbols[reel] is var strip && strip[(stop + 1 + row) % strip.Count] is var shown
            && (row == 1 && symbols[reel] != SymbolValue.None ? shown == symbols[reel] : shown is not (SymbolValue.Hi_Wild or SymbolValue.Hi_Scatter)));
    }
}
