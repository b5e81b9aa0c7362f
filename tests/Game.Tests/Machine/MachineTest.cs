namespace Quillmarsh.Game.Tests;

/// <summary>A new player in front of Halvenrun, whose luck is not steered.</summary>
public abstract class MachineTest : IDisposable
{
    private Action<List<int>?, BoardGenerationPhase>? _dealer;

    protected MachineTest()
    {
        Game.Start();
        Game.Enter("halvenrun");
        Model._symbolCollectionManagerModel.SetupForcedWins("");
    }

    protected PlayedGame Game { get; } = new();
    protected SlotMachine Machine => Game.Machine;
    protected SlotMachineModel Model => Machine._model!;
    protected static ReelSpinManager Reels => ReelSpinManager.instance!;
    protected static double ShownCoins => CreditBalance.instanceTotalCredits!._displayedCredits;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>From now on every board has scatters on just these reels, counted from 0; without a line win where there are fewer than three.</summary>
    protected void Deal(params int[] scatterReels)
    {
        var boards = Model._symbolCollectionManagerModel;
        boards.OnBeforeBoardGeneration -= _dealer;
        boards.OnBeforeBoardGeneration += _dealer = (stops, _) =>
        {
            var strips = boards.GetReelsConfig()!;
            SymbolValue[] Window(int reel, int stop) => [.. Enumerable.Range(stop + 1, 3).Select(i => strips._symbols[reel][i % strips.SymbolsCount(reel)])];
            for (var reel = 0; reel < stops!.Count; reel++)
                stops[reel] = Enumerable.Range(0, strips.SymbolsCount(reel)).First(stop =>
                    Window(reel, stop).Contains(SymbolValue.Hi_Scatter) == scatterReels.Contains(reel) && !Window(reel, stop).Contains(SymbolValue.Hi_Wild)
                    && (reel != 2 || !Window(reel, stop).Intersect(Window(0, stops[0])).Any(symbol => symbol != SymbolValue.Hi_Scatter)));
        };
    }

    protected void Leave()
    {
        UiManager.instance.ShowLobby();
        Game.Until(() => UiManager.instance is { _state: UiState.Lobby, _inStateTransition: false });
    }
}
