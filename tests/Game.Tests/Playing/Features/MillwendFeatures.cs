/*
 * Offers the two shared free-spin features, the first with PictureDelay 4.
 */
namespace Quillmarsh.Game.Tests;

public sealed class MillwendFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
        [MachineFeature.FreeSpinsStart with { PictureDelay = 4 }, MachineFeature.FreeSpins];
}
