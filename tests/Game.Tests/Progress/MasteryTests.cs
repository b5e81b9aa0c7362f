namespace Quillmarsh.Game.Tests.Progress;

public class MasteryTests : ProgressTest
{
    [Fact]
    public void Each_star_is_paid_once_on_each_machine()
    {
        EnterAt(30, 1000);
        Tune(tuning => tuning._masteryStarsData = "100,1\n200,10\n300,100");
        var coins = Game.Record.numCoins;
        (string Theme, double Win, bool Slides, int Stars, double Paid)[] steps =
        [
            ("halvenrun", 99, false, 0, 0), ("halvenrun", 200, true, 2, 11), ("Halvenrun", 100, false, 2, 11), ("Halvenrun", 299, false, 2, 11),
            ("ostrelay", 100, true, 1, 12), ("halvenrun", 1e9, true, 3, 112), ("halvenrun", 2e9, false, 3, 112),
        ];
        foreach (var step in steps)
            Assert.Equal(step, (step.Theme, step.Win, MasteryStarsModel.CheckForMasteryStars(step.Win, step.Theme), MasteryStarsModel.GetStars(step.Theme), Game.Record.numCoins - coins));

        UntilAtRest();
        Assert.Equal(Game.Record.numCoins, ShownCoins);
    }

    [Fact]
    public void The_first_big_win_explains_the_stars_and_costs_no_further_spin()
    {
        EnterAt(30, 1000);
        Tune(tuning => tuning._masteryStarsData = "100,1\n1000000000,10");
        Game.Record.masteryStarsShown = false;
        BeginSpin(ForcedWinType.BigWin);
        for (var taps = 0; !Game.Record.masteryStarsShown && taps < 60; taps++)
        {
            Game.Wait(1);
            if (BigWinText.instance!._isBlockingFlow)
                Game.Click(683, 384);
        }
        See("NEW STAR!");
        Game.See("1 of 2 stars");
        Game.Wait(1);
        Game.Click("PLAY");
        Game.UntilFree();
        UntilAtRest();
        Game.Wait(5);

        Assert.Equal((1, Game.Record.numCoins), (Game.Record.numSpins, ShownCoins));
        Assert.False(MasteryStarsView.instance!._canBeShownFirstTime);
        Game.AssertNoErrors();
    }
}
