/*
 * Tests the pick game at three levels: the model alone with seeded chance, the prefab's decision
 * with a forced full game, and whole rounds clicked through in a running machine. SitDown starts
 * the game at the dunescope machine for those tests that need one. The played rounds compare the
 * amounts on the boxes with the prize paid, the credits displayed and the event on the server. The
 * last test follows the lobby's top bar through a minigame and an error dialog.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class PickGameTests : PlayedTest
{
    /// <summary>
    /// Searches the world on each read, so the waiting loops see the boxes as they are now and not
    /// those of an earlier round.
    /// </summary>
    private static List<PickBox> Boxes => World.Root.GetAllBelow<PickBox>();

    [Fact]
    public void A_round_never_begins_with_its_end_and_shows_every_box_once()
    {
        for (var seed = 0; seed < 200; seed++)
        {
            // Prizes 1, 2 and 5 at a unit of 10 fill three of the five boxes with 10, 20 and 50.
            // The two left over hold 0, which ends the round.
            var game = new ProgressivePickGameModel([1, 2, 5], boxes: 5, rounds: 1, unit: 10,
                new MersenneTwister(seed));
            List<double> seen = [];
            game.NextRound();
            while (!game.IsRoundOver)
                seen.Add(game.Pick());
            // The first 0 must be the last pick: it closes the round, but can't come first. What
            // was picked until then is the whole total.
            Assert.True(seen[0] > 0 && seen.IndexOf(0) == seen.Count - 1 && game.Total == seen.Sum()
                && game.Won == game.Total);
            // Opens what the player left closed, and must not hand out a prize again: all five
            // together give 0, 0, 10, 20, 50 in some order.
            while (seen.Count < 5)
                seen.Add(game.Reveal());
            Assert.Equal([0, 0, 10, 20, 50], seen.Order());
        }
    }

    [Fact]
    public void A_forced_full_game_gives_every_prize_once()
    {
        SitDown();
        // Any number but 0 asks for the full game.
        Model._symbolCollectionManagerModel.ForceWin(new ForcedWinOverride(ForcedWinType.Bonus) { _argInt = 1 },
            denyThisWinType: false, forceOverride: true, isDebug: true);
        var game = Machine._themeConfig!._genericMiniGamePrefab!.Get<ProgressivePickGame>()!;
        // Prizes are multiples of the bet, so at 100 the full game is worth their sum times 100.
        Model._lastBetAmount = 100;
        Assert.Equal(game._prizes.Sum() * 100, game.Decide(Model, plays: 1).Total);
        // The trigger is static and outlives this game. Were it not used up by the decision, later
        // games in the same process would be full ones too.
        Assert.False(ProgressivePickGameModel._fullGameTrigger);
    }

    [Fact]
    public void Each_play_is_a_round_and_the_stars_add_up_to_what_is_paid_under_its_fanfare()
    {
        SitDown();
        var ledger = new Ledger(Game);
        // Doubles the plays of a spin, so one that brings a single minigame has the two rounds
        // that the condition below asks for. Its own payout must be 0, which leaves the picks as
        // the sole source of the prize.
        Model.OnPostProcessSpinResults += (_, summary, _) => summary._minigamePlays *= 2;
        Game.Force(spin => spin._minigamePlays == 2 && spin._totalPayout == 0);
        Game.PressSpin();
        var shown = 0.0;
        var paid = 0.0;
        var picks = 0.0;
        Machine.OnEndMinigame += (_, prize) => paid = prize!._quantity;
        for (var round = 0; round < 2; round++)
        {
            Game.Until(() => Boxes.Count == 14 && Boxes.TrueForAll(box => !box.IsOpen));
            Game.Wait(0.5);
            // Faster than the veils open, and on past the end.
            Boxes.ForEach(box => Game.Click(box.Node));
            // Must be taken before the wait for all boxes to open: by then the unpicked ones are
            // open as well and would be counted as picks.
            var picked = Boxes.FindAll(box => box.IsOpen);
            picks += picked.Count;
            Game.Wait(0.5);
            Assert.Single(picked, box => box._end.Active);
            shown += picked.Sum(box =>
                double.Parse(box._amount.Text, System.Globalization.CultureInfo.InvariantCulture));
            Game.Until(() => Boxes.TrueForAll(box => box.IsOpen));
        }
        Game.Until(() => BigWinText.instance!._isBlockingFlow);
        Assert.Equal(shown, paid);
        Game.TapUntil(() => Game.IsMachineAtRest);
        ledger.Check("two rounds");
        Assert.Equal(shown, CreditBalance.instanceLastWin!._displayedCredits);
        // Events are sent in batches of their own time, so they are pushed out now and given a
        // second to arrive before the server is asked.
        TrackingEventManager.SendNow();
        Game.Wait(1);
        var report = Assert.Single(Game.EventsOnServer(), sent => sent.GetProperty("evt").GetString() == "feature_win");
        Assert.Equal((picks, 2), (report.GetProperty("val").GetDouble(), report.GetProperty("val2").GetDouble()));
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_top_bar_looks_asleep_for_as_long_as_it_takes_no_clicks()
    {
        SitDown();
        var buttons = PlayedGame.ButtonsInReach(LobbyTopBar.instance.Node);
        // The list is taken while the bar is awake and used from here on. Empty, it would let the
        // later checks pass without testing anything.
        Assert.NotEmpty(buttons);
        MachineFeature.BonusGame.Reach(Game);
        Assert.DoesNotContain(buttons, button => button.AcceptsInput || button.Interactable);
        // A dialog that opens and closes over the minigame must not wake the bar, though the
        // window handling becomes free again in between.
        Brain.instance.ShowDownloadingAndErrorDialog(
            DownloadingAndErrorDialog.DialogState.NoInternet, internalError: "");
        Game.Window<DownloadingAndErrorDialog>();
        DownloadingAndErrorDialog.Close(DownloadingAndErrorDialog.DialogState.NoInternet);
        Game.Until(() => UiManager.instance.IsFree);
        Assert.DoesNotContain(buttons, button => button.AcceptsInput || button.Interactable);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.All(buttons, button => Assert.True(button.AcceptsInput));
    }

    private void SitDown()
    {
        Game.StartAsRegular();
        Game.Enter("dunescope");
    }
}
