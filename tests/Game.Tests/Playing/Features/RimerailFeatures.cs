namespace Quillmarsh.Game.Tests;

public sealed class RimerailFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        new("re-spin",
            game => ArrangeStreak(game, wins: 0),
            game => game.Machine._model!._specialSpinCount == 1)
        { PictureDelay = 0.7 },
        new("streak",
            game => ArrangeStreak(game, wins: 1),
            game => game.Machine._model!._specialSpinCount == 2)
        { PictureDelay = 1.5 },
        // The fourth re-spin is the last of a streak, so its win brings no other.
        new("whole-streak",
            game => ArrangeStreak(game, wins: 4),
            game => game.Machine._model!._specialSpinCount == 4 && game.Machine._isHandlingEndOfSpin)
        { PictureDelay = 0.4 },
        MachineFeature.FreeSpinsStart,
        MachineFeature.FreeSpins,
        new("coin-sacks", ArrangeSacks, game => game.Machine._isHandlingEndOfSpin && Sacks(game)._triggered)
        { PictureDelay = 1.2 },
    ];

    public static CustomCoinRewards Sacks(PlayedGame game) =>
        game.Machine._model!.GetCustomMechanics<CustomCoinRewards>()!;

    /// <summary>The next spin brings the stack, and so many re-spins win.</summary>
    public static void ArrangeStreak(PlayedGame game, int wins) =>
        game.ForceInTurn([spin => spin._specialSpins > 0,
            .. Enumerable.Repeat<Func<SpinResultSummary, bool>>(spin => spin._totalPayout > 0, wins)]);

    /// <summary>The next spin wins free spins, and the first of them the sacks on the outer reels.</summary>
    public static void ArrangeSacks(PlayedGame game) =>
        game.ForceInTurn(spin => spin._freeSpins > 0, _ => HasSack(game, 0) && HasSack(game, 4));

    public static bool HasSack(PlayedGame game, int reel) =>
        game.Machine._model!._symbolCollectionManagerModel.NumSymbolOnFinalReel(reel, [SymbolValue.Mid1]) > 0;
}
