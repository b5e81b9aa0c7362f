/*
 * Plays spins, and changes the record where that is quicker, to reach the rewards that follow
 * play. The constructor turns the bonuses on and starts the game, then each test sets goals, level
 * or experience, mostly before it enters the machine. Force settles the outcome of the coming
 * spin, so it is called before the spin is pressed. Spin plays one to its end, while PressSpin
 * with TapUntil or Until is used where a window or notice should come up after it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>What comes after a spin: winner bonus, mystery gift, level-up slider, the wish for a rating.</summary>
public sealed class MachineRewardTests : PlayedTest
{
    public MachineRewardTests()
    {
        Game.HasBonuses = true;
        Game.Start();
    }

    [Fact]
    public void The_meter_follows_a_round_to_its_reward_and_goes_after_the_last()
    {
        // coins to pass, reward, spins
        TuningDataManager._data!._winnerBonusData = "12,500,2";
        // The goals are set before entering, because the meter shows the first one at once.
        Game.Enter("halvenrun");
        var meter = WinnerBonusView.instance!;
        Assert.Equal(("2/2 SPINS", "GOAL 12"), (meter._spinsText.Text, meter._goalText.Text));
        Spin(ForcedWinType.NoWin);
        Assert.Equal("1/2 SPINS", meter._spinsText.Text);
        Spin(ForcedWinType.NoWin);
        // Two spins without a win end the round: the count starts over at 2/2 and the notice names
        // all 12 coins as missing.
        Assert.Equal(("2/2 SPINS", true, "12"),
            (meter._spinsText.Text, meter._missed.Node.Active, meter._missed._label.Text));

        Spin(ForcedWinType.Win);
        Game.Wait(1);
        // The win passes the goal with one spin of the round left, so the box and the full bar
        // show before anything is paid.
        Assert.Equal((true, "1", 1f),
            (meter._goalMetBox.Active, meter._goalMetBoxlevelText.Text, meter._progressBar._percent));
        Game.Wait(15.5);
        Assert.False(meter._goalMetBox.Active);
        // The last goal is met, and nothing may promise another.
        Game.Click(meter.Node);
        Assert.Equal(("BONUS 1", true, false),
            (meter._levelText.Text, meter._goalMetBox.Active, meter._infoBox.Active));

        // This is the second and last spin of the round, and it brings the reward screen.
        Game.Force(ForcedWinType.NoWin);
        Game.PressSpin();
        Game.TapUntil(() => UiManager.instance._currentFullScreenWindow is WinnerBonusRewardScreen, 30);
        Assert.Equal("1", Game.Window<WinnerBonusRewardScreen>()._newLevelText!.text);
        var coins = Game.Record.numCoins;
        Game.Click("COLLECT");
        Game.Until(() => Game.IsMachineAtRest);
        // With its only goal paid, the meter has nothing left to show and is gone.
        Assert.Equal((coins + 500, coins + 500, false), (Game.Record.numCoins, ShownCoins, meter.Exists()));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_round_that_was_paid_speaks_of_no_missing_coins()
    {
        TuningDataManager._data!._winnerBonusData = "1,500,1\n900000,700,2";
        Game.Enter("halvenrun");
        Spin(ForcedWinType.Win);
        // The second goal has lengthened the round to its own two spins.
        Game.Force(ForcedWinType.NoWin);
        Game.PressSpin();
        Game.TapUntil(() => UiManager.instance._currentFullScreenWindow is WinnerBonusRewardScreen, 30);
        Game.Click("COLLECT");
        Game.UntilFree();
        // The second goal of 900,000 was missed, but the round had the first goal's reward to pay,
        // so no notice of missing coins may appear.
        Assert.Equal(("BONUS 2", "2/2 SPINS", false),
            (WinnerBonusView.instance!._levelText.Text, WinnerBonusView.instance._spinsText.Text,
                WinnerBonusView.instance._missed.Node.Active));
    }

    [Fact]
    public void Tuning_that_arrives_during_the_last_spin_does_not_end_the_round_before_its_win()
    {
        Game.Enter("halvenrun");
        // One spin and any win are left to the first goal; with the second the round goes on to 80 spins.
        Game.Record.winnerBonusSpins = 59;
        Game.Record.winnerBonusCoinsWon = 15_000;
        Game.Force(ForcedWinType.Win);
        Game.PressSpin();
        // Asked for right after the press, so that the new tuning arrives while the reels still
        // turn.
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: true);
        Game.TapUntil(() => Game.IsMachineAtRest && Game.Record.winnerBonusSpins != 59, 60);
        // Level 2 shows that the win was counted for the first goal, and 59 + 1 = 60 spins that
        // the round went on instead of starting over.
        Assert.Equal((2, 60), (Game.Record.winnerBonusLevel, Game.Record.winnerBonusSpins));
    }

    [Fact]
    public void A_mystery_gift_that_closes_by_itself_is_paid_and_the_notice_slides_at_the_editions_height()
    {
        GameSettings.instance._asset._mysteryGiftSliderYPos = new(300);
        var coins = Game.Record.numCoins;
        // Level 5 with the last gift at level 4 makes a gift due.
        Game.Record.xpLevel = 5;
        Game.Record.lastMysteryGiftLevel = 4;
        MysteryGiftWindow.TryShowForCollecting();
        Game.Window<MysteryGiftWindow>().HideAfterDelay();
        Game.UntilFree();
        // Nobody pressed COLLECT, yet the 15,000 must be paid.
        Assert.Equal(coins + 15_000, Game.Record.numCoins);

        MysteryGiftNotifManager.Show();
        Game.Wait(2);
        Assert.Equal(300, World.Root.GetBelow<MysteryGiftNotification>()!._rootPanel.Position.Y, 1f);
    }

    [Fact]
    public void A_level_on_the_slider_brings_its_mystery_gift_and_then_the_notice_of_the_next()
    {
        var footprint = GameSettings.instance._footprint!;
        footprint.levelUp = "level-up-slider";
        footprint.levelUpSlider = "level-up-slider";
        footprint.newGameUnlockedScreen = "";
        Game.Record.xpLevel = 4;
        Game.Enter("halvenrun");
        // Experience is filled up to the next level's amount, so even a spin without a win lifts
        // level 4 to 5.
        Game.Record.xpAmount = Brain.instance._xp!._nextExpAmount;
        Game.Force(ForcedWinType.NoWin);
        Game.PressSpin();
        Game.Until(() => World.Root.GetBelow<LevelUpSlider>()?._levelText.Text == "5");

        Game.See("LEVEL 5. Mystery Gift Awarded!");
        // Read after the spin and the level-up, so that only the mystery gift can change the sum.
        var coins = Game.Record.numCoins;
        Game.Type(Key.Escape);
        // Level 5 has had its gift, and the notice names 10 as the next.
        Game.Until(() => World.Root.GetBelow<MysteryGiftNotification>()?._lvlText.Text == "10", 5);
        Game.Until(() => Game.IsMachineAtRest);
        Assert.Equal((coins + 15_000, coins + 15_000), (Game.Record.numCoins, ShownCoins));
        Game.GoBack();
        Assert.Equal("10", LobbyTopBar.instance.Node.GetBelow<MysteryGiftButton>()!._lvlText.Text);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_big_win_asks_for_a_rating_once_more_after_a_week_and_then_no_more()
    {
        // Ratings are wanted from level 15 on, and no mystery gift is due.
        Game.Record.xpLevel = 37;
        Game.Record.lastMysteryGiftLevel = 37;
        Game.Enter("halvenrun");
        Game.Force(ForcedWinType.BigWinOver25);
        Game.PressSpin();
        Game.TapUntil(() => ReviewScreen.instance.Exists(), 60);
        Game.Click("LATER");
        Game.Until(() => Game.IsMachineAtRest);
        // The two calls add up: no rating is due after 6.9 days, but one is after 7.1.
        Assert.Equal([false, true], [IsDueAfter(6.9), IsDueAfter(0.2)]);

        UiManager.instance.ShowReviewScreen(popUpReview: true, delay: 0);
        Game.Click("LATER");
        Game.UntilFree();
        // The second asking was the last to come by itself, though the lobby still has its button.
        Assert.Equal((false, true), (IsDueAfter(30), ReviewButtonLobby.ShouldShowButton()));
    }

    [Theory]
    [InlineData(5, "RATE", "/store")]
    [InlineData(4, "WRITE TO US", "mailto:")]
    public void Five_stars_lead_to_the_store_and_fewer_to_a_letter(int stars, string button, string address)
    {
        // The least that the offer to rate asks for: level 15 and a second visit. No mystery gift is due.
        Game.Record.xpLevel = 15;
        Game.Record.lastMysteryGiftLevel = 15;
        Game.Record.numSessions = 2;
        Game.Wait(2);
        // the bar's offer to rate
        Game.Click(980, 730);
        // The images count from 0, so five stars mean index 4.
        Game.Click(Game.Window<ReviewScreen>()._starImages[stars - 1].Node);
        Game.Wait(0.3);
        Game.Click("SEND");
        Game.Wait(0.7);
        Game.Click(button);
        Game.Wait(1);
        // Single also makes sure that only one address was opened.
        Assert.Contains(address, Assert.Single(((QuietDevice)Device.Current).Opened));
        Assert.Equal((stars, false, false),
            (Game.Record.lastReviewScore, ReviewScreen.instance.Exists(), ReviewButtonLobby.ShouldShowButton()));
    }

    [Fact]
    public void Out_of_coins_the_store_leaves_a_reminder_of_the_bonus_that_leads_to_the_lobby()
    {
        Game.Enter("halvenrun");
        // After an hour the timed bonus is ready, which gives the reminder something to point to.
        Game.PassTime(TimeSpan.FromHours(1));
        // Taking away the whole balance leaves nothing to bet, so the press opens the store
        // instead of spinning.
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        Game.PressSpin();
        Game.Window<IAPScreen>().Hide();
        Game.Click("LOBBY");
        Game.Until(() => Game.IsInLobby, 5);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Near_the_end_of_a_round_the_meter_explains_itself_once()
    {
        TuningDataManager._data!._winnerBonusData = "1000000,500,20";
        Game.Enter("halvenrun");
        var box = WinnerBonusView.instance!._infoBox;
        List<bool> shown = [];
        // The box stays for 15 seconds. The 18th spin is near the end, too, but brings no second one.
        foreach (var (spins, seconds) in new[] { (16, 1), (17, 1), (18, 20) })
        {
            // The count is written straight into the record, and the meter has to notice it by
            // itself. With 20 spins in the round, 16 leaves four and no box, while 17 leaves three
            // and opens it. The 20 seconds at 18 outlast the first box, so a second one would be
            // seen.
            Game.Record.winnerBonusSpins = spins;
            Game.Wait(seconds);
            shown.Add(box.Active);
        }
        Assert.Equal([false, true, false], shown);
    }

    /// <summary>
    /// Moves the clock on and does not set it back, so later calls start from the new time.
    /// </summary>
    private bool IsDueAfter(double days)
    {
        Game.SkipTime(TimeSpan.FromDays(days));
        return ReviewScreen.ShouldShowPopUpReviewScreen();
    }

    private void Spin(ForcedWinType outcome)
    {
        Game.Force(outcome);
        Game.PlaySpin();
    }
}
