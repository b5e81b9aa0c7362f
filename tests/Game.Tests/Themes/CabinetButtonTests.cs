/*
 * Tests the buttons of a slot machine's cabinet in a played game: which lamp pictures they show,
 * what a press does during the counting of a win, the badge of a sale and the choice of bet
 * sounds. Enter starts the game and walks into one machine; Looks then turns the pictures of four
 * buttons into one line of text, so that a whole state is compared at a time. Outcomes of spins
 * are forced, since the lamps depend on whether the machine is spinning, counting or at rest. The
 * test of bet sounds needs no machine, only the number of sounds and bets.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class CabinetButtonTests : PlayedTest
{
    private UiManagerSlotMachine Controls => Machine._uiManagerSlotMachine!;

    [Fact]
    public void The_lamps_tell_what_can_be_pressed()
    {
        Enter();
        Assert.Equal("spin-lit bet-down-lit bet-up-lit coins-lit", Looks());
        Game.Force(ForcedWinType.NoWin);
        Game.PressSpin();
        Game.Wait(0.3);
        // While the reels turn, the spin button shows the stop picture and the other three are
        // unlit.
        Assert.Equal("stop-lit bet-down-off bet-up-off coins-off", Looks());
        Game.TapUntil(() => Game.IsMachineAtRest);

        // Brings the bet to its top, where only the way up is closed; one press on minus must
        // light it again.
        Machine.BetMax();
        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Wait(0.2);
        Assert.Equal("spin-lit bet-down-lit bet-up-off coins-lit", Looks());
        Game.Click(Controls._betMinus!.Node);
        Game.Wait(0.2);
        Assert.Equal("spin-lit bet-down-lit bet-up-lit coins-lit", Looks());
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_button_ends_the_counting_of_a_win_and_the_store_blinks_when_coins_run_low()
    {
        Enter();
        // No star, whose coins would be counted next.
        Game.Record.highestWinForTheme[Machine._themeId!] = 1e15;
        // A win that is counted for a while, and has no banner.
        Game.Force(spin => spin._freeSpins == 0 && spin._minigamePlays == 0
            && spin._totalPayout / Model._lastBetAmount is > 4 and < 8);
        Game.PressSpin();
        // The press has to fall into the counting: the reels have ended their spin, but the number
        // is still climbing.
        Game.Until(() => CreditBalance.instanceLastWin!._uiIsUpdating && Machine._state != SlotMachine.State.Spinning);
        Game.Click(Controls._betMinus!.Node);
        Assert.False(SlotMachine.IsCountingUp());
        Game.TapUntil(() => Game.IsMachineAtRest);

        // Adds the difference to the present balance, so that exactly five bets remain whatever
        // the player had. The forced loss then takes it lower.
        Brain.instance._credits!.AddCredits(5 * Model.GetBetAmount(false) - Game.Record.numCoins, addToView: true);
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        // A blink is seen as unlit first and lit again within 0.6 seconds; one look could not tell
        // it from a button that is simply off.
        Game.Until(() => Looks().EndsWith("coins-off"), 2);
        Game.Until(() => Looks().EndsWith("coins-lit"), 0.6);
    }

    [Fact]
    public void A_sale_tells_its_share_and_its_time()
    {
        Enter();
        var sale = new PromoInfo
        {
            _id = "fair",
            _iapPackageData = [new()],
            _saleType = PromoInfo.SaleType.DiscountSale,
            _salePercent = 0.25,
            _endDateUTC = WallClock.UtcNow + new TimeSpan(26, 5, 1),
        };
        PromoManager.instance!._promos.Add(new Promo(sale));
        Controls._buyCreditsSaleVersion!.Node.Active = true;
        var badge = Controls._buyCreditsSaleVersion.Get<BuyCreditsSaleButton>()!;
        badge.SetSaleInfo(sale);
        // 26 hours, 5 minutes and 1 second show as 26:05: seconds are dropped and hours run on
        // past 24. Two seconds later 26:04:59 are left, shown as 26:04.
        Assert.Equal(("25%\nOFF", "SALE 26:05"), (badge._tagText.Text, badge._timerText.text));
        Game.Wait(2);
        Assert.Equal("SALE 26:04", badge._timerText.text);
        // A sale without an end date keeps its label but shows no time.
        sale._endDateUTC = default;
        Game.Wait(1);
        Assert.Equal("SALE", badge._timerText.text);
    }

    // Of too many sounds the lowest are left out; of too few, the last one stays the highest bet's own.
    [Theory]
    [InlineData(10, 3, false, false, 6)]
    [InlineData(10, 6, false, false, 9)]
    [InlineData(10, 7, true, true, 2)]
    [InlineData(4, 2, false, false, 2)]
    [InlineData(4, 5, false, false, 2)]
    [InlineData(4, 7, false, false, 3)]
    [InlineData(8, 0, false, true, 0)]
    public void A_bet_button_sounds_like_the_one_of_eight_bets_that_it_leads_to(
        int sounds, int bet, bool cycling, bool decreasing, int sound)
    {
        var button = new CustomBetButtonSounds
        {
            _clickSounds = new SoundClip[sounds],
            _cycling = cycling,
            _decreasing = decreasing,
        };
        // From bet 3 the button leads to bet 4; ten sounds for eight bets skip the lowest two,
        // giving 4 + 2 = 6. Cycling from the top bet 7 leads to 0, hence sound 2, even when
        // decreasing is set. With four sounds, bets below the top stop at 2, and only the top one
        // gets 3. Stepping down from bet 0 stays at 0.
        Assert.Equal(sound, button.SoundFor(bet, 8));
    }

    private void Enter()
    {
        Game.StartAsRegular();
        Game.Enter("luckylantern");
    }

    /// <summary>
    /// Reads the pictures that are drawn, in the order spin, bet down, bet up, coins, and cuts off
    /// their common folder.
    /// </summary>
    private string Looks() => string.Join(' ',
        new[] { Controls._spinButton, Controls._betMinus, Controls._betPlus, Controls._buyCredits }
        .Select(button => button!.Get<CustomSlotMachineButton>()!._targetGraphic!.Sprite!.Name["buttons/".Length..]));
}
