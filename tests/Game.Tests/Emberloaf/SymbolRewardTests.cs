/*
 * Plays the free spins of emberloaf, in which a slice won on a wheel sets what each golden loaf
 * pays. Each test enters the machine, and most use a feature's Reach to get to the wheel or the
 * spins after it. They then compare the rule's state, the spin summary and the plate with the
 * slice. The tests cover payment, leaving and returning, keys, forced closing and the pause before
 * free spins.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SymbolRewardTests : PlayedTest
{
    private CustomFreeSpinSymbolReward Rule => Model.GetCustomMechanics<CustomFreeSpinSymbolReward>()!;

    /// <summary>
    /// Hidden ones are included, because the plate is inactive outside the free spins; Single fails
    /// if there is more than one.
    /// </summary>
    private static BonusArea Plate => World.Root.GetAllBelow<BonusArea>(includeHidden: true).Single();

    [Theory]
    [InlineData(1)]
    [InlineData(1.5)]
    public void Every_loaf_pays_the_slice_under_the_spoon_and_is_counted_on_the_plate(double raise)
    {
        Game.StartAsRegular();
        Game.Enter("emberloaf");
        Model._coinBuff = () => raise;
        EmberloafFeatures.Slice.Reach(Game);
        var wheel = World.Root.GetBelow<BonusWheel>()!;
        // The value is read from the wheel itself, so the payments below are held against what the
        // player saw.
        var slice = wheel.Slices[wheel.SliceAtPointer].Value;
        var loaves = 0;
        var plate = Plate;
        // Runs for each spin result from here on, so the payout is checked spin by spin while the
        // loaves add up for the plate.
        Machine.OnAfterSpinResultCalculation += (wins, summary) =>
        {
            var onReels = ReelManagerView.instance!._reels
                .Sum(reel => reel._symbolsVisible.Count(cell => cell._SymbolValue == SymbolValue.Mid1));
            loaves += onReels;
            Assert.Equal(slice * onReels, summary._bigWinIgnoredPayout);
            if (onReels > 0)
                Assert.Equal("Every GOLDEN LOAF pays your slice!", Machine._uiManagerSlotMachine!._youWonX!.text);
            // The raise applies to ordinary wins but not to loaves. With a slice of 1000, two
            // loaves, wins of 3 times a bet of 100 and a raise of 1.5, the total is 2000 + 450 =
            // 2450.
            Assert.Equal(slice * onReels + wins.Sum(win => win._payOut) * Model._lastBetAmount * raise,
                summary._totalPayout, 0.01);
        };

        Game.TapUntil(() => Machine._state == SlotMachine.State.FreeSpinsSummary);
        // Without a single loaf the checks in the handler would hold trivially.
        Assert.True(loaves > 0);
        Assert.Equal(($"{slice:N0}", $"{loaves}", $"{slice * loaves:N0}"),
            (plate._bonusCredits.Text, plate._bonusMultiplier.Text, plate._bonusTotal.Text));
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.False(plate.Node.Active || BonusArea.IsShown);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Free_spins_that_are_left_keep_their_slice(bool pieWasSpun)
    {
        Game.StartAsRegular();
        Game.Enter("emberloaf");
        // With only one prize the draw is certain, so the slice is known beforehand: 7.5 times the
        // bet.
        Rule._prizes = [7.5];
        var slice = 7.5 * Model.GetBetAmount(dropToLowestIfOutOfRange: false);
        // The player leaves either with the slice already won or while the pie still waits to be
        // spun.
        var feature = pieWasSpun ? EmberloafFeatures.Loaves : MachineFeature.FreeSpinsStart;
        feature.Reach(Game);
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        Game.TapUntil(() => Game.IsInLobby);
        Game.Wait(2);
        Game.Enter("emberloaf");
        // A slice that was won before must not be drawn again.
        if (pieWasSpun)
            Rule._prizes = [1];
        else
            Rule._prizes = [7.5];

        // Waits for a spin that shows loaves, as others pay nothing from the slice.
        Game.TapUntil(() => Rule._symbolsThisSpin > 0);
        Assert.Equal(slice * Rule._symbolsThisSpin, Model._currentSpinResultSummary!._bigWinIgnoredPayout);
        Assert.True(Plate.Node.Active);
        Assert.Equal($"{slice:N0}", Plate._bonusCredits.Text);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Space)]
    public void A_key_spins_the_pie_and_sends_it_away_only_when_it_has_stopped(Key key)
    {
        Game.StartAsRegular();
        Game.Enter("emberloaf");
        MachineFeature.FreeSpinsStart.Reach(Game);
        Game.Wait(3);
        var pie = (BrisbowWheelSelection)UiManager.instance._currentFullScreenWindow!;
        // Too early: it has yet to be spun.
        pie.Close();
        Game.Type(key);
        Game.Wait(1);
        Assert.True(pie.Shown());
        // The wheel is turning, so the key has spun it, and the early Close has not taken the pie
        // away.
        Assert.False(pie._wheel.CanSpin);

        // By now the wheel has stopped, so the same key closes the pie, and the free spins are
        // granted.
        Game.Wait(6);
        Game.Type(key);
        Game.Until(() => Machine._totalFreeSpins > 0);
        Game.AssertNoErrors();
    }

    [Fact]
    public void The_pause_before_free_spins_is_the_same_after_another_machine()
    {
        Game.StartAsRegular();
        Game.Enter("emberloaf");
        var pause = Machine._freeSpinsDelay;
        Game.GoBack();
        Game.Enter("halvenrun");
        // A full spin on another machine must leave nothing behind that changes the pause.
        Game.PlaySpin();
        Game.GoBack();
        Game.Enter("emberloaf");
        Assert.Equal(pause, Machine._freeSpinsDelay);
    }

    [Fact]
    public void A_pie_that_is_closed_with_all_windows_keeps_its_slice_and_frees_the_machine()
    {
        Game.StartAsRegular();
        Game.Enter("emberloaf");
        MachineFeature.FreeSpinsStart.Reach(Game);
        Game.Wait(3);
        // The pie has not been spun by any key, so closing it has to settle the slice as well.
        FullScreenWindow.HideAllWindows();
        Game.Until(() => Machine._totalFreeSpins > 0, 10);
        // DrawnSlice is an index into the prizes, and CoinsOf turns the prize found there into the
        // coins that each loaf pays.
        Assert.Equal(Rule.CoinsOf(Rule._prizes[Rule.DrawnSlice]), Rule._coinRewardForSymbol);
        Assert.Null(UiManager.instance._currentFullScreenWindow);
        Game.AssertNoErrors();
    }
}
