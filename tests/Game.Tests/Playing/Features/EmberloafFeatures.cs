namespace Quillmarsh.Game.Tests;

public sealed class EmberloafFeatures : MachineFeatures
{
    /// <summary>The pie has stopped on its slice.</summary>
    public static MachineFeature Slice { get; } = new("wheel",
        game => game.Force(ForcedWinType.Scatter),
        _ => UiManager.instance._currentFullScreenWindow is BrisbowWheelSelection pie
            && pie._startButton?.Active == true)
    { PictureDelay = 1.3 };

    /// <summary>A free spin with golden loaves, whose coins make no big win.</summary>
    public static MachineFeature Loaves { get; } = new("free-spins",
        game => game.ForceInTurn(spin => spin._freeSpins > 0, spin => spin._bigWinIgnoredPayout > 0),
        game => game.ShowsFreeSpin(1)
            && game.Machine._model!.GetCustomMechanics<CustomFreeSpinSymbolReward>()!._symbolsThisSpin > 0)
    { PictureDelay = 0.9 };

    protected override MachineFeature[] Own => [Slice, Loaves];
}
