/*
 * Tells the tests how to bring about this demo machine's features, with the help of VeskoFeatures.
 * "ducks" and "bonus" are arranged alike and differ in the moment that they wait for.
 */
namespace Quillmarsh.Game.Tests;

/// <summary>It plays by Vesko's rules; a shell here is what a creel is there.</summary>
public sealed class DucksFerryFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own =>
    [
        new("shell", OpenShell, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.3 },
        new("shell-stays", OpenShellAndSpin,
            game => game.Machine._isSpinning && ReelManagerView.instance!._reels[2].IsLocked())
        { PictureDelay = 0.8 },
        MachineFeature.FreeSpins,
        new("ducks", VeskoFeatures.FillBoxes, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.3 },
        new("bonus", VeskoFeatures.FillBoxes, game => game.Machine._inBonusGame) { PictureDelay = 2.5 },
    ];

    private static void OpenShell(PlayedGame game)
    {
        game.FreeReels();
        VeskoFeatures.OpenCreel(game);
    }

    /// <summary>
    /// Plays one whole spin after the shell opens, so that the spin which Reach then starts is the
    /// one that shows reel 2 locked.
    /// </summary>
    private static void OpenShellAndSpin(PlayedGame game)
    {
        OpenShell(game);
        game.PlaySpin();
    }
}
