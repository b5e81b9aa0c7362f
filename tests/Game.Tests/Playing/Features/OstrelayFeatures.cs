/*
 * Adds a flock to the shared free-spin features: a paying spin without free spins whose reel at
 * index 1 holds nothing but Mid7. HasFlock reads the model's board, so it belongs inside the
 * condition given to Force.
 */
namespace Quillmarsh.Game.Tests;

public sealed class OstrelayFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("flock",
            game => game.Force(spin => spin._freeSpins == 0 && spin._totalPayout > 0 && HasFlock(game)),
            game => game.Machine._isHandlingEndOfSpin)
        { PictureDelay = 2.2 },
    ];

    // Mid7 is the swift, whose flock fills its reel: here the second.
    private static bool HasFlock(PlayedGame game) =>
        game.Machine._model!._symbolCollectionManagerModel._finalBoard[1]
            .All(cell => cell._symbolValue == SymbolValue.Mid7);
}
