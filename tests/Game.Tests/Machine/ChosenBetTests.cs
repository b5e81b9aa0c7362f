/*
 * Checks that a bet picked by the player survives leaving the machine, new levels and a restart,
 * and gives way only when the new level's table no longer holds it. The displayed bet is compared
 * with the model's own after each return.
 */
namespace Quillmarsh.Game.Tests;

public sealed class ChosenBetTests : PlayedTest
{
    private static double ShownBet => CreditBalance.instanceBetAmount!._displayedCredits;

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void The_amount_stays_when_a_new_level_brings_other_bets(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.Start();
        Game.Enter("halvenrun");
        Choose(500);

        // From level 30 on, 1000 is the lowest bet.
        foreach (var (level, bet) in new[] { (5, 500), (15, 500), (20, 500), (30, 1000), (37, 1000) })
        {
            UiManager.instance.ShowLobby();
            Game.UntilBackInLobby();
            Game.Record.xpLevel = level;
            Game.Enter("halvenrun");
            // The level stands on both sides only so that a failure names the step.
            Assert.Equal((level, bet, bet), (level, ShownBet, Model.GetBetAmount(dropToLowestIfOutOfRange: false)));
        }

        Choose(3000);
        Game.Record.xpLevel = 40;
        Game.Quit();
        Game.Start();
        Game.Enter("halvenrun");
        Assert.Equal(3000, ShownBet);
        Game.AssertNoErrors();
    }

    private void Choose(double bet)
    {
        // ChangeBetIndex takes a distance, not a place, so the current index is subtracted.
        var place = Array.IndexOf(Model._betAmounts, bet);
        Machine.ChangeBetIndex(place - Model._currentBetAmountIndex, dropToLowestIfOutOfRange: false);
        Assert.Equal(bet, ShownBet);
    }
}
