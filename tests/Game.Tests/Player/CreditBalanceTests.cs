/*
 * Checks how long the coin display counts up for a win, and how the shown balance follows the real
 * one through bets, wins, a hidden view and a reset. The views hang on bare nodes, and World.Step
 * and RunFor move the time, so that a test can read the number in the middle of a count.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class CreditBalanceTests : PlayerTest
{
    [Theory]
    // without a win, as long as for three bets
    [InlineData(0, 2.5)]
    [InlineData(249, 0.5)]
    [InlineData(250, 0.75)]
    [InlineData(3500, 2.5)]
    [InlineData(5000, 10)]
    [InlineData(50_000, 30)]
    public void A_win_counts_up_longer_the_more_bets_it_is_worth(float win, float seconds)
    {
        StartGame();
        // A new model is the current one, and a win is measured by its bet.
        _ = new SlotMachineModel { _lastBetAmount = 1000 };
        // A factor of 1 leaves the times unscaled. With the bet of 1000, a win of 249 is just
        // under a quarter of a bet and takes 0.5 seconds, 250 is a quarter and takes 0.75, and
        // 50,000 is fifty bets and takes 30.
        GameSettings.instance._asset._coinAnimationTimeMulitiplier = new(1);

        Assert.Equal(seconds, CreditBalance.AnimationTimeForWinAmountSpew(win, overrideBetAmount: 0, tag: ""));
    }

    [Fact]
    public void The_shown_balance_counts_up_to_wins_and_drops_at_once_for_bets()
    {
        StartGame();
        var view = new Node("total").Add<CreditBalance>();
        World.Step(0.1f);
        Assert.Equal(100_000, view._displayedCredits);

        var coins = Brain.instance._credits!;
        coins.AddCredits(-500, addToView: true);
        Assert.Equal(99_500, view._displayedCredits);

        coins.AddCredits(8000, addToView: true);
        RunFor(seconds: 1);
        Assert.InRange(view._displayedCredits, 99_501, 107_499);
        // The bet comes in the middle of the count from 99,500 to 107,500, and must lower its end
        // to 106,500 without breaking it off.
        coins.AddCredits(-1000, addToView: true);
        RunFor(seconds: 1.5);
        Assert.Equal(106_500, view._displayedCredits);
        Assert.Equal(106_500, Data.numCoins);

        view.Node.Active = false;
        // Coins that come while the view is hidden must be in its balance when it is shown again.
        coins.AddCredits(100, addToView: true);
        view.Node.Active = true;
        Assert.Equal(106_600, view.GetCredits());

        coins.AddCredits(8000, addToView: true);
        // This empties the view and ends its count; the record keeps the coins.
        view.Reset();
        RunFor(seconds: 1);
        Assert.Equal(0, view._displayedCredits);
    }

    [Theory]
    [InlineData(2, 4)]
    [InlineData(4, 2)]
    public void Coins_that_come_while_others_are_counted_count_up_too(float secondsOfFirst, float secondsOfNext)
    {
        StartGame();
        var view = new Node("total").Add<CreditBalance>();
        World.Step(0.1f);
        // Adds to the player's coins without telling the view. The two calls below show the same
        // 9000 in parts, so view and record agree at the end.
        Brain.instance._credits!.AddCredits(9000, addToView: false);

        view.AddCredits(1000, immediately: false, timeOverride: secondsOfFirst);
        RunFor(seconds: 1);
        view.AddCredits(8000, immediately: false, timeOverride: secondsOfNext);
        RunFor(seconds: 2.2);
        // This is 3.2 seconds after the first coins and 2.2 after the next. In the first case the
        // next ones count until second 5; in the other the first ones count until second 4. Either
        // way the shorter count is over and the longer must still run.
        Assert.InRange(view._displayedCredits, 101_001, 108_999);
        RunFor(seconds: 2);
        Assert.Equal(109_000, view._displayedCredits);
    }
}
