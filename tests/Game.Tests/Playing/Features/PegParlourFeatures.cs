/*
 * Adds a tower to the shared free-spin and bonus features. Its spin must pay yet award neither
 * free spins nor minigame plays, which keeps it apart from those.
 */
namespace Quillmarsh.Game.Tests;

public sealed class PegParlourFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own =>
    [
        new("tower",
            game => game.Force(spin => spin._totalPayout > 0 && spin._freeSpins == 0 && spin._minigamePlays == 0
                && HasTower(game)),
            game => game.Machine._isHandlingEndOfSpin),
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        MachineFeature.BonusGame,
    ];

    /// <summary>
    /// Asked last in the tower's condition, so just for boards that passed the payout checks.
    /// </summary>
    private static bool HasTower(PlayedGame game) => SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(
        game.Machine._model!._symbolCollectionManagerModel._finalBoard,
        CustomRandomSymbols.MIDDLE_REEL, SymbolValue.Mid1);
}
