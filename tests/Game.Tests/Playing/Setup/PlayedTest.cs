namespace Quillmarsh.Game.Tests;

/// <summary>Gives each test a whole game of its own, not yet started.</summary>
public abstract class PlayedTest : IDisposable
{
    protected PlayedGame Game { get; } = new();
    protected SlotMachine Machine => Game.Machine;
    protected SlotMachineModel Model => Machine._model!;
    protected static double ShownCoins => CreditBalance.instanceTotalCredits!._displayedCredits;

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }
}
