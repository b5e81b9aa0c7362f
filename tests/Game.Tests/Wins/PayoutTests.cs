/*
 * Tests the way of a win from the reels to the balance: the flying coins, the plate with the
 * amount, the banner, free spins, auto spin and the win's tune. A test forces the kind of the next
 * result, waits or taps through the machine's states, and compares what is shown with the coins in
 * the record. The record may run ahead of the display while a win is presented, so the balance is
 * compared once the machine has come to rest or the coins have had time to land.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PayoutTests : WinsTest
{
    [Fact]
    public void The_plate_of_a_win_goes_under_a_window_that_opens()
    {
        SitDown("halvenrun");
        Spin(ForcedWinType.Win);
        Game.Until(() => SpewManager.instance!._coinsLoopRunning);
        var sheet = World.Root.GetBelow<WinAmountPopup>()!.Node.Get<SortGroup>()!;
        // Checked before the window opens as well, so that the last line proves a change of layer.
        Assert.Equal("Popup", sheet.SortingLayer);

        Game.Click(LobbyTopBar.instance!._optionsButton!);
        Game.Wait(0.3);

        Assert.Equal("Default", sheet.SortingLayer);
    }

    [Theory]
    [InlineData("halvenrun")]
    [InlineData("ostrelay")]
    public void The_balance_shows_the_record_after_every_kind_of_win(string theme)
    {
        SitDown(theme);
        var banners = new List<BigWinText.CustomBigWin.Message>();

        var small = Spin(ForcedWinType.Win);
        Banner.OnStart += banners.Add;
        Game.Until(() => SpewManager.instance!._coinsLoopRunning);
        Assert.Equal($"+{small._totalPayout:N0}", World.Root.GetBelow<WinAmountPopup>()!._text.Text);
        Game.Until(() => Game.IsMachineAtRest, 5);
        // A small win goes to the last-win display in full and raises no banner; the list would
        // have caught one.
        Assert.Equal((small._totalPayout, 0), (CreditBalance.instanceLastWin!._displayedCredits, banners.Count));
        AssertBalanceShowsRecord();

        // The next spin begins while the coins of this one are in the air.
        Spin(ForcedWinType.Win);
        Game.Until(() => SpewManager.instance!._coinsLoopRunning);
        Game.PressSpin();
        Game.Until(() => Machine._isSpinning, 1);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Game.Wait(2);
        AssertBalanceShowsRecord();

        // With no patience the taps cut the count short, and after 12 seconds it has ended by
        // itself. The banner must finish on the full payout both times, and only _interrupted
        // differs.
        foreach (var patience in (double[])[0, 12])
        {
            var big = Spin(ForcedWinType.BigWin);
            Game.Wait(patience);
            Game.TapUntil(() => Game.IsMachineAtRest);
            Assert.Equal((big._totalPayout, patience == 0), (Banner._currentTextAmount, Banner._interrupted));
            AssertBalanceShowsRecord();
        }

        Spin(ForcedWinType.Scatter);
        var before = CreditBalance.instanceTotalCredits!.GetCredits();
        Game.TapUntil(() => Game.IsMachineAtRest);
        // Free spins may raise banners of their own, so only the last one is expected to be the
        // summary.
        Assert.Equal(BigWinText.CustomBigWin.Message.Source.FreeSpinsSummary, banners[^1]._source);
        // The summary must show as much as the record has grown since the balance was read above.
        Assert.Equal(Game.Record.numCoins - before, Banner._currentTextAmount);
        AssertBalanceShowsRecord();
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void The_balance_counts_with_the_banner_and_does_not_tell_how_far_it_will_go(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        SitDown();
        // Leaves its amount as the last win, which must be gone before the banner comes.
        Spin(ForcedWinType.Win);
        Game.TapUntil(() => Game.IsMachineAtRest);
        Spin(ForcedWinType.BigWinOver25);
        var before = ShownCoins;
        Game.Until(() => Banner._isBlockingFlow);
        // While the banner is on its way, the balance must stand still and the last win must read
        // 0, since either could give the amount away.
        while (Banner._isComing)
        {
            Assert.Equal((before, 0), (ShownCoins, CreditBalance.instanceLastWin!._displayedCredits));
            Game.Wait();
        }
        var counted = 0.0;
        var shown = 0.0;
        Banner.OnStopScoreAnimation += () => counted = Time.Now;
        Game.Until(() =>
        {
            // Notes only the first moment at which the display reaches the record; the check for 0
            // keeps later polls from moving it.
            if (shown == 0 && ShownCoins == Game.Record.numCoins)
                shown = Time.Now;
            return counted > 0 && shown > 0;
        });
        // Pellham counts by whole bets, the last of them a little early.
        Assert.InRange(shown, counted - 0.3, double.PositiveInfinity);
    }

    [Fact]
    public void A_big_win_on_the_last_free_spin_is_celebrated_and_then_summed_up()
    {
        SitDown();
        var banners = new List<(string Label, double FreeTotal)>();
        Spin(ForcedWinType.Scatter);
        // The last free spin but one is still turning here, so the forced result goes to the spin
        // after it, the one that brings the count to 0.
        Game.TapUntil(() => Machine._isSpinning && Model._numFreeSpins == 1);
        Game.Force(ForcedWinType.BigWinOver10);
        Game.TapUntil(() => Model._numFreeSpins == 0);
        // Added only now, so banners of earlier free spins are not counted. The two expected are
        // the one for the big win and the summary.
        Banner.OnStopScoreAnimation += () =>
            banners.Add((Banner._customBigWin.Placed!.Name, CreditBalance.instanceFreeSpin!.GetCredits()));
        Game.Until(() => Banner._isBlockingFlow);
        var total = Model._freeSpinPayout;
        Game.TapUntil(() => Game.IsMachineAtRest);
        Assert.Equal(2, banners.Count);
        // By the end of the first banner's count, the free spin total already includes this win.
        Assert.Equal(("big", total), banners[0]);
        Assert.Equal(total, Banner._currentTextAmount);
        AssertBalanceShowsRecord();
    }

    [Fact]
    public void Auto_spin_goes_on_after_a_banner_without_a_tap()
    {
        SitDown();
        var counted = 0.0;
        var hidden = 0.0;
        Banner.OnStopScoreAnimation += () => counted = Time.Now;
        Banner.OnHide += () => hidden = Time.Now;
        Game.Force(ForcedWinType.BigWin);
        Machine.SetAutoSpin(true);
        Game.Until(() => hidden > 0);
        // After two seconds the machine taps for the player, and the banner takes one more to leave.
        Assert.Equal(3, hidden - counted, 0.15);
        // The test has sent no tap, so a new spin shows that auto spin went on by itself.
        Game.Until(() => Machine._isSpinning, 5);
    }

    [Fact]
    public void Leaving_in_the_middle_of_a_win_loses_no_coin_and_leaves_the_coins_loud()
    {
        SitDown();
        Spin(ForcedWinType.Win);
        Game.Until(() => SpewManager.instance!._coinsLoopRunning);
        const float volumeUnderTune = 0.4f;
        // Coins are quieter while the win's tune plays. The test checks this first, so that the
        // volume of 1 after leaving is known to be a restoration.
        Assert.Equal(volumeUnderTune, SpewManager.instance!._coinHitVolume);
        UiManager.instance.ShowLobby();
        Game.Wait();
        Assert.Equal((UiState.Lobby, 1), (UiManager.instance._state, SpewManager.instance._coinHitVolume));
        // Gives the display time to catch up in the lobby, where the interrupted win must still be
        // complete.
        Game.Wait(5);
        AssertBalanceShowsRecord();
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_win_s_tune_goes_by_its_size()
    {
        SitDown();
        // At a bet of 100, the amounts are 1.5 to 50.01 bets. 1000 is already a big win at exactly
        // 10 bets, while 2500 and 5000 still belong to the lower tune and one credit more moves
        // up.
        Model._lastBetAmount = 100;
        var sounds = Machine.Node.GetBelow<GenericBigWinSounds>()!;
        var shared = AudioPlayer.instance!._globalAudio!;
        double[] wins = [150, 151, 999, 1000, 2500, 2501, 5000, 5001];
        Assert.Equal(["win-1", "win-2", "win-3", "big-win", "big-win", "mega-win", "mega-win", "epic-win"],
            wins.Select(TuneOf));

        // Joins the ranges for small and big wins into one list, as the amounts cross from one to
        // the other. An amount outside all ranges would fail here with a null reference.
        string TuneOf(double won) =>
            sounds.GetRangedSound([.. shared._rangedWinSounds, .. shared._rangedBigWinSounds], won)!
                ._clip._audioClip!.Name;
    }
}
