namespace Quillmarsh.Game.Tests;

public sealed class SlowTrainFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    // No win is a plain spin here, since each locks a reel for a re-spin.
    protected override MachineFeature Win => MachineFeature.Win with { Arrange = game => game.Force(IsWin) };

    protected override MachineFeature[] Own =>
    [
        new("streak",
            game => game.ForceInTurn(IsWin, IsWin),
            game => game.Machine._isSpinning && game.Machine._model!._specialSpinCount == 2)
        { PictureDelay = 0.8 },
        // A reel full of wilds gives three free spins, without any scatter.
        new("wild-reel",
            game => game.Force(spin => spin._freeSpins == 3 && spin._freeSpinsPaylines.Count == 0),
            game => game.Machine._inFreeSpinsStartScreen)
        { PictureDelay = 3.5 },
        MachineFeature.FreeSpins,
    ];

    private static bool IsWin(SpinResultSummary spin) => spin._totalPayout > 0 && spin._freeSpins == 0;
}
