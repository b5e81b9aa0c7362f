/*
 * Tells the tests how to reach this machine's free spins, its wheel and its meter, which pays a
 * prize when it is full. For the meter, FillMeter sets the count one short and ForceSeven picks a
 * spin that completes it.
 */
namespace Quillmarsh.Game.Tests;

public sealed class LuckyLanternFeatures : MachineFeatures
{
    protected override MachineFeature[] Own =>
    [
        MachineFeature.FreeSpinsStart with { PictureDelay = 2.9 },
        new("free-spins", game => game.Force(ForcedWinType.Scatter), game => game.ShowsFreeSpin(1))
        { PictureDelay = 0.7 },
        MachineFeature.BonusGame with { Name = "wheel" },
        new("meter", FillMeter, _ => UiManager.instance._currentFullScreenWindow is WinnerBonusRewardScreen)
        {
            PictureDelay = 2,
            PaysBesides = game => Meter(game).Prize,
        },
    ];

    public static PresistentJackpotMechanics Meter(PlayedGame game) =>
        game.Machine._model!.GetCustomMechanics<PresistentJackpotMechanics>()!;

    /// <summary>Lets the next spin show a seven, and win nothing.</summary>
    public static void ForceSeven(PlayedGame game) => game.Force(spin => !spin._containsAnyWin
        && game.Machine._model!._symbolCollectionManagerModel._finalBoard
            .Any(reel => reel.Any(cell => Meter(game)._trackedSymbols.Contains(cell._symbolValue))));

    /// <summary>Lets the next spin take the meter's last step.</summary>
    public static void FillMeter(PlayedGame game)
    {
        // With a goal of 10, say, the count would become 9 and the seven would bring the tenth
        // step. The spin itself wins nothing, so its payout does not mix with the prize.
        Meter(game)._data._triggerCount = PresistentJackpotModel.GOAL - 1;
        ForceSeven(game);
    }
}
