/*
 * Follows free spins from the spin that wins them to the summary, and checks their count, their
 * payout and what the controls show on the way. Deal(0, 1, 2) sets up the winning result, and a
 * later plain Deal() keeps further free spins from being won. _totalFreeSpins counts the spins
 * begun so far, so the tests use it to wait for a certain moment. Other tests interrupt the run
 * with windows or by leaving, and expect it to resume where it stopped.
 */
namespace Quillmarsh.Game.Tests;

public class FreeSpinFlowTests : MachineTest
{
    [Fact]
    public void Free_spins_play_themselves_at_no_cost_and_more_can_be_won()
    {
        // Experience of minus a billion puts the next level out of reach, so no prize can upset
        // the coin sums.
        PutOffLevel();
        var coins = Game.Record.numCoins;
        var starts = 0;
        var retriggers = 0;
        Machine.OnStartFreeSpins += _ => starts++;
        Machine.OnRetriggerFreeSpins += _ => retriggers++;
        Deal(0, 1, 2);
        Game.PressSpin();
        // The first free spin still runs on the winning deal and brings eight more, which makes
        // the 8 + 8 = 16 expected at the end.
        Game.TapUntil(() => Machine._totalFreeSpins == 1);
        // The running spin is counted until it pays.
        Assert.Equal("8", Machine._uiManagerSlotMachine!._freeSpinAmountText!.text);
        // The choice of a sequence asks before the machine has published this spin's result.
        var wonMore = new ReelSpinConditionBlock
        {
            _conditions = [new() { _freeSpinLogic = ReelSpinFreeSpinEnum.WonMoreFreeSpins }],
        };
        Assert.True(Reels.AreConditionsMet([wonMore], sequence: null, reelId: -1));
        Deal();
        // Without a sequence for free spins, the plain one has to do.
        Reels._reelSpinList!._freeSpinSequence = null;
        Game.TapUntil(() => Machine._doneFreeSpinning);
        Assert.Equal((1, 1, 16), (starts, retriggers, Machine._totalFreeSpins));
        // One bet was paid for the whole run, and the payout of the free spins is added once.
        Assert.Equal(coins - Model._lastBetAmount + Model._freeSpinPayout, Game.Record.numCoins);

        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.Equal(Model._freeSpinPayout, CreditBalance.instanceLastWin!._displayedCredits);
        Assert.Equal(Game.Record.numCoins, ShownCoins);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("paytable")]
    [InlineData("store")]
    [InlineData("question")]
    [InlineData("a window that never comes")]
    public void Free_spins_wait_for_a_window_and_go_on_by_themselves_whenever_it_was_opened(string window)
    {
        var frame = UiManager.instance;
        // It has taken the screen, which the test gives back at last.
        var neverComes = window == "a window that never comes";
        Deal(0, 1, 2);
        Game.PressSpin();
        Deal();
        Game.TapUntil(() => Machine._totalFreeSpins == 1);
        // The loop makes 15 passes, from 0 to 0.98 seconds, and each needs at least one more free
        // spin, so the eight that were won would run out.
        Model._numFreeSpins = 30;
        // From the reels' stop, through the pause, into the next spin.
        for (var moment = 0.0; moment < 1; moment += 0.07)
        {
            Game.Until(() => !Machine._isSpinning);
            Game.Wait(moment);
            if (window == "paytable") Machine.ShowPaytable();
            else if (window == "store") frame.ShowIAPScreenInternal();
            else if (window == "question") frame.QuitButtonPressed();
            else Assert.True(frame.TryShowingFullscreenWindow());
            // The window that never comes cannot be waited for, so that case goes straight on.
            Game.Until(() => neverComes || frame._currentFullScreenWindow != null);
            var played = Machine._totalFreeSpins;
            // Four seconds are ample for another free spin, so an unchanged count shows that the
            // run is really held.
            Game.Wait(4);
            Assert.Equal(played, Machine._totalFreeSpins);

            // Closing the window frees the screen. Where none ever opened, the claim made by
            // TryShowingFullscreenWindow has to be withdrawn by hand.
            if (frame._currentFullScreenWindow is { } open) open.Hide();
            else frame.SetInStateTransition(false);
            Game.Until(() => Machine._totalFreeSpins > played, 3);
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_end_of_automatic_free_spins_gives_nothing_away_and_leaves_nothing_stale()
    {
        var controls = Machine._uiManagerSlotMachine!;
        var banner = BigWinText.instance!;
        Deal(0, 1, 2);
        Machine.SetAutoSpin(true);
        Game.Wait(0.5);
        // The winning spin has already started with its result, so this deal only affects the free
        // spins.
        Deal();
        Game.TapUntil(() => Machine._totalFreeSpins == 2);
        Machine.SetAutoSpin(false);
        Game.Wait();
        // Automatic spinning is off, but free spins also run without a touch and must keep the
        // screen awake.
        Assert.True(Engine.Device.Current.KeepsAwake);
        // Payout and record grow by the same 5000, which keeps the books balanced and makes the
        // count up long enough to watch.
        Model._freeSpinPayout += 5000;
        Game.Record.numCoins += 5000;
        Game.TapUntil(() => Machine._state == SlotMachine.State.FreeSpinsSummary);

        var before = Game.Record.numCoins - Model._freeSpinPayout;
        while (banner._isComing || banner._currentTextAmount < Model._freeSpinPayout)
        {
            // The balance may not run ahead of the banner. If the banner stands at 1300, at most
            // 1301 coins may have been added, the extra one allowing for rounding.
            var toldByBanner = banner._isComing ? 0 : banner._currentTextAmount + 1;
            Assert.InRange(ShownCoins - before, 0, toldByBanner);
            Game.Wait();
        }
        Game.Wait(0.1);
        // The condition doubles as a watch: its assertions run each time TapUntil evaluates it, so
        // a wrong text or amount is caught even if it shows only briefly.
        Game.TapUntil(() =>
        {
            var showsFreeSpins = controls._freeSpinAreas.FirstOrDefault()?.Alpha > 0;
            Assert.False(showsFreeSpins && controls._spinButtonText?.text == "SPIN!",
                "the button flashes words of a paid spin");
            if (showsFreeSpins)
                Assert.Equal(Model._freeSpinPayout, CreditBalance.instanceFreeSpin!._displayedCredits);
            return Game.IsMachineAtRest;
        });
        Assert.Equal(("Hold for Auto Spin", false), (controls._autospinLabel!.text, Engine.Device.Current.KeepsAwake));

        Machine.SetAutoSpin(true);
        // Resetting the text while automatic spinning is on must not make its wording outlast the
        // switch back.
        controls.ResetSpinButtonText();
        Machine.SetAutoSpin(false);
        Assert.Equal("Hold for Auto Spin", controls._spinButtonSubText!.text);
    }

    [Fact]
    public void Free_spins_that_were_left_in_mid_spin_wait_in_their_machine_and_disturb_no_other()
    {
        PutOffLevel();
        Deal(0, 1, 2);
        Game.PressSpin();
        Deal();
        Game.TapUntil(() => Machine._totalFreeSpins == 2);
        // Half a second later the second free spin is under way, so the player leaves in the
        // middle of it.
        Game.Wait(0.5);
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        Game.Wait(2);
        var coins = Game.Record.numCoins;
        Assert.Equal(coins, ShownCoins);

        Game.Enter("ostrelay");
        Game.Wait(3);
        Assert.True(Game.IsMachineAtRest);
        // Free spins still owed to the first machine must not set this one's reels turning.
        Assert.False(Reels._spinning);
        Assert.All(Reels._reels, reel => Assert.Equal(0, reel.ReelPosition));
        Leave();

        Game.Enter("halvenrun");
        Game.TapUntil(() => Machine._doneFreeSpinning);
        // Two of the eight were played before.
        Assert.Equal((6, coins), (Machine._totalFreeSpins, Game.Record.numCoins));
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_press_that_was_kept_does_not_spin_on_the_next_visit()
    {
        // Imitates a press that was remembered for later but not yet acted upon.
        Machine._triedToSpin = true;
        Leave();
        Game.Enter("halvenrun");
        Game.Wait(2);
        Assert.Equal(0, Game.Record.numSpins);
    }

    // Its prizes would be in the record as soon as the last free spin is over.
    private void PutOffLevel() => Game.Record.xpAmount = -1e9;
}
