/*
 * Empties the player's balance inside a machine and checks which windows follow one another and
 * that play goes on afterwards. Each test starts a PlayedGame of its own, enters the same machine,
 * lowers the coins through the credits model and presses spin, which then brings windows instead
 * of a spin. Hiding one window makes way for the next, so the order of the Window calls is itself
 * part of what is tested.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class BonusInMachineTests
{
    private static string? Music => AudioPlayer.instance!._musicAudioSource?.Clip?.Name;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Out_of_coins_the_days_bonus_is_given_over_the_machine_which_plays_on_to_its_own_music(bool isChest)
    {
        using var game = new PlayedGame { HasBonuses = true, HasDailyBonus = true, HasDailyChest = isChest };
        game.Start();
        game.Enter("halvenrun");
        game.Wait(2);
        // IsType also fails on null, so the comparison at the end cannot pass merely because no
        // music played either time.
        var music = Assert.IsType<string>(Music);
        Brain.instance._credits!.AddCredits(-game.Record.numCoins, addToView: true);
        game.PressSpin();
        game.Window<IAPScreen>().Hide();
        game.Click(game.Window<PromptBonusChestWindow>().Node.GetAllBelow<Label>()
            .Single(label => label.Text == "COLLECT").Node);

        if (isChest)
            game.Window<DailyHourlyWindow>();
        else
            game.SpinDailyWheel();
        game.Type(Key.Escape);
        game.UntilFree();
        game.Wait(3);
        Assert.True(game.Record.numCoins > 0);
        // The record and the balance on screen are compared separately, as the coins can be in the
        // record before the display has caught up.
        Assert.Equal((game.Record.numCoins, music), (CreditBalance.instanceTotalCredits!._displayedCredits, Music));
        game.PlaySpin();
        game.AssertNoErrors();
    }

    [Fact]
    public void Out_of_coins_the_player_is_reminded_of_a_bonus_unless_the_piggy_bank_was_offered_already()
    {
        using var game = new PlayedGame { HasBonuses = true, HasDailyBonus = true };
        game.Start();
        game.Enter("halvenrun");
        Brain.instance._credits!.AddCredits(-game.Record.numCoins, addToView: true);
        // With this much in it the piggy bank is offered first, ahead of the store, and the
        // reminder of the bonus must then stay away.
        game.Record.piggyBankTotal = 2_500_000;
        game.PressSpin();
        game.Window<PiggyBankWindow>().Hide();
        game.Window<IAPScreen>().Hide();
        game.UntilFree();
        game.Wait(2);
        Assert.Null(UiManager.instance._currentFullScreenWindow);

        // Refused just now, the piggy bank is not offered again for an hour.
        game.PressSpin();
        game.Window<IAPScreen>().Hide();
        game.Window<PromptBonusChestWindow>();
        game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Out_of_coins_the_bonus_comes_before_an_offer_and_who_can_play_on_again_gets_none(bool isDaily)
    {
        using var game = new PlayedGame { HasBonuses = true };
        game.StartWithOffers("offer-second-wind");
        game.Enter("halvenrun");
        // The daily bonus is switched on only inside the machine, and the skipped day makes it due
        // there. Without it the timed bonus alone is left to be prompted.
        game.HasDailyBonus = isDaily;
        game.SkipTime(TimeSpan.FromDays(1));
        game.Force(ForcedWinType.NoWin);
        var coinsForOneSpin = game.Machine._model!.GetBetAmount(dropToLowestIfOutOfRange: false);
        // Leaves exactly one bet: with 20,000 coins and a bet of 500 it would add -19,500. The
        // forced loss then uses that up, so the next press finds too few coins.
        Brain.instance._credits!.AddCredits(coinsForOneSpin - game.Record.numCoins, addToView: true);
        game.PlaySpin();
        game.PressSpin();
        game.Window<IAPScreen>().Hide();
        game.Window<PromptBonusChestWindow>();
        // An offer would come within 5 seconds of the spin that left too few coins.
        game.Wait(6);
        game.Click("COLLECT");
        if (isDaily)
        {
            game.SpinDailyWheel();
            game.Type(Key.Escape);
        }
        game.UntilFree();
        game.Wait(10);
        Assert.True(game.Record.numCoins > 0);
        Assert.Null(UiManager.instance._currentFullScreenWindow);
        game.PlaySpin();
        game.AssertNoErrors();
    }
}
