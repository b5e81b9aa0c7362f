namespace Quillmarsh.Game.Tests;

public sealed class OneThingAtATimeTests : PlayedTest
{
    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void An_epic_win_is_seen_before_its_windows_which_come_in_turn_and_the_notices_after_them(
        GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.HasBonuses = true;
        Game.StartWithOffers("offer-winners-deal");
        // High enough to be asked for a rating, and with no mystery gift to come.
        Game.Record.xpLevel = 37;
        Game.Record.lastMysteryGiftLevel = 37;
        // Too far from the next level to reach it.
        Game.Record.xpAmount = -1e9;
        // The win passes the first goal, which is at 15,000.
        Game.Record.winnerBonusCoinsWon = 14_000;
        Game.Enter("halvenrun");
        List<string> told = [];
        var star = MasteryStarsView.instance!._slider!.Node;
        var goal = WinnerBonusView.instance!._goalMetBox;
        var bannerGone = double.NaN;
        BigWinText.instance!.OnHide += () => bannerGone = Engine.Time.Now;
        FullScreenWindow._onOtherWindowOpening += window =>
        {
            told.Add(window.GetType().Name);
            Assert.InRange(Engine.Time.Now - bannerGone, 2, 60);
        };
        Game.Force(ForcedWinType.BigWinOver50);
        Game.PressSpin();
        Game.TapUntil(() =>
        {
            Assert.False(UiManager.instance._currentFullScreenWindow != null && (star.Active || goal.Active),
                "a notice lies in the dark below a window");
            return star.Active && goal.Active;
        }, 60);
        Assert.Equal([nameof(ReviewScreen), nameof(FullScreenPromo)], told);
        Game.AssertNoErrors();
    }
}
