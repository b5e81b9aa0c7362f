using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class KettlemereFeatures : MachineFeatures
{
    /// <summary>Wilds fly from a full middle reel, and the machine waits for them.</summary>
    public static MachineFeature BoilingOver { get; } = new("boiling-over",
        game => game.Force(spin => spin._freeSpins == 0 && spin._minigamePlays == 0 && spin._totalPayout > 0
            && IsFull(game)),
        game => game.Machine._processingDelay > 0)
    { PictureDelay = 1.3 };

    protected override MachineFeature[] Own =>
    [
        BoilingOver,
        BoilingOver with { Name = "boiled-over", IsShown = HasLanded, PictureDelay = 0.5 },
        MachineFeature.FreeSpinsStart with { Name = "pick", PictureDelay = 4.5 },
        MachineFeature.FreeSpins,
        MachineFeature.BonusGame with { Name = "bonus" },
        // A newt under a cup ends the bonus game.
        new("newt",
            game => game.Force(ForcedWinType.Bonus),
            _ => World.Root.GetAllBelow<PickBox>().Exists(box => box._end.Active))
        { PictureDelay = 0.8 },
    ];

    // The machine takes up a spin's summary once its reels stand.
    private static bool HasLanded(PlayedGame game) =>
        Boils(game) && game.Machine._processingDelay == 0
            && game.Machine._lastSpinResultSummary == game.Machine._model!._currentSpinResultSummary;

    private static bool IsFull(PlayedGame game) => SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(
        game.Machine._model!._symbolCollectionManagerModel._finalBoard,
        CustomRandomSymbols.MIDDLE_REEL, SymbolValue.Hi_Wild);

    private static bool Boils(PlayedGame game) =>
        game.Machine._model!.GetCustomMechanics<CustomRandomSymbols>()!._triggered;
}
