namespace Quillmarsh.Game.Tests;

/// <summary>A new player in front of Halvenrun, whose luck is not steered.</summary>
public abstract class MachineTest : IDisposable
{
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

    protected void Deal(params int[] scatterReels) => Game.Deal(scatterReels);

    protected void Leave()
    {
        UiManager.instance.ShowLobby();
        Game.Until(() => UiManager.instance is { _state: UiState.Lobby, _inStateTransition: false });
    }
}
