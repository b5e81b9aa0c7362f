/*
 * Tells the tests how to reach this machine's free spins and its tall wild. HasWildReel both picks
 * the spin and confirms it on the screen.
 */
namespace Quillmarsh.Game.Tests;

public sealed class HalvenrunFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("tall-wild",
            game => game.ForceInTurn(spin => spin._freeSpins > 0, _ => HasWildReel(game)),
            game => game.Machine._isHandlingEndOfSpin && HasWildReel(game))
        { PictureDelay = 1.5 },
    ];

    /// <summary>
    /// One reel is enough, but each of its cells must be Hi_Wild.
    /// </summary>
    private static bool HasWildReel(PlayedGame game) =>
        game.Machine._model!._symbolCollectionManagerModel._finalBoard
            .Any(reel => reel.All(cell => cell._symbolValue == SymbolValue.Hi_Wild));
}
