namespace Quillmarsh.Game.Tests;

public sealed class VeskoFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        new("creel", OpenCreel, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.05 },
        new("re-spin", OpenCreel, game => game.Machine is { _isSpinning: true, _model._specialSpinCount: > 0 }) { PictureDelay = 0.8 },
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("nest-boxes", FillBoxes, game => game.Machine._isHandlingEndOfSpin) { PictureDelay = 1.3 },
        new("bonus", FillBoxes, game => game.Machine._inBonusGame) { PictureDelay = 5.6 },
    ];

    /// <summary>The next spin shows a creel, and that opens.</summary>
    public static void OpenCreel(PlayedGame game)
    {
        game.Force(spin => spin._freeSpins == 0 && game.Machine._model!._symbolCollectionManagerModel._finalBoard[2][1]._symbolValue == SymbolValue.Mid1);
        ForOneSpin(game, openChance: 1, animalChance: 0);
    }

    /// <summary>Brings animals until one box is left; the next spin fills that.</summary>
    public static void FillBoxes(PlayedGame game)
    {
        do
        {
            game.Force(ForcedWinType.NoWin);
            ForOneSpin(game, openChance: 0, animalChance: 1);
            if (game.Machine.Node.GetBelow<ReelHolderMachine>()!._animalContainers[^2].Animal != null)
                return;
            game.PlaySpin();
        }
        while (true);
    }

    // These chances don't come from the generator that a forced spin seeds.
    private static void ForOneSpin(PlayedGame game, float openChance, float animalChance)
    {
        var tuning = VeskoTuning.instance!;
        var usual = (tuning._firstWildStackChance, tuning._captureAnimalChance);
        (tuning._firstWildStackChance, tuning._captureAnimalChance) = (openChance, animalChance);
        game.Machine.OnSpinStart += Restore;

        void Restore()
        {
            (tuning._firstWildStackChance, tuning._captureAnimalChance) = usual;
            game.Machine.OnSpinStart -= Restore;
        }
    }
}
