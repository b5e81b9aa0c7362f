/*
 * Puts together this demo machine's features from shared ones, so a change to
 * MothariaFeatures.Multiplier or MachineFeature reaches it too.
 */
namespace Quillmarsh.Game.Tests;

public sealed class DuckboardsFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own =>
    [
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        MothariaFeatures.Multiplier,
        MachineFeature.BonusGame,
    ];
}
