/*
 * Pairs each feature with a way to bring it about and a condition that tells when it shows. The
 * multiplier takes two spins: the first must award free spins, the second hold a win whose
 * _multiplier exceeds 1.
 */
namespace Quillmarsh.Game.Tests;

public sealed class MothariaFeatures : MachineFeatures
{
    /// <summary>Bouquets on the first three reels.</summary>
    public static MachineFeature Bouquet { get; } = new("bouquet",
        game => game.Land(SymbolValue.Mid1, SymbolValue.Mid1, SymbolValue.Mid1),
        game => game.Machine._isHandlingEndOfSpin)
    { PictureDelay = 1.3 };

    /// <summary>A free spin in which a wild has multiplied.</summary>
    public static MachineFeature Multiplier { get; } = new("multiplier",
        game => game.ForceInTurn(spin => spin._freeSpins > 0,
            _ => game.Machine._model!._spinResolver._winningSpinResults.Exists(win => win._multiplier > 1)),
        game => game.ShowsFreeSpin(1) && game.Machine._model!.GetCustomMechanics<WildsMultiplier>()!._triggered)
    { PictureDelay = 0.8 };

    /// <summary>
    /// The with expression makes a copy, so the shared FreeSpinsStart keeps its own name.
    /// </summary>
    protected override MachineFeature[] Own =>
        [MachineFeature.FreeSpinsStart with { Name = "pick" }, MachineFeature.FreeSpins, Multiplier, Bouquet];
}
