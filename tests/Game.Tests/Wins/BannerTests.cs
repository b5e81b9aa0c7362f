/*
 * Tests the big win banner: its tiers and the timing of its count, what taps do to it, how it
 * hides, and how one banner follows another. The constructor sits down at a machine and fixes the
 * last bet, so that amounts can be written as multiples of BET. Show then raises a banner directly
 * from a summary, without a spin, and the tests wait, tap and read the banner's fields.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class BannerTests : WinsTest
{
    private const double BET = 1000;

    private static BigWinTextSkin Label => Banner._customBigWin.Placed!;
    private static bool CatchesTaps => Banner._clickCaptureCanvas.Active;

    public BannerTests()
    {
        SitDown();
        // The tiers depend on the amount in bets, so the bet must be known before a banner is
        // shown.
        Model._lastBetAmount = BET;
    }

    /// <summary>
    /// Labels are the names in the order they appear, and Seconds runs from OnStart to
    /// OnStopScoreAnimation. A tier includes its upper bound: 25 bets is still "big", and one
    /// credit more brings "mega".
    /// </summary>
    [Fact]
    public void The_banner_climbs_through_its_tiers_and_ends_on_the_exact_amount()
    {
        (double Amount, string Labels, double Seconds)[] wins =
        [
            (10 * BET, "big", 3.4),
            (25 * BET, "big", 3.4),
            (25 * BET + 1, "big mega", 5.4),
            (50 * BET, "big mega", 5.4),
            (50 * BET + 1, "big mega epic", 7.9),
            // The first whole number that a float could not hold.
            (16_777_217, "big mega epic", 7.9),
            // The first step of the count leaps over the second tier.
            (987_654_321_987, "big epic", 7.9),
        ];
        foreach (var (amount, labels, seconds) in wins)
        {
            var seen = new List<string>();
            var start = 0.0;
            var end = 0.0;
            var last = 0.0;
            // Assigning, not adding, drops the handler of the round before, which would write to
            // that round's variables.
            Banner.OnStart = _ =>
            {
                start = Time.Now;
                // Starting the list here keeps out names from before the banner started, such as
                // the last label of the previous round.
                seen = [Label.Name];
            };
            Banner.OnStopScoreAnimation = () => end = Time.Now;
            Show(amount);
            Game.Until(() => start > 0);
            // The condition doubles as a check at each poll: the number may neither fall below the
            // last one seen nor pass the amount.
            Game.Until(() =>
            {
                Assert.InRange(Banner._currentTextAmount, last, amount);
                last = Banner._currentTextAmount;
                seen.Add(Label.Name);
                return end > 0;
            });
            // Distinct keeps the order of first sight, so "big epic" proves that "mega" was not
            // seen at any poll.
            Assert.Equal((labels, $"{amount:N0}"), (string.Join(' ', seen.Distinct()), Label._creditText!.Text));
            Assert.Equal(seconds, end - start, 0.05);
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void One_tap_ends_the_count_and_a_second_one_the_banner()
    {
        // 60 bets lie above the 50 where the last tier begins, so the cut count must jump to
        // "epic" and 60,000.
        Show(60 * BET);
        Game.Wait(0.8);
        Tap();
        Game.Wait(1.5);
        Assert.False(Banner._interrupted, "a tap while it grows counts for nothing");

        // This tap lands 2.3 seconds in, once the banner has grown. It ends the count only: the
        // banner still blocks 20 seconds later, until Space closes it.
        Tap();
        Game.Wait(20);
        Assert.Equal((true, true, "epic", "60,000"),
            (Banner._interrupted, Banner._isBlockingFlow, Label.Name, Label._creditText!.Text));

        Game.Type(Key.Space);
        Game.Until(() => !Banner._isBlockingFlow, 0.6);
        Assert.False(CatchesTaps);
    }

    [Fact]
    public void A_counted_banner_shows_the_reels_and_waits_for_one_tap_without_making_garbage()
    {
        Show(12 * BET);
        Game.Wait(30);
        Assert.True(Banner._isBlockingFlow);
        // On a screen 768 high this band lies close to one edge, which leaves the middle to the
        // reels.
        Assert.InRange(PlayedGame.PlaceOf(Label._creditText!.Node).Y, 650, 710);
        Tap();
        Game.Until(() => !Banner._isBlockingFlow, 1.1);

        // The 20 second count outlasts the 6 seconds of waiting and the 30 measured frames, which
        // last one second, so the balance is at work in each measured frame.
        CreditBalance.instanceTotalCredits!.AddCredits(5_000_000, immediately: false, timeOverride: 20);
        Show(5000 * BET);
        Game.Wait(6);
        var quietFrames = 0;
        for (var frame = 0; frame < 30; frame++)
        {
            // The counter only grows and covers this thread alone, so an equal reading after the
            // step means that the frame allocated nothing here.
            var before = GC.GetAllocatedBytesForCurrentThread();
            World.Step(1 / 30f);
            quietFrames += GC.GetAllocatedBytesForCurrentThread() == before ? 1 : 0;
        }
        // The balance, which still counts up, begins a coin's sound ten times a second.
        Assert.InRange(quietFrames, 10, 30);
    }

    [Fact]
    public void A_banner_that_is_hidden_at_any_moment_lets_go_of_the_screen()
    {
        // Five moments, each hidden both gradually and at once, make ten banners. The tap just
        // before may already have cut the count or started the farewell, and OnHide must still
        // come exactly once.
        foreach (var seconds in (double[])[0, 0.3, 0.9, 2.5, 5])
            foreach (var atOnce in (bool[])[false, true])
            {
                var hidden = 0;
                Banner.OnHide = () => hidden++;
                Show(12 * BET);
                Game.Wait(seconds);
                Tap();
                Banner.HideBigWinMessage(atOnce);
                // Checked before time moves on: the flow and the taps are released by the call
                // itself, not by the end of an animation.
                Assert.Equal((false, false), (Banner._isBlockingFlow, CatchesTaps));
                Game.Wait(3);
                Assert.Equal(1, hidden);
                Assert.Empty(Banner.Node.GetAllBelow<Renderer>());
            }
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_banner_inherits_neither_the_slide_nor_the_automatic_tap_of_the_one_before()
    {
        Model._IsFreeSpinningOrWonFreeSpins = true;
        Model._freeSpinCnt = 1;
        Model.SetFreeSpins(3);
        // The first is about to slide; the second has counted, and would be tapped while the total counts.
        foreach (var seconds in (double[])[1.6, 4])
        {
            Show(12 * BET);
            Game.Wait(seconds);
            // The summary starts while the earlier banner is still up, and returns how long to
            // wait until it can be checked. Its 30 bets fall in the second tier, hence "mega
            // total".
            var time = Banner.ShowFreeSpinsSummary(new SpinResultSummary(30 * BET), fromMinigame: false);
            Game.Wait(time);
            Assert.Equal(("mega total", false), (Label.Name, Banner._interrupted));
            // This is the centre of the 1366 by 768 screen; a slide left over from the first
            // banner would move the label away from it.
            Assert.Equal(new(683, 384), PlayedGame.PlaceOf(Label.Node));
            Assert.Equal((1, 1), (Label.Node.WorldScale.X, Banner._customBigWin._whole.Alpha));
            // The count began half a second late, and the automatic tap comes 2 seconds after it.
            Game.Wait(2.4);
            Assert.True(Banner._isBlockingFlow);
            Game.Until(() => !Banner._isBlockingFlow, 1.3);
        }
    }

    [Fact]
    public void A_text_takes_turns_with_its_second_one()
    {
        Banner.ShowCustomBanner(new("10 FREE SPINS") { _rotatorText = "TAP TO START" }, animationTime: 2.5f);
        Game.Wait(1);
        // The looks come at 1, 4 and 7 seconds. The first text must return at the third, which
        // tells a rotation from a single swap.
        foreach (var words in (string[])["10 FREE SPINS", "TAP TO START", "10 FREE SPINS"])
        {
            Assert.Equal(words, Label._messageBox!.text);
            Game.Wait(3);
        }
        Tap();
        Game.Until(() => !Banner._isBlockingFlow, 1.1);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Labels_that_are_not_the_three_tiers_go_by_their_ranges()
    {
        // A range includes its start and excludes its end, and one without an end is open: 5 finds
        // the first label, 10 finds none and 1e6 the second. IndexOf turns a missing label into
        // -1.
        var skin = new BigWinTextSkin { _labels = [new() { _begin = 5, _end = 10 }, new() { _begin = 20 }] };
        Assert.Equal([-1, 0, 0, -1, 1],
            ((double[])[4.99, 5, 9.99, 10, 1e6])
                .Select(bets => Array.IndexOf(skin._labels, skin.GetRangedLabel(bets))));
    }

    private static void Show(double amount) => Banner.ShowBigWinBigWinCustom(new SpinResultSummary(amount));

    private void Tap() => Game.Click(400, 300);
}
