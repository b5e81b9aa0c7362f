/*
 * Checks that the coins on the screen catch up with the coins in the player's record, even if the
 * player changes rooms or gets more coins during the count. Each test starts a regular game in one
 * edition, adds coins and leaves the verdict to AssertAllShown.
 */
namespace Quillmarsh.Game.Tests;

public class ShownBalanceTests : PlayedTest
{
    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Coins_are_all_shown_when_a_machine_is_entered_or_left_while_they_are_counted(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.StartAsRegular();
        // With 0 the player moves on as soon as the coins are given, with 1 a second into the
        // count.
        foreach (var seconds in (double[])[0, 1])
        {
            Give(seconds);
            Game.Enter("halvenrun");
            AssertAllShown();

            Give(seconds);
            Game.GoBack();
            AssertAllShown();

            Game.Enter("halvenrun");
            Game.Force(ForcedWinType.BigWin);
            Game.PressSpin();
            // Leaves the machine while the win is still being handled, not after it.
            Game.Until(() => Machine._isHandlingEndOfSpin);
            Game.Wait(seconds);
            UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
            Game.UntilBackInLobby();
            AssertAllShown();
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void A_small_gift_that_comes_while_a_great_one_is_counted_does_not_slow_the_count(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.StartAsRegular();
        // The bets differ as the gifts do, 600 to 1. A count that took its pace from the smaller
        // bet would not get through the 3,000,000 in time.
        foreach (var coins in (double[])[3_000_000, 5000])
            Brain.instance._credits!.AddCredits(coins, addToView: true, CreditBalanceModel.Giver.SlotMachineWin,
                betOverride: coins / CreditBalance.PELLHAM_COUNT_STEPS);
        AssertAllShown();
    }

    private void Give(double secondsOfCounting)
    {
        Brain.instance._credits!.AddCredits(3_000_000, addToView: true);
        Game.Wait(secondsOfCounting);
    }

    /// <summary>
    /// The fixed wait is also the limit: a count that takes longer than four seconds fails.
    /// </summary>
    private void AssertAllShown()
    {
        Game.Wait(4);
        Assert.Equal(Game.Record.numCoins, ShownCoins);
    }
}
