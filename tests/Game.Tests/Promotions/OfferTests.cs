/*
 * Plays the shipped promotions from start to purchase, including spins, restarts, wrong clocks and
 * broken art. A test names the offers it allows with StartWithOffers, meets them as windows with
 * Offer or Dismiss, and compares the coins in the record. Time passes by SkipTime within a run or
 * by ComeBackAfter between two runs, and ServerOptions changes what the server sends. Tests of
 * streaks switch further promotions off after the purchase, so that no other window comes between
 * the days.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

/// <summary>The shipped promotions, met as a player meets them.</summary>
public sealed class OfferTests : IDisposable
{
    private const string SALE = "offer-lantern-sale";
    private const string STORE_SALE = "offer-coin-store-sale";
    /// <summary>
    /// What all seven days of the streak pay together. Days 1, 2, 3 and 7 make up 2,250,000 of it,
    /// which leaves 1,500,000 for days 4 to 6.
    /// </summary>
    private const double COINS_OF_STREAK = 3_750_000;

    /// <summary>
    /// xUnit makes a new instance of this class for each test, so every test has its own game,
    /// disposed of after it.
    /// </summary>
    private readonly PlayedGame _game = new();

    private static PromoManager Promos => PromoManager.instance!;

    private static Node StoreButton => LobbyBottomBar.instance!.Node.GetBelow<LobbyBuyButtonController>()!.Node;

    /// <summary>
    /// Looked up at each use, since a restart builds the lobby anew. Single also fails if there are
    /// two such cards or none.
    /// </summary>
    private Node OffersTile => _game.Lobby._tiles.Single(tile => tile._isPromo).Node;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Offers_never_come_in_a_row_and_each_has_its_turn()
    {
        _game.StartWithOffers("offer-marsh-gift", SALE, "offer-golden-hour", "offer-open-door", "offer-seven-days");
        _game.Offer("offer-marsh-gift");
        _game.Click("TAKE IT");
        List<string> met = [];
        for (var visit = 0; visit < 4; visit++)
        {
            // With one offer just closed, five seconds in the lobby must bring no second one.
            _game.Wait(5);
            Assert.True(_game.IsInLobby);
            // The sale, met on the first of these visits, keeps the others away for 12 hours.
            _game.ComeBackAfter(TimeSpan.FromHours(visit == 1 ? 13 : 5));
            var window = _game.Window<FullScreenPromo>();
            met.Add(window._promo._info._id!);
            window.Hide();
        }
        // Four offers in four visits, without the gift that was met at the start: none is repeated
        // before the others have had their turn.
        Assert.Equal([SALE, "offer-golden-hour", "offer-open-door", "offer-seven-days"], met);
        // A run registers for reminders once, whatever comes up in it.
        Assert.Single(_game.Log, line => line.Contains("RegisterForPush! YES!"));
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_way_to_the_store_leads_past_the_sale_unless_the_player_buys_there(bool buys)
    {
        _game.StartWithOffers(SALE);
        // The sale comes by itself at the start. Only after it is closed does the button show
        // whether the way to the store leads past it again.
        Dismiss(SALE);
        _game.Click(StoreButton);
        var sale = _game.Offer(SALE);
        _game.See("Practice shop: the prices are make-believe and nothing is charged.");
        if (buys)
        {
            _game.Click("$4.99");
            _game.Click("PLAY ON");
        }
        else
            sale.Hide();
        _game.Wait(2);
        // Who buys is done and sees no store; who declines goes on to it. In both cases the way
        // must be finished, or a later window could still lead to the store.
        Assert.Equal((!buys, false), (IAPScreen.instance.Exists(), UiManager.instance._wayToCoinStore.IsUnderWay));
        Assert.False(UiManager.instance._currentFullScreenWindow is FullScreenPromo);
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sale_of_the_coin_store_waits_to_be_asked_for_and_leads_to_the_store_once(bool byTile)
    {
        _game.StartWithOffers(STORE_SALE);
        // Unlike the other sale, this one must not open by itself.
        _game.Wait(3);
        Assert.True(_game.IsInLobby);
        _game.Click(byTile ? OffersTile : StoreButton);
        _game.Offer(STORE_SALE);
        _game.Click("TO THE STORE");
        var store = _game.Window<IAPScreen>();
        // A quarter more than the usual 1,200,000.
        _game.See("1,500,000");
        // Closing the store must lead to the lobby, not back to the sale that led there.
        store.Hide();
        _game.Wait(2);
        Assert.True(_game.IsInLobby);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Only_while_something_is_on_offer_its_card_stands_before_the_machines()
    {
        // First a run with nothing on offer, to see the machine's card in first place.
        _game.Start();
        Assert.Equal("halvenrun", _game.Lobby._tiles[0].ThemeId);
        _game.StartWithOffers(STORE_SALE);
        // The offer's card pushes the others on while they wait aside to slide in; none may be left there.
        Assert.All(_game.Lobby._tiles, tile => Assert.Equal(tile.Node.Position, tile._animationRoot.Position));
        _game.Click(OffersTile);
        Dismiss(STORE_SALE);
        var place = _game.Lobby.SelectTheme("halvenrun", startPlaying: false, time: 0, fromPromo: false,
            fromBuild: false);
        // With the offer's card at place 0, the first machine moves to 1.
        Assert.Equal(1, place);

        // The sale is over, but its card stays until the lobby is shown again, and leads to the store.
        _game.SkipTime(TimeSpan.FromDays(1));
        _game.Click(OffersTile);
        _game.Window<IAPScreen>().Hide();
        _game.UntilFree();
        _game.EnterByCard("halvenrun");
        _game.GoBack();
        Assert.Equal("halvenrun", _game.Lobby._tiles[0].ThemeId);
    }

    [Fact]
    public void An_empty_purse_in_a_tournament_has_an_offer_of_its_own()
    {
        _game.AnnounceTournaments();
        _game.StartAsRegular();
        _game.Quit();
        // Both offers for an empty purse are allowed, so the test shows which one a tournament
        // picks.
        _game.StartWithOffers("offer-second-wind", "offer-second-wind-tournament");
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.NoWin);
        // The win is ruled out and the coins cut to one bet, so the next spin leaves the purse
        // empty.
        KeepCoinsForOneBet();
        _game.PressSpin();
        _game.Offer("offer-second-wind-tournament");
        _game.AssertNoErrors();
    }

    [Fact]
    public void In_Pellham_the_coins_of_an_offer_tick_into_the_balance()
    {
        _game.ChooseEdition(GameGeneration.Pellham);
        _game.StartWithOffers("offer-marsh-gift");
        // The balance is read before the offer is taken, and the window's own data says what it
        // will give.
        var expected = _game.Record.numCoins + _game.Offer("offer-marsh-gift")._promo._info._comboInfo![0]._coinAmount;
        _game.Click("TAKE IT");
        _game.Wait(1);
        Assert.Equal(expected, _game.Record.numCoins);
        // The record has all the coins at once; only the display counts up, and must arrive within
        // 5 seconds.
        Assert.True(CreditBalance.instanceTotalCredits!._displayedCredits < expected);
        _game.Until(() => CreditBalance.instanceTotalCredits!._displayedCredits == expected, seconds: 5);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Tags_and_bets_come_from_the_servers_files_to_card_and_machine()
    {
        var own = Path.Combine(Path.GetDirectoryName(_game.ServerOptions.DataFile)!, "own");
        // The copy becomes the server's content folder, so the shipped files stay as they are.
        var tuning = Path.Combine(_game.ServerOptions.CopyContentTo(own), "tuning");
        File.WriteAllText(Path.Combine(tuning, "_overrideThemeTags.txt"),
            $"halvenrun: _primaryTag = 0; _secondaryTag = {(int)ThemeSelectorTags.TagType.Hot}");
        File.WriteAllText(Path.Combine(tuning, "_betRangeOverrides.txt"),
            "halvenrun: _usedIndices = 1, 2; _defaultBetIndex = 1");
        // The server must start again to serve the copy with its changed files.
        _game.StopServer();
        _game.StartServer();
        _game.Start();
        _game.Wait(2);

        // SingleOrDefault gives null if the mark is missing and throws if there are two.
        Assert.NotNull(_game.Tile("halvenrun")._animationRoot.Children.ToArray()
            .SingleOrDefault(node => node.Active && node.Name == "hot"));
        _game.Enter("halvenrun");
        // The machine offers the level's bets 1 and 2, counted from 0, and begins with the second of these.
        Assert.Equal(BetAmountManager.GetBetAmountsForLevelAndTheme(1, "halvenrun", forLevelUp: true)![2],
            _game.Machine._model!.GetBetAmount(dropToLowestIfOutOfRange: false));
    }

    [Theory]
    [InlineData("offer-second-wind", "$1.99", 2_100_000)]
    [InlineData("offer-winners-deal", "$7.99", 9_600_000)]
    public void An_empty_purse_and_an_epic_win_bring_their_offers(string id, string price, double coins)
    {
        _game.StartWithOffers(id);
        _game.Enter("halvenrun");
        // Each offer has its own trigger: a very large win, or a purse that a lost spin has
        // emptied.
        if (id == "offer-winners-deal")
            _game.Force(ForcedWinType.BigWinOver50);
        else
        {
            _game.Force(ForcedWinType.NoWin);
            KeepCoinsForOneBet();
        }
        _game.PressSpin();
        _game.Wait(10);
        _game.TapUntil(() => UiManager.instance._currentFullScreenWindow is FullScreenPromo, 30);
        _game.Offer(id);
        // Read once the offer is open, so that bet and win are already settled and only the
        // purchase can change the balance.
        var before = _game.Record.numCoins;
        _game.Click(price);
        _game.Click("PLAY ON");
        _game.UntilFree();
        Assert.Equal(before + coins, _game.Record.numCoins);
        // The machine must still play after the offer has closed.
        _game.PlaySpin();
        _game.AssertNoErrors();
    }

    [Fact]
    public void An_offer_that_is_triggered_during_free_spins_comes_once_and_after_them()
    {
        _game.StartWithOffers("offer-winners-deal");
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        // Waits until the free spins are well under way, so that the trigger falls in their midst.
        _game.TapUntil(() => _game.Machine.IsFreeSpinning && _game.Machine._model!._data.numSpins > 2);

        Promos.TriggerPromoType(PromoInfo.TriggerType.Bigwin);
        _game.TapUntil(() => UiManager.instance._currentFullScreenWindow is FullScreenPromo);
        // The window may open only when the machine has come to rest.
        Assert.True(_game.Machine.IsAtRest);
        // A second trigger while the window is open must not queue the offer again; the log is to
        // tell of one showing.
        Promos.TriggerPromoType(PromoInfo.TriggerType.Bigwin);
        Dismiss("offer-winners-deal");
        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(2);
        Assert.Single(_game.Log, line => line.Contains("Promo: showing promo"));
        _game.AssertNoErrors();
    }

    [Fact]
    public void An_offer_that_is_paid_and_owed_is_handed_over_by_its_window_which_says_so_afterwards()
    {
        _game.StartWithOffers(SALE);
        var coins = _game.Record.numCoins;
        // Makes the purchase stop after payment, so that its goods are still owed when the window
        // is closed.
        Promo._unconsumedPurchase = true;
        _game.Click("$9.99");
        _game.Until(() => IAPManager.HasOwedSku("promo9_99"));
        Dismiss(SALE);

        _game.Click(OffersTile);
        _game.See("There was an error with your last purchase. We've given you your coins.");
        Assert.Equal(coins + 12_800_000, _game.Record.numCoins);
        _game.Click("OK");
        _game.Click("PLAY ON");
        _game.UntilFree();
        // Handing over what is owed must not place a second order.
        Assert.Equal(1L, _game.OnServer("SELECT count(*) FROM orders"));
        _game.AssertNoErrors();
    }

    [Fact]
    public void An_owed_offer_that_is_handed_over_during_a_spin_closes_and_says_so_later()
    {
        _game.StartWithOffers(SALE);
        Promo._unconsumedPurchase = true;
        _game.Click("$9.99");
        _game.Until(() => IAPManager.HasOwedSku("promo9_99"));
        Dismiss(SALE);
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.NoWin);
        _game.PressSpin();

        // Loading the offer is enough to hand over what is owed, here in the middle of a spin.
        Promos.LoadPromoBundle(Promos.GetFullPromoList()[0], "test", onShow: _ => { });
        _game.Until(() => !IAPManager.HasOwedSku("promo9_99"));
        // The goods arrive while the reels still turn; the message and its button come afterwards.
        Assert.True(_game.Machine._isSpinning);
        _game.Click("OK");
        _game.Click("PLAY ON");
        _game.UntilFree();
    }

    [Fact]
    public void A_lent_machine_is_entered_from_its_offer_and_is_open_until_the_clock_runs_out()
    {
        _game.StartWithOffers("offer-open-door");
        _game.Click("PLAY NOW");
        _game.Until(() => _game.IsInMachine);
        Assert.Equal("millwend", _game.Machine._themeId);

        // The offer's clock runs for two hours.
        _game.ComeBackAfter(TimeSpan.FromMinutes(100));
        // After 100 of the 120 minutes the offer still comes up and the machine is open. Another
        // 30 minutes make 130, and it is locked again.
        Dismiss("offer-open-door");
        Assert.False(_game.Tile("millwend")._isLocked);
        _game.ComeBackAfter(TimeSpan.FromMinutes(30));
        Assert.True(_game.Tile("millwend")._isLocked);
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(GameGeneration.Orvane, false)]
    [InlineData(GameGeneration.Orvane, true)]
    [InlineData(GameGeneration.Moonbrook, false)]
    [InlineData(GameGeneration.Moonbrook, true)]
    public void An_offer_that_leads_into_a_machine_does_so_before_anything_else_comes(
        GameGeneration edition, bool byAction)
    {
        _game.ChooseEdition(edition);
        _game.StartWithOffers("offer-open-door");
        var offer = _game.Offer("offer-open-door");
        // With a VIP rank, a notice about it is due in the lobby.
        Brain.instance._vipManagerModel!.AddPointsNoMult(5000, TrackingEventSub2.purchase, default,
            setPurchaseDate: false);
        // Makes the notice count as not yet shown, so that it competes with the way into the
        // machine.
        DataPersister.instance._log!.numVipSyncShown = 0;
        // The machine takes some seconds to come.
        _game.ServerOptions.Faults.Path = "/" + DownloadManager.GetThemePackageFilename("millwend");
        // An hour's delay holds the download up until the test sets it back to zero.
        _game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        if (byAction)
            offer.FinalizePromo(0);
        else
            offer.PlayMachine();
        _game.Until(() => _game.Lobby._themeIsDownloading, 8);
        // Three seconds in which the notice could push in while the machine is loading. If it did,
        // the player would not get into the machine below.
        _game.Wait(3);
        _game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        _game.Until(() => _game.IsInMachine, 8);
        Assert.Equal("millwend", _game.Machine._themeId);

        _game.GoBack();
        // The notice was only put off, and comes on the return to the lobby.
        _game.See("Keep your VIP rank");
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_streak_pays_the_days_on_which_the_player_comes_and_midnight_takes_nothing_from_him()
    {
        _game.StartWithOffers("offer-seven-days");
        var coins = _game.Record.numCoins;
        _game.Click("$2.99");
        _game.Click("PLAY ON");
        _game.ServerOptions.SendsPromotions = false;

        _game.ComeBackAfter(TimeSpan.FromDays(1));
        _game.See("2/7 Days");
        _game.Window<DailyStreakReward>();
        // A day passes while the window of day 2 is open. Its prize must still be paid, and day 3
        // follows at once.
        _game.SkipTime(TimeSpan.FromDays(1));
        _game.Click("COLLECT");
        _game.See("3/7 Days");
        // Closing the window takes the prize too.
        _game.Window<DailyStreakReward>().Hide();
        _game.UntilFree();

        // Four days after day 3 is day 7, so days 4, 5 and 6 were missed.
        _game.ComeBackAfter(TimeSpan.FromDays(4));
        _game.See("7/7 Days");
        Assert.Equal(3,
            _game.Window<DailyStreakReward>().Node.GetAllBelow<Label>().Count(label => label.Text == "MISSED"));
        _game.Click("COLLECT");
        _game.ComeBackAfter(TimeSpan.FromDays(1));
        // Once the last day is over, the streak leaves the record.
        _game.Until(() => _game.Record.consecPromoInfo is []);
        // Days 1, 2, 3 and 7; the missed ones pay nothing.
        Assert.Equal(200_000 + 250_000 + 300_000 + 1_500_000, _game.Record.numCoins - coins);
        _game.AssertNoErrors();
    }

    [Fact]
    public void What_was_bought_by_days_outlives_a_start_on_a_clock_that_is_far_ahead()
    {
        _game.StartWithOffers("offer-seven-days");
        _game.Click("$2.99");
        _game.Click("PLAY ON");
        _game.ServerOptions.SendsPromotions = false;
        // 50 % more coins, for three days.
        PromoActionText.Parse("", "Buff-Coins-50-4320-all")!.TriggerAction();

        // Only the device's clock leaps; the server's stays right.
        var ahead = TimeSpan.FromDays(30);
        // The server is set back by 30 days first, then both clocks go forward by 30. The device
        // ends 30 days ahead, the server where it was.
        _game.PassTimeUnnoticed(-ahead);
        _game.ComeBackAfter(ahead);
        Assert.True(_game.IsInLobby);
        // By the device's clock the three days are long over, yet the bonus must hold.
        Assert.Equal(1.5, PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Coins));

        // The server goes 30 days forward, then both go 29 back: each ends one day after the
        // purchase, which is day 2.
        _game.PassTimeUnnoticed(ahead);
        _game.ComeBackAfter(TimeSpan.FromDays(1) - ahead);
        _game.See("2/7 Days");
        Assert.Equal(1.5, PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Coins));
    }

    [Theory]
    [InlineData(3)]
    [InlineData(30)]
    public void A_start_on_a_clock_that_is_ahead_for_the_server_too_costs_no_day_of_a_streak(int daysAhead)
    {
        _game.StartWithOffers("offer-seven-days");
        var coins = _game.Record.numCoins;
        _game.Click("$2.99");
        _game.Click("PLAY ON");
        _game.ServerOptions.SendsPromotions = false;

        // Ahead, back to the second day, and then on day by day.
        foreach (var days in (int[])[daysAhead, 1 - daysAhead, 1, 1, 1, 1, 1])
        {
            _game.ComeBackAfter(TimeSpan.FromDays(days));
            _game.Wait(2);
            // Whether a prize is due depends on the day, so the window is collected only where one
            // stands.
            if (!_game.IsInLobby)
                _game.Click("COLLECT");
        }
        // The full sum shows that the start ahead neither used up a day nor paid one twice.
        Assert.Equal(COINS_OF_STREAK, _game.Record.numCoins - coins);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(30)]
    public void A_streak_that_was_bought_on_a_clock_that_was_ahead_pays_every_day_from_then_on(int daysAhead)
    {
        _game.StartWithOffers("offer-seven-days");
        var coins = _game.Record.numCoins;
        _game.Click("$2.99");
        _game.Click("PLAY ON");
        _game.ServerOptions.SendsPromotions = false;

        // The clock is put right after the purchase, so the purchase now lies in the future.
        // Nothing is due on this first start.
        _game.ComeBackAfter(TimeSpan.FromDays(-daysAhead));
        _game.Wait(2);
        Assert.True(_game.IsInLobby);
        // From here the days count on from the corrected clock: the next day is the second, and
        // each pays.
        for (var day = 2; day <= 7; day++)
        {
            _game.ComeBackAfter(TimeSpan.FromDays(1));
            _game.See($"{day}/7 Days");
            _game.Click("COLLECT");
        }
        Assert.Equal(COINS_OF_STREAK, _game.Record.numCoins - coins);
        _game.ComeBackAfter(TimeSpan.FromDays(1));
        _game.Until(() => _game.Record.consecPromoInfo is []);
    }

    [Fact]
    public void One_start_on_a_clock_that_is_years_behind_costs_no_day_of_a_streak()
    {
        _game.StartWithOffers("offer-seven-days");
        _game.Click("$2.99");
        _game.Click("PLAY ON");
        _game.ServerOptions.SendsPromotions = false;

        var behind = TimeSpan.FromDays(4000);
        _game.ComeBackAfter(-behind);
        _game.Wait(2);
        // Goes back over the whole gap and one day more, which is the day after the purchase.
        _game.ComeBackAfter(behind + TimeSpan.FromDays(1));
        _game.See("2/7 Days");
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(720, true)]
    [InlineData(720, false)]
    public void What_raises_wins_for_an_hour_does_so_on_a_clock_that_is_ahead_and_then_on_the_right_one(
        int hoursAhead, bool restarts)
    {
        _game.StartWithOffers("offer-golden-hour");
        _game.Click("LIGHT THE LANTERN");
        _game.UntilFree();
        _game.ServerOptions.SendsPromotions = false;
        Assert.Equal(1.5, Buff());

        // Both 2 and 720 hours lie beyond the hour that the bonus lasts, so it does not count
        // there.
        Leap(TimeSpan.FromHours(hoursAhead));
        Assert.Equal(1, Buff());
        PromoActionText.Parse("", "Buff-Coins-25-60-all")!.TriggerAction();
        Assert.Equal(1.25, Buff());

        // The clock now stands half an hour after the first bonus began. Both bonuses count, and
        // they add up: 1 + 0.5 + 0.25 = 1.75.
        Leap(TimeSpan.FromHours(0.5 - hoursAhead));
        Assert.Equal(1.75, Buff());
        // After 61 minutes both must be over, although the second was started on a clock far ahead
        // and would by that clock last much longer.
        _game.SkipTime(TimeSpan.FromMinutes(61));
        _game.Wait(5);
        Assert.Equal(1, Buff());

        static double Buff() => PromoAction.GetPassiveBuffMod(PromoAction.GiftType.Coins);

        // Moves the clock with or without a restart, as a running game must cope with it too.
        void Leap(TimeSpan time)
        {
            if (restarts)
                _game.ComeBackAfter(time);
            else
                _game.SkipTime(time);
            _game.Wait(5);
        }
    }

    // The sale rests for ten days at most. A last showing that lies further ahead is not believed.
    [Theory]
    [InlineData(8, "offer-open-door")]
    [InlineData(30, SALE, "offer-open-door")]
    public void A_start_on_a_clock_that_is_ahead_keeps_no_offers_away(int daysAhead, params string[] next)
    {
        _game.StartWithOffers(SALE, "offer-open-door");
        _game.ComeBackAfter(TimeSpan.FromDays(daysAhead));
        Dismiss(SALE);
        // Back to the present, with the sale's last showing still noted on the later day. One day
        // on, a showing on day 8 lies 7 days ahead and is believed, so the sale rests. One on day
        // 30 lies 29 ahead and is not, so it comes again.
        _game.SkipTime(TimeSpan.FromDays(-daysAhead));
        foreach (var offer in next)
        {
            _game.ComeBackAfter(TimeSpan.FromDays(1));
            Dismiss(offer);
        }
    }

    [Theory]
    [InlineData("missing", false)]
    [InlineData("damaged", false)]
    [InlineData("empty", true)]
    public void Art_that_fails_brings_no_window_and_no_complaint_and_the_store_stays_in_reach(string art, bool byTile)
    {
        _game.StartWithOffers(SALE);
        Dismiss(SALE);
        var file = DownloadManager.GetPromoPackageFilename(SALE);
        DownloadManager.instance.DeleteFile(file);
        // Three ways to fail: nothing on disk and no server to ask, a file that is no bundle, and
        // a sound bundle without the art in it.
        if (art == "missing")
            _game.StopServer();
        else
            DownloadManager.instance._disk.Add(file,
                art == "empty" ? Bundle.Pack([new("note.txt", [1])], out _) : [1, 2, 3]);
        _game.Wait(1);

        _game.Click(byTile ? OffersTile : StoreButton);
        _game.Until(() => IAPScreen.instance.Exists(), seconds: 3);
        // Long enough for a late window to show itself; the store must still be the one on top.
        _game.Wait(20);
        Assert.IsType<IAPScreen>(UiManager.instance._currentFullScreenWindow);
    }

    [Fact]
    public void Art_about_a_machine_that_the_game_lacks_is_put_off()
    {
        _game.StartWithOffers("offer-open-door");
        var info = _game.Offer("offer-open-door")._promo._info;
        Dismiss("offer-open-door");
        // The art names a machine that does not exist, and is put below under the offer's own name
        // so that the popup finds it.
        var template = Template.Parse("elsewhere",
            """{ "FullScreenPromo": { "_promoActions": ["ThemeUnlock"], "_validTheme": "nowhere" } }""")!;
        _game.Wait(1);
        Assets.Add("offer-open-door", template);

        UiManager.instance.ShowPromoPopup(new Promo(info), onCloseCallback: null, refer: "test", clickedObject: null);
        _game.Wait(1);
        Assert.True(_game.IsInLobby);
        // The offer is dropped from the list, not left waiting to fail again.
        Assert.Empty(Promos._promos);
    }

    [Fact]
    public void Old_art_is_deleted_by_its_own_name_and_an_id_leads_nowhere_else()
    {
        _game.StartWithOffers(SALE);
        Dismiss(SALE);
        _game.ServerOptions.SendsPromotions = false;
        // Two dots in a path mean the folder above. This entry is as old as the sale's, so the
        // clearing comes upon both.
        DataPersister.instance._log!.seenPromoLog[".."] = _game.UtcNow;
        DownloadManager.instance._disk.Add("promos-4/other", [1]);
        _game.ComeBackAfter(TimeSpan.FromDays(15));

        // The game looks for old art after two minutes, and for the next half a minute later.
        _game.Wait(155);
        Assert.False(DownloadManager.instance.IsFileDownloaded(DownloadManager.GetPromoPackageFilename(SALE)));
        Assert.True(DownloadManager.instance.IsFileDownloaded("promos-4/other"));
        // Only the entry whose art was deleted went with it.
        Assert.Equal([".."], DataPersister.instance._log!.seenPromoLog.Keys);
    }

    [Fact]
    public void A_developer_skips_forces_and_resets_promotions_and_sees_their_records()
    {
        _game.StartWithOffers("offer-marsh-gift", SALE, "offer-winners-deal");
        Dismiss("offer-marsh-gift");
        // Skipping the gift lets the sale come without the usual wait between two offers.
        Promos.SkipCurrentlyDisplaying();
        Dismiss(SALE);
        Promos.ForcePromo("offer-winners-deal", clearAllOldForcedPromos: true, segmentId: null);
        Dismiss("offer-winners-deal");

        PromoManager.ResetPromos();
        // A reset clears the list and the downloaded art as well.
        Assert.False(Promos.PromosAvailableToShow
            || DownloadManager.instance.IsFileDownloaded(DownloadManager.GetPromoPackageFilename(SALE)));
        PromoManager._testMode = true;
        OptionsScreen._allowAdmin = true;
        DataPersister.IsAdmin = true;
        PromoManager.RefreshPromos();
        _game.Until(() => Promos.GetFullPromoList().Count > 0);
        Promos.TriggerPromoType(PromoInfo.TriggerType.Welcome);
        var aid = _game.Offer("trial-welcome").Node.GetBelow<PromoDebugInfo>()!;
        // The developer's text is opened by a tap on the first child of its node.
        _game.Click(aid.Node.Children[0]);
        Assert.True(aid._text.IsLive && aid._text.Text.StartsWith("Promo ID: trial-welcome"));
        _game.AssertNoErrors();
    }

    private void KeepCoinsForOneBet()
    {
        var bet = _game.Machine._model!.GetBetAmount(dropToLowestIfOutOfRange: false);
        // Adds the difference, which is negative when the player has more than a bet: with a bet
        // of 300 and 10,000 coins it is -9700.
        Brain.instance._credits!.AddCredits(bet - _game.Record.numCoins, addToView: true);
    }

    private void Dismiss(string id)
    {
        _game.Offer(id).Hide();
        // Closing takes a moment, and the next step must not meet the old window.
        _game.UntilFree();
    }
}
