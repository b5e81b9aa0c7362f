/*
 * Leaves a machine, or quits the game, at awkward moments and checks that coins are neither lost
 * nor shown twice. The tests bring the machine to a certain point of a spin, depart and compare
 * the displayed coins with the record, which is the measure of what the player owns.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LeavingTests : MachineTest
{
    // The machine begins to show a win a quarter of a second after the stop.
    [Theory]
    [InlineData(0.1)]
    [InlineData(0.6)]
    public void A_win_that_is_left_behind_is_shown_once_and_keeps_nobody_waiting(double secondsAfterStop)
    {
        Game.Force(ForcedWinType.Win);
        Game.PressSpin();
        Game.Until(() => Machine._isHandlingEndOfSpin);
        Game.Wait(secondsAfterStop);
        SendToLobby();
        Assert.Equal(Game.Record.numCoins, ShownCoins);
        Assert.False(Machine.IsSpinningOrEndOfSpin);
    }

    [Fact]
    public void Coins_that_still_fly_when_the_next_spin_is_left_are_shown_once()
    {
        Deal();
        // The record gets the 500 at once, while the display gets them only from the flying coins.
        // Leaving has to settle that difference exactly once.
        Game.Record.numCoins += 500;
        SpewManager.instance!.SpewCoinsLoop(animationTime: 1, Machine._spewCoinsTransform, startPosMod: default,
            CreditBalance.instanceTotalCredits, customOffset: default, coinsToAddToView: 500);
        Game.PressSpin();
        SendToLobby();
        Assert.Equal(Game.Record.numCoins, ShownCoins);
        Assert.False(Machine.IsSpinningOrEndOfSpin);
    }

    [Fact]
    public void Free_spins_that_were_left_pay_by_their_own_bet_and_not_by_that_of_another_machine()
    {
        Deal(0, 1, 2);
        Game.PressSpin();
        var bet = Model._lastBetAmount;
        SendToLobby();

        Game.Enter("ostrelay");
        // The highest bet makes the two machines differ, and the assertion after the spin makes
        // sure of it.
        Machine.BetMax();
        Deal();
        Game.PlaySpin();
        Assert.NotEqual(bet, Model._lastBetAmount);
        Leave();

        Game.Enter("halvenrun");
        Game.Until(() => Machine._isSpinning);
        Assert.Equal((bet, bet), (Model._lastBetAmount, CreditBalance.instanceBetAmount!._displayedCredits));
    }

    [Fact]
    public void A_spin_that_waits_for_a_held_reel_has_brought_its_win_when_the_game_ends()
    {
        var coins = Game.Record.numCoins;
        Game.Force(ForcedWinType.BigWin);
        Game.Press(683, 300);
        Game.Type(Key.Space);
        // The machine counts as spinning although the held reel keeps the reels from turning, and
        // this is the state in which the game ends.
        Assert.Equal((true, false), (Machine._isSpinning, Reels._spinning));
        Game.Quit();
        Game.Start();
        Assert.True(Game.Record.numCoins > coins);
    }

    [Fact]
    public void A_reel_that_is_pulled_in_vain_stays_on_its_board()
    {
        Game.Force(ForcedWinType.Win);
        Game.PressSpin();
        Game.Until(() => Machine._isHandlingEndOfSpin);
        // The pull comes while the win is being handled, when it can start no spin.
        Game.Drag(new(683, 200), new(683, 400), frames: 2);
        BareReels.AssertShowsBoard(Model._symbolCollectionManagerModel, "after the pull");
    }

    private void SendToLobby()
    {
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        // Eight seconds let the transition finish and any late coins arrive, so a double booking
        // would show.
        Game.Wait(8);
    }
}
