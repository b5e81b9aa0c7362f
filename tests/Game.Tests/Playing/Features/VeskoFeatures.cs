namespace Quillmarsh.Game.Tests;

public sealed class VeskoFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        new("creel", OpenCreel, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.05 },
        new("re-spin", OpenCreel, game => game.Machine._isSpinning && game.Machine.IsSpecialSpinning())
        { PictureDelay = 0.8 },
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("nest-boxes", FillBoxes, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.3 },
        new("bonus", FillBoxes, game => game.Machine._inBonusGame) { PictureDelay = 5.6 },
    ];

    /// <summary>The next spin shows a creel on the middle reel, and that opens and locks the reel.</summary>
    public static void OpenCreel(PlayedGame game) =>
        game.Force(spin => spin._mechanicData.GetValueOrDefault(CustomLockedReelSymbolSwap.MECHANIC_DATA_KEY) is 2);

    /// <summary>Brings animals until one box is left; the next spin fills that.</summary>
    public static void FillBoxes(PlayedGame game)
    {
        while (true)
        {
            game.Force(spin => MachineFeature.IsPlain(spin) && spin._totalPayout == 0
                && spin._mechanicData.ContainsKey(CustomVeskoSpins.ANIMAL_MECHANIC_KEY));
            var boxes = game.Machine.Node.GetBelow<ReelHolderMachine>()!._animalContainers;
            var isLastBoxLeft = boxes[^2].Animal != null;
            if (isLastBoxLeft)
                return;
            game.PlaySpin();
        }
    }
}
