/*
 * Works the machine's controls by simulated clicks, keys, drags and holds, then compares the
 * buttons, reels and coins with the model and the player's record. Tests that need a known result
 * call Deal before the spin, and those about missing coins first empty the balance. Where
 * something must not happen, the test waits for some seconds and then checks that the spin count
 * or the coins stand still.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class ControlsTests : MachineTest
{
    private UiManagerSlotMachine Controls => Machine._uiManagerSlotMachine!;
    private static double ShownBet => CreditBalance.instanceBetAmount!._displayedCredits;

    [Theory]
    [InlineData("button")]
    [InlineData("space")]
    [InlineData("pull")]
    public void A_spin_takes_one_bet_and_a_second_press_stops_it(string way)
    {
        Deal(0, 1);
        var coins = Game.Record.numCoins;
        if (way == "button") Game.PressSpin();
        else if (way == "space") Game.Type(Key.Space);
        else Game.Drag(new(683, 250), new(683, 450));
        Assert.True(Machine._isSpinning);
        Assert.Equal("ui/stop", Controls._spinButton!._button!.Picture!.Sprite!.Name);
        Assert.False(Controls._maxBet!._button!.Interactable);

        // The second press is the space key however the spin began. The limit of 0.7 seconds on
        // coming to rest is what shows that it stopped the reels.
        Game.Type(Key.Space);
        Game.Until(() => Game.IsMachineAtRest, 0.7);
        // Gives a press mistaken for a new spin time to show itself, since that would take a
        // second bet from the coins checked below.
        Game.Wait(2);

        BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, way);
        Assert.Equal("ui/spin", Controls._spinButton._button.Picture.Sprite!.Name);
        Assert.True(Controls._maxBet._button.Interactable);
        Assert.Equal(coins - Model._lastBetAmount, Game.Record.numCoins);
        Game.AssertNoErrors();
    }

    // A long pull within one frame turns the reel past a whole symbol before the spin is refused.
    [Theory]
    [InlineData("short", 30, 10)]
    [InlineData("without coins", 200, 1)]
    public void A_pull_that_starts_no_spin_leaves_the_reel_as_it_was(string pull, float length, int frames)
    {
        // Without coins even a pull of full length is refused, while the short one fails by its
        // length.
        if (pull == "without coins")
            Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        var reel = Reels._reels[2];
        // Index and visible symbols are kept together, because a reel can report the old index
        // while its cells show something else.
        var before = (reel.GetCurrentReelIndex(),
            string.Join(' ', reel._symbolsVisible.Select(cell => cell._SymbolValue)));
        // The short pull moves 3 units in each of ten frames, the other one all 200 in a single
        // frame.
        Game.Drag(new(683, 250), new(683, 250 + length), frames);
        Game.Wait(1);
        Assert.Equal((0, 0f, 0), (Game.Record.numSpins, reel.ReelPosition, Machine._spinLockout));
        Assert.Equal(before,
            (reel.GetCurrentReelIndex(), string.Join(' ', reel._symbolsVisible.Select(cell => cell._SymbolValue))));
    }

    [Fact]
    public void A_reel_can_be_set_by_hand_but_not_while_it_turns()
    {
        Machine.SetReelEditMode(true);
        var before = Reels._reels[2].GetCurrentReelIndex();
        // Little more than the height of one symbol.
        Game.Drag(new(683, 250), new(683, 430));
        Game.Wait(1);
        var set = Reels._reels[2].GetCurrentReelIndex();
        // One drag of 180 units takes the reel back by exactly one place.
        Assert.Equal(before - 1, set);
        // In this mode every spin ends where the reels were set.
        for (var spin = 0; spin < 2; spin++)
        {
            Game.PressSpin();
            Game.Wait(0.4);
            // The same drag that moved the resting reel now meets a turning one. The index has to
            // stay at set, and a second round would show any offset or lockout left by the first.
            Game.Drag(new(683, 250), new(683, 430));
            Game.Until(() => Game.IsMachineAtRest);
            BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, "after a press on the turning reel");
            Assert.Equal((set, 0), (Reels._reels[2].GetCurrentReelIndex(), Machine._spinLockout));
        }
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_held_button_spins_on_until_it_is_tapped_even_past_a_long_count_up()
    {
        Deal();
        // A hold of 1.2 seconds is long enough to switch to automatic spins, which the label
        // confirms.
        HoldSpinButton(seconds: 1.2);
        Assert.Equal("Push to Stop", Controls._autospinLabel!.text);
        // The last win now counts up for five seconds, and the third spin has to come within
        // twelve all the same.
        CreditBalance.instanceLastWin!.AddCredits(500, immediately: false, timeOverride: 5);
        Game.Until(() => Game.Record.numSpins == 3, 12);

        // During automatic spins a tap ends them and starts nothing, so the count is still 3 five
        // seconds later.
        Game.PressSpin();
        Game.Wait(5);
        Assert.Equal((3, "Hold for Auto Spin"), (Game.Record.numSpins, Controls._autospinLabel.text));
    }

    [Fact]
    public void A_held_stop_spins_on_even_where_frames_are_so_slow_that_the_reels_still_turn()
    {
        Deal();
        Game.PressSpin();
        Game.Press(1266, 670);
        // Eight steps of 0.2 seconds hold the button for 1.6 seconds of game time in very few
        // frames. The test steps the world itself to set that frame length.
        for (var frame = 0; frame < 8; frame++)
            World.Step(0.2f);
        Game.Release(1266, 670);
        Game.Until(() => Game.Record.numSpins == 3, 12);
    }

    [Fact]
    public void A_button_held_without_coins_does_not_spin_away_what_is_then_bought()
    {
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        // With an empty balance the hold opens the store and must not leave automatic spinning
        // switched on behind it.
        HoldSpinButton(seconds: 1.5);
        Brain.instance._credits.AddCredits(50000, addToView: true);
        Game.Window<IAPScreen>().Hide();
        // Three seconds with coins in hand and the store closed are enough for a remembered hold
        // to start a spin.
        Game.Wait(3);
        Assert.Equal((0, false), (Game.Record.numSpins, Machine._isAutoSpinning));
    }

    [Fact]
    public void The_bet_moves_through_its_table_and_is_kept_for_the_next_visit()
    {
        var bets = Model._betAmounts;
        // With n bets, n - 1 clicks lead from the highest to the lowest. The n + 1 clicks made
        // here therefore press at least twice on the lowest bet, which must hold and not wrap
        // round.
        for (var i = 0; i <= bets.Length; i++)
            Game.Click(Controls._betMinus!.Node);
        Assert.Equal(bets[0], ShownBet);
        Game.Click(Controls._betPlus!.Node);
        Assert.Equal(bets[1], ShownBet);

        Leave();
        Game.Enter("halvenrun");
        Assert.Equal(bets[1], ShownBet);

        // Older logs know only the bet's place in its table, which may have been a longer one.
        Leave();
        // Clearing the chosen amounts leaves only the index in betAmounts to restore the bet from.
        DataPersister.instance._log!.chosenBets.Clear();
        Game.Enter("halvenrun");
        Assert.Equal(bets[1], ShownBet);

        Leave();
        DataPersister.instance._log.chosenBets.Clear();
        // An index past the end of the table has to settle on the highest bet.
        DataPersister.instance._log.betAmounts["halvenrun"] = 99;
        Game.Enter("halvenrun");
        Assert.Equal(bets[^1], ShownBet);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("OK", 1)]
    [InlineData("CANCEL", 0)]
    public void Max_bet_asks_first(string answer, int spins)
    {
        Deal();
        var coins = Game.Record.numCoins;
        Game.Click(Controls._maxBet!.Node);
        Game.Wait(1);
        Game.See($"{Model._betAmounts[^1]:N0}");
        Game.Window<MessageBoxDialog>();
        Game.Click(answer);
        Game.Wait(5);
        // The number of spins multiplies the highest bet, so OK expects exactly one such bet gone
        // and CANCEL expects the coins untouched.
        Assert.Equal(coins - spins * Model._betAmounts[^1], Game.Record.numCoins);
    }

    [Fact]
    public void Without_the_coins_nothing_is_taken_and_a_quick_stop_does_not_end_the_watch_for_that()
    {
        Deal();
        // Leaves coins for two and a half of the lowest bets: two spins are paid, half a bet
        // remains and a third spin cannot be.
        Brain.instance._credits!.AddCredits(2.5 * Model._betAmounts[0] - Game.Record.numCoins, addToView: true);
        // A bet that the coins don't cover starts the watch; the spins then take the lowest.
        Machine.ChangeBetIndex(99, dropToLowestIfOutOfRange: false);
        Machine.ChangeBetIndex(-99, dropToLowestIfOutOfRange: false);
        for (var i = 0; i < 2; i++)
        {
            Game.PressSpin();
            // The second press stops the reels that the first one started, so each round is still
            // one spin and one bet.
            Game.PressSpin();
            Game.Until(() => Game.IsMachineAtRest);
        }
        Game.Until(() => Game.Log.Exists(line => line.Contains("OUT OF COINS")), 3);

        // Half a bet is left, so this press must neither raise the spin count above 2 nor take any
        // coins.
        Game.PressSpin();
        Assert.Equal((2, 0.5 * Model._betAmounts[0]), (Game.Record.numSpins, Game.Record.numCoins));
    }

    private void HoldSpinButton(double seconds)
    {
        Game.Press(1266, 670);
        Game.Wait(seconds);
        Game.Release(1266, 670);
    }
}
