namespace Quillmarsh.Game.Tests;

public sealed class OstrelayFeatures : MachineFeatures
{
    protected override MachineFeature[] Own => [MachineFeature.FreeSpinsStart, MachineFeature.FreeSpins];
}
