/*
 * Describes three line wins and a free-spins run by the spins that bring them about. Line builds
 * each win feature from a symbol, and its condition calls Stands for the wins of the board being
 * tried. The free-spins run needs three spins in turn: one that awards free spins, then two that
 * pay.
 */
namespace Quillmarsh.Game.Tests;

public sealed class NightBakeryFeatures : MachineFeatures
{
    protected override bool IsDemo => true;

    /// <summary>
    /// Line wins stay below five bets: at a bet of 100, a payout of 499 passes and 500 does not.
    /// </summary>
    protected override MachineFeature[] Own =>
    [
        Line("tower", SymbolValue.Mid2),
        Line("baker", SymbolValue.Mid7),
        Line("wild", SymbolValue.Hi_Wild),
        new("free-spins",
            game => game.ForceInTurn(spin => spin._freeSpins > 0,
                spin => spin._totalPayout > 0,
                spin => spin._totalPayout > 0),
            game => game.ShowsFreeSpin(2))
        { PictureDelay = 0.6 },
    ];

    // A small line on which that symbol stands.
    private static MachineFeature Line(string name, SymbolValue symbol) => new(name,
        game => game.Force(spin => spin._freeSpins == 0
            && spin._totalPayout > 0
            && spin._totalPayout < 5 * game.Machine._model!._lastBetAmount
            && game.Machine._model._spinResolver._winningSpinResults.Exists(win => Stands(game, win, symbol)), name),
        game => game.Machine._isHandlingEndOfSpin)
    { PictureDelay = 0.9 };

    private static bool Stands(PlayedGame game, PaylineResult win, SymbolValue symbol)
    {
        // Reads just the first _count positions, so a count of 0 gives false.
        for (var i = 0; i < win._count; i++)
        {
            var cell = game.Machine.GetFinalBoardSymbolData(win._reelPositions[i], win._symbolPositions[i]);
            if (cell._symbolValue == symbol)
                return true;
        }
        return false;
    }
}
