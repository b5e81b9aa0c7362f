namespace Quillmarsh.Game.Tests;

public sealed class PegParlourFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own => [MachineFeature.FreeSpinsStart, MachineFeature.FreeSpins, MachineFeature.BonusGame];
}
