/*
 * Tells the tests of all machines how to bring about and recognise what this machine plays: four
 * sorts of winning line, a middle reel full of one symbol, and free spins. The conditions given to
 * Force read the model's result, while the last function of each feature watches the running
 * machine.
 */
namespace Quillmarsh.Game.Tests;

public sealed class CurioBargeFeatures : MachineFeatures
{
    /// <summary>
    /// Keeps the machine out of Ids; IdsWithDemos still has it.
    /// </summary>
    protected override bool IsDemo => true;

    protected override MachineFeature[] Own =>
    [
        Line("mix", win => win._isSpecialCombination),
        Line("shells", win => win._match == PaylineResultMatchType.Scatter && win._symbol == SymbolValue.Mid1),
        Line("flutes", win => win._symbol == SymbolValue.Mid2),
        // Each wild in a win doubles it, so that two make it four times as large.
        Line("wilds", win => win._multiplier >= 4),
        new("trout",
            game => game.Force(spin => spin._freeSpins == 0 && IsFullOfTrout(game)),
            game => game.Machine._processingDelay > 0)
        { PictureDelay = 1 },
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
    ];

    private static bool IsFullOfTrout(PlayedGame game) => SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(
        game.Machine._model!._symbolCollectionManagerModel._finalBoard,
        CustomRandomSymbols.MIDDLE_REEL, SymbolValue.Mid3);

    /// <summary>
    /// One fitting win among several is enough. For "wilds" a multiplier of 2 is passed over and 4
    /// is taken.
    /// </summary>
    private static MachineFeature Line(string name, Predicate<PaylineResult> isSuch) => new(name,
        game => game.Force(spin => spin._freeSpins == 0
            && game.Machine._model!._spinResolver._winningSpinResults.Exists(isSuch), name),
        game => game.Machine._isHandlingEndOfSpin)
    { PictureDelay = 0.9 };
}
