/*
 * Calls single entry points of the open machine, its reels and its win animations, then reads the
 * model or the nodes to see what they left. The base constructor has entered Halvenrun before a
 * test body runs. Effects that take time are let through with Game.Wait or Game.Until before the
 * state is compared.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>What the machine offers to templates, mechanics and developers.</summary>
public sealed class MachineToolsTests : MachineTest
{
    private static ReelManagerView View => ReelManagerView.instance!;

    [Fact]
    public void A_small_bet_is_raised_to_below_a_tenth_of_the_balance_and_a_high_one_is_left()
    {
        // AddCredits takes a difference, so the present coins are subtracted to end at ten times
        // the fourth bet. That bet is then a tenth itself and not below it, which is why index 0
        // rises only to 2.
        var tenth = Model._betAmounts[3];
        CreditBalance.instanceTotalCredits!.AddCredits(10 * tenth - Game.Record.numCoins, immediately: true);
        foreach (var (before, after) in ((int, int)[])[(0, 2), (3, 3)])
        {
            // The method takes a step and not a target: to get from index 2 to 3 it is given 1.
            Machine.ChangeBetIndex(before - Model._currentBetAmountIndex, dropToLowestIfOutOfRange: false);
            Machine.AdjustCurrentBetIndex();
            Assert.Equal(after, Model._currentBetAmountIndex);
        }
    }

    [Fact]
    public void Reels_are_moved_from_their_home_which_may_become_where_they_stand()
    {
        var home = Machine._reelsHolder!.Position;
        var step = new Vector3(40, 0, 0);
        // An ordinary move counts from the home, so the second ends where the first did, at 40.
        // The third takes that place as its home and ends at 80.
        foreach (var (isNewHome, steps) in ((bool, int)[])[(false, 1), (false, 1), (true, 2)])
        {
            Machine.MoveReels(step, 0.1f, Ease.Linear, isNewHome);
            Game.Wait(0.2);
            Assert.Equal(home + steps * step, Machine._reelsHolder.Position);
        }
    }

    [Fact]
    public void A_cell_without_art_shows_a_stand_in_and_gives_it_back_when_it_moves_on()
    {
        var cell = (ReelSymbol2D)View._reels[0]._symbolsVisible[1];
        cell.ClearData();
        cell.SetSubstituteSymbol(Model._symbolCollectionManagerModel.GetRandomSubstituteSprite());
        Assert.Single(cell.Node.GetAllBelow<SymbolAnimation>());
        Deal();
        Game.PlaySpin();
        Assert.Single(cell.Node.GetAllBelow<SymbolAnimation>());
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("dunescope/wins/wild")]
    [InlineData("dunescope/wins/low-bar-1")]
    public void A_blinking_win_holds_still_when_it_is_paused_and_blinks_again_when_it_is_played(string template)
    {
        var win = Assets.Load<Template>(template)!.Spawn().Get<SymbolAnimation>()!;
        (Action, bool)[] steps = [(() => win.Play(null), true), (win.Pause, false), (() => win.Play(null), true)];
        foreach (var (step, blinks) in steps)
        {
            step();
            // One distinct look in 15 frames means a still picture, and more than one a blink.
            HashSet<(Sprite?, Color)> looks = [];
            for (var frame = 0; frame < 15; frame++)
            {
                Game.Wait();
                looks.Add((win._staticAnimationSR!.Sprite, win._staticAnimationSR.Color));
            }
            Assert.Equal(blinks, looks.Count > 1);
        }
    }

    [Fact]
    public void Stopping_the_show_leaves_a_machine_that_can_spin()
    {
        Game.Land(SymbolValue.Low7, SymbolValue.Low7, SymbolValue.Low7, SymbolValue.None, SymbolValue.None);
        Game.PressSpin();
        Game.Until(() => PaylineController.instance!.Node.Active);
        Machine.StopTest();
        Assert.False(PaylineController.instance!.Node.Active || Machine.IsSpinningOrEndOfSpin);
        Machine.ButtonSpinReels();
        Game.Until(() => Machine._isSpinning, 1);
        Game.TapUntil(() => Game.IsMachineAtRest);
        // The reels report their indexes as one text with commas, so the drawn positions are
        // joined likewise.
        Assert.Equal(string.Join(',', Model._symbolCollectionManagerModel._lastFinalBoardPositions),
            View.GetFinalReelIndexes());
        Game.AssertNoErrors();
    }
}
