namespace Quillmarsh.Game.Tests;

/// <summary>A new player in front of Halvenrun, whose luck is not steered.</summary>
public abstract class MachineTest : PlayedTest
{
    protected MachineTest()
    {
        Game.Start();
        Game.Enter("halvenrun");
        Model._symbolCollectionManagerModel.SetupForcedWins("");
    }

    protected static ReelSpinManager Reels => ReelSpinManager.instance!;

    protected void Deal(params int[] scatterReels) => Game.Deal(scatterReels);

    protected void Leave()
    {
        UiManager.instance.ShowLobby();
        Game.UntilBackInLobby();
    }
}
