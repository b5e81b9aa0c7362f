/*
 * Checks the stars that a machine gives for large wins: that each is paid once, and when the
 * player is told. The first test asks the model directly with made-up wins; the second plays a
 * real big win and follows the window and the slider that tell of it. Both compare the booked
 * coins with those on screen at the end.
 */
namespace Quillmarsh.Game.Tests.Progress;

public class MasteryTests : ProgressTest
{
    [Fact]
    public void Each_star_is_paid_once_on_each_machine()
    {
        EnterAt(30, missing: 1000);
        // The stars pay 1, 10 and 100, so the total tells which were paid.
        Tune(tuning => tuning._masteryStarsData = "100,1\n200,10\n300,100");
        var coins = Game.Record.numCoins;
        // A machine's id may be written with large letters too.
        (string Theme, double Win, bool Slides, int Stars, double Paid)[] steps =
        [
            ("halvenrun", 99, false, 0, 0), ("halvenrun", 200, true, 2, 11), ("Halvenrun", 100, false, 2, 11),
            ("Halvenrun", 299, false, 2, 11), ("ostrelay", 100, true, 1, 12), ("halvenrun", 1e9, true, 3, 112),
            ("halvenrun", 2e9, false, 3, 112),
        ];
        // The steps build on one another, and the check must run before stars and coins are read,
        // as the order in the tuple ensures. A win of 200 takes two stars at once for 11, the
        // other machine adds 1, and the third star 100: 112 in all.
        foreach (var step in steps)
            Assert.Equal(step,
                (step.Theme, step.Win, MasteryStarsModel.CheckForMasteryStars(step.Win, step.Theme),
                    MasteryStarsModel.GetStars(step.Theme), Game.Record.numCoins - coins));

        Spin();
        Game.Wait(2);
        Assert.Equal(Game.Record.numCoins, ShownCoins);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_big_win_tells_of_its_star_after_the_window_that_explains_it_which_leaves_a_first_visit_in_peace(
        int visit)
    {
        EnterAt(30, missing: 1000);
        // The second star is out of reach, so the big win brings one star and 1000 coins.
        Tune(tuning => tuning._masteryStarsData = "100,1000\n1000000000,10");
        Game.Record.numSessions = visit;
        Game.Record.masteryStarsShown = false;
        var slider = MasteryStarsView.instance!._slider!.Node;
        var windows = 0;
        BeginSpin(ForcedWinType.BigWin);
        FullScreenWindow._onOtherWindowOpening += window => windows += window is MasteryStarsWindow ? 1 : 0;
        Game.TapUntil(() => slider.Active || UiManager.instance._currentFullScreenWindow != null);
        if (visit > 1)
        {
            Game.See("1 of 2 stars");
            Game.Wait(5);
            // While the window is open the star's coins are booked but not yet shown, and the
            // slider waits.
            Assert.Equal((false, Game.Record.numCoins - 1000), (slider.Active, ShownCoins));
            Game.Click("PLAY");
            Game.Until(() => slider.Active, 2);
        }
        UntilAtRest();
        Game.Wait(5);

        // A first visit sees no window and keeps the explanation for later; a second sees it once.
        Assert.Equal((1, visit - 1, visit > 1), (Game.Record.numSpins, windows, Game.Record.masteryStarsShown));
        Assert.Equal(Game.Record.numCoins, ShownCoins);
        Game.AssertNoErrors();
    }
}
