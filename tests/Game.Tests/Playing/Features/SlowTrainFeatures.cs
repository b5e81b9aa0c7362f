namespace Quillmarsh.Game.Tests;

public sealed class SlowTrainFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    // None is plain here, since each holds a reel.
    protected override MachineFeature Win => MachineFeature.Win with { Arrange = game => game.Force(IsWin) };

    protected override MachineFeature[] Own =>
    [
        new("streak", game => game.ForceInTurn(IsWin, IsWin), game => game.Machine is { _isSpinning: true, _model._specialSpinCount: 2 }) { PictureDelay = 0.8 },
        new("wild-reel", game => game.Force(spin => spin is { _freeSpins: 3, _freeSpinsPaylines: [] }), game => game.Machine._inFreeSpinsStartScreen) { PictureDelay = 3.5 },
        MachineFeature.FreeSpins,
    ];

    private static bool IsWin(SpinResultSummary spin) => spin is { _totalPayout: > 0, _freeSpins: 0 };
}
