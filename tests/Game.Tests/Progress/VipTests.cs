/*
 * Checks the VIP ladder: how points turn into levels, keys and open machines, and how the badge's
 * window shows the player's place. Points are given through Give, which goes to the model without
 * a purchase. The steps of the first test add up, so their order matters.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests.Progress;

public class VipTests : ProgressTest
{
    [Fact]
    public void Points_lead_up_the_ladder_and_each_level_gives_its_keys_once()
    {
        Game.Start();
        var keys = Game.Record.keyCount;
        // The levels, their points and their keys are those of content/server/tuning/vip-ladder.txt.
        (float Points, string Name, bool IsNew, int Keys, int Inside, int Span, bool OpensAll)[] steps =
        [
            (99.9f, "Reed", false, 0, 99, 100, false),
            (1, "Copper", true, 1, 0, 400, false),
            (-50, "Copper", false, 1, 0, 400, false),
            (float.NaN, "Copper", false, 1, 0, 400, false),
            (1500, "Gold", true, 4, 100, 3500, false),
            (3400, "Ember", true, 6, 0, 7000, true),
            (95_000, "Moon", true, 18, 20_000, 0, true),
        ];
        foreach (var step in steps)
        {
            // The sum runs 99.9, 100.9, then 1600.9 after the two refused gifts, 5000.9 and
            // 100,000.9. Gold begins at 1500, so 100 points lie inside it, and 3500 lead on to
            // Ember at 5000. Fractions are cut off, and the top level has a span of 0.
            var result = Give(step.Points);
            Assert.Equal(step,
                (step.Points, Vip.GetCurrentVipLevelName(), result._leveledUp, (int)(Game.Record.keyCount - keys),
                Vip.GetCurrentPointsForLevel(), Vip.GetPointsForNextLevel(), Vip._allThemesUnlocked));
        }

        // Level, keys and open machines must come back from what was saved, without the keys being
        // given again.
        Game.Quit();
        Game.Start();
        Assert.Equal((7, keys + 18, true), (Vip.GetCurrentLevel(), Game.Record.keyCount, Vip._allThemesUnlocked));
    }

    /// <summary>
    /// Ember begins at 5000, and 5000 - 3450 is 1550. At 80,000 the top level begins, with nothing
    /// left to reach.
    /// </summary>
    [Theory]
    [InlineData(3450, "1,550 more to reach EMBER.")]
    [InlineData(80_000, "TOP LEVEL")]
    public void The_badge_opens_the_ladder_at_the_players_place(int points, string words)
    {
        Game.Start();
        Give(points);
        Game.Click(VipManagerView.instance!.Node);
        Game.See(words, 3);
        Game.Wait(1);
        // The posts stand in the order of the levels, so the index of the marked one is the level
        // itself.
        Assert.Equal(Vip.GetCurrentLevel(), Array.FindIndex(VipMainWindow.instance!._posts, post => post._here.Active));

        Game.Type(Engine.Key.Escape);
        Game.UntilFree();
        Game.AssertNoErrors();
    }

    private static AddPointsResult Give(float points) =>
        Vip.AddPointsNoMult(points, TrackingEventSub2.gift, WallClock.UtcNow, setPurchaseDate: false);
}
