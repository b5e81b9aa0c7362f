namespace Quillmarsh.Game.Tests;

public sealed class PegParlourFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own =>
    [
        new("tower",
            game => game.Force(spin => spin is { _totalPayout: > 0, _freeSpins: 0, _minigamePlays: 0 } && SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(
            game.Machine._model!._symbolCollectionManagerModel._finalBoard, 2, SymbolValue.Mid1)),
                game => game.Machine._isHandlingEndOfSpin),
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        MachineFeature.BonusGame,
    ];
}
