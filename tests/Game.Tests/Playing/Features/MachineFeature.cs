namespace Quillmarsh.Game.Tests;

/// <summary>Something that a machine can play, told so that the tests of all machines can bring it about.</summary>
/// <param name="Arrange">Makes the next paid spin lead to it.</param>
/// <param name="IsShown">Holds while it is on the screen.</param>
public sealed record MachineFeature(string Name, Action<PlayedGame> Arrange, Func<PlayedGame, bool> IsShown)
{
    /// <summary>The seconds from its beginning until it looks its best.</summary>
    public double PictureDelay { get; init; } = 1;

    /// <summary>The coins that it pays beside its spins and bonus games; asked when it is first shown.</summary>
    public Func<PlayedGame, double>? PaysBesides { get; init; }

    /// <summary>A plain win, which every machine has.</summary>
    public static MachineFeature Win { get; } = new("win",
        game => game.Force(spin => IsPlain(spin)
            && spin._totalPayout / game.Machine._model!._lastBetAmount is >= 2 and < 5),
        game => game.Machine._isHandlingEndOfSpin)
    { PictureDelay = 2.1 };

    /// <summary>What stands before free spins.</summary>
    public static MachineFeature FreeSpinsStart { get; } = new("free-spins-start",
        game => game.Force(ForcedWinType.Scatter),
        game => game.Machine._inFreeSpinsStartScreen)
    { PictureDelay = 3.5 };

    /// <summary>Free spins, when the second has won.</summary>
    public static MachineFeature FreeSpins { get; } = new("free-spins",
        game => game.ForceInTurn(spin => spin._freeSpins > 0 && spin._minigamePlays == 0,
            _ => true,
            spin => spin._totalPayout > 0),
        game => game.ShowsFreeSpin(2))
    { PictureDelay = 0.3 };

    public static MachineFeature BonusGame { get; } = new("bonus-game",
        game => game.Force(ForcedWinType.Bonus),
        game => game.Machine._state == SlotMachine.State.MinigGame)
    { PictureDelay = 4 };

    /// <summary>The spin brings neither free spins nor re-spins nor a bonus game.</summary>
    public static bool IsPlain(SpinResultSummary spin) =>
        spin._freeSpins == 0 && spin._minigamePlays == 0 && spin._specialSpins == 0;

    /// <summary>Spins, and plays on until the feature is on the screen.</summary>
    public void Reach(PlayedGame game)
    {
        Arrange(game);
        game.PressSpin();
        game.TapUntil(() => IsShown(game), 240);
    }
}
