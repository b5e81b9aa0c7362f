/*
 * Feeds hand-written promotions to the game and checks which are shown, when they take turns, what
 * their actions do and how they end. Promo builds one from a JSON fragment, and Receive hands a
 * list to PromoManager and waits until the art is loaded. The constructor hosts one art package,
 * which promotions use unless they name another. Tests then trigger, click or let time pass, and
 * read the results from the manager, the record or the screen. An offer's time runs from when it
 * was first seen, so several tests mark it as seen before they move the clock.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public sealed class PromotionTests : IDisposable
{
    /// <summary>
    /// Only the inner fields, without braces, since Promo puts them into its own object. The 777
    /// coins serve as a mark by which tests tell the sale's package from the usual one.
    /// </summary>
    private const string SALE = """
        "_saleType": 1, "_salePercent": 0.5,
        "_iapPackageData": [{ "sku": "coin1_99", "finalCreditAmount": 777, "baseCreditAmount": 777 }]
        """;

    // On the first visit, no promotion comes by itself in the lobby.
    private const int SECOND_VISIT = 2;

    private readonly PlayedGame _game = new();

    public PromotionTests()
    {
        var hosted = Path.Combine(Path.GetDirectoryName(_game.ServerOptions.DataFile)!, "hosted");
        Directory.CreateDirectory(hosted);
        // The server is down while its hosted folder is set, so it starts with the folder in
        // place.
        _game.StopServer();
        _game.ServerOptions.HostedFolder = hosted;
        _game.StartServer();
        _game.Start();
        var art = Path.Combine(hosted, DownloadManager.GetPromoPackageFilename("art"));
        Directory.CreateDirectory(Path.GetDirectoryName(art)!);
        File.WriteAllBytes(art, Bundle.Pack([new("art.json", """{ "FullScreenPromo": {} }"""u8.ToArray())], out _));
    }

    private static PromoManager Promos => PromoManager.instance!;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Only_promotions_that_are_meant_for_this_player_now_are_on_display()
    {
        _game.Record.claimedGifts.Add("taken");
        // "second" is sent before "first", so the expected order can only come from the
        // priorities. Each promotion from "taken" on has one ground for being left out. In
        // "unsold" a single unknown sku is enough to drop the whole offer, though its other sku is
        // sold.
        Receive(
            Promo("second", """ "_priority": 2, "_sku": "promo4_99", "_vipLevel": "reed" """),
            Promo("first", """ "_priority": 1, "_type": "gift", "_vipLevel": "All" """),
            Promo("taken", """ "_type": "gift" """),
            Promo("over", """ "_endDateUTC": "2001-01-01T00:00:00Z" """),
            Promo("early", """ "_startDateUTC": "2999-01-01T00:00:00Z" """),
            Promo("for others", """ "_vipLevel": "Gold" """),
            Promo("unsold", """ "_comboInfo": [{ "_sku": "promo4_99" }, { "_sku": "nothing" }] """),
            Promo("empty", """ "_comboInfo": [] """),
            Promo("garbled", """ "_comboInfo": [{ "_actions": "Buff-Coins-lots-60-all" }] """),
            Promo("elsewhere", """ "_comboInfo": [{ "_actions": "TryEnterMachine-nowhere" }] """),
            Promo("astray", """ "_url": "../art" """),
            Promo("later", """ "_trigger": "bigwin" """));
        Assert.Equal(["first", "second"], Promos._promos.Select(promo => promo._info._id));
        // The sku counts because "second", which is on display, sells it. No promotion in the list
        // names the other one.
        Assert.True(Promos.IsPromoSku("promo4_99"));
        Assert.False(Promos.IsPromoSku("coin1_99"));
    }

    [Fact]
    public void Promotions_of_one_segment_take_turns()
    {
        const string TIMES =
            """ "_segmentName": "all", "_promoTime": 60, "_triggerTime": 180, "_retriggerTime": 1440 """;
        PromoInfo[] promos = [Promo("b", TIMES + """, "_priority": 2"""), Promo("a", TIMES + """, "_priority": 1""")];
        Receive(promos);
        // Counts it as seen now.
        promos[1].GetAndSetEndTimeForPromoId();
        // This is "b", held back because "a" of the same segment has just been seen.
        Assert.True(promos[0].IsBlockedBySegment());

        // Times are in minutes since "a" was seen. At 10 it is within its 60 and stays. At 120 it
        // is over, but the segment rests until 180. At 200 the turn passes to "b". At 1500 the
        // 1440 are past, so "a" may return and wins by priority.
        foreach (var (minutesAgo, shown) in new[] { (10, "a"), (120, ""), (200, "b"), (1500, "a") })
        {
            DataPersister.instance._log!.seenPromoLog["a"] = WallClock.UtcNow.AddMinutes(-minutesAgo);
            Assert.Equal(shown,
                string.Concat(PromoSegments.GenerateListOfPromosToDisplay(promos).Select(promo => promo._id)));
        }
    }

    [Fact]
    public void A_sale_shows_on_the_button_until_it_ends_and_the_button_still_leads_to_the_store()
    {
        var sale = Promo("sale", SALE);
        Receive(sale);
        var button = LobbyBottomBar.instance!.Node.GetAllBelow<BuyCreditsSaleButton>().Single();
        Assert.Equal("50%\nMORE", button._tagText.Text);
        _game.Click(button.Node);
        // The first click brings the sale's own window, and hiding that has to lead on to the
        // store.
        _game.Offer("sale").Hide();
        _game.Until(() => IAPScreen.instance.Exists(), seconds: 2);
        Assert.Equal(777, Assert.Single(IAPManager.instance!.GetPackageData()).finalCreditAmount);

        // Changes the very object that was received, and the check after it makes the manager look
        // at the dates again.
        sale._endDateUTC = WallClock.UtcNow.AddSeconds(0.2);
        Promos.CheckForActivePromos();
        _game.Until(() => !button.Node.Active, seconds: 1);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_trigger_that_brings_no_window_frees_the_next_one_and_the_lobby()
    {
        _game.Record.numSessions = SECOND_VISIT;
        // Neither can bring a window: one has an empty url, and the other names art that is not
        // hosted.
        Receive(Promo("broken", """ "_trigger": "ooc_no_tourney", "_url": "" """),
            Promo("cheer", """ "_trigger": "bigwin", "_url": "lost" """));
        PromoInfo.TriggerType[] triggers =
            [PromoInfo.TriggerType.OocNoTourney, PromoInfo.TriggerType.Bigwin, PromoInfo.TriggerType.Bigwin];
        // Bigwin comes twice, so that the last trigger follows one that failed in the same way.
        foreach (var trigger in triggers)
        {
            Promos.TriggerPromoType(trigger);
            _game.Until(() => PromoManager._allPromosDownloaded, 120);
            _game.Wait(0.2);
        }
        // One line for each trigger. Fewer would mean that a failed promotion still held back the
        // next.
        Assert.Equal(3, _game.Log.Count(line => line.Contains("PromoManager: Found promo")));
        Assert.True(UiManager.IsInLobby());
    }

    [Fact]
    public void An_offer_for_a_moment_of_play_comes_though_a_new_list_arrives_while_its_art_loads()
    {
        const string OFFER = """ "_trigger": "bigwin", "_promoTime": 60, "_retriggerTime": 60 """;
        _game.Record.numSessions = SECOND_VISIT;
        Receive();
        // Holds back the art alone, so the list itself arrives while the download hangs.
        _game.ServerOptions.Faults.Path = "/" + DownloadManager.GetPromoPackageFilename("art");
        _game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        Promos.StartRoutine(Promos.GotNewPromos([Promo("cheer", OFFER)]));
        Promos.TriggerPromoType(PromoInfo.TriggerType.Bigwin);
        _game.Wait(1);
        Promos.StartRoutine(Promos.GotNewPromos([Promo("cheer", OFFER)]));
        _game.Wait(1);
        // Makes sure that the second list really came during the download, without which the test
        // would prove nothing.
        Assert.False(PromoManager._allPromosDownloaded);

        _game.ServerOptions.Faults.Delay = TimeSpan.Zero;
        _game.Offer("cheer");
    }

    [Theory]
    [InlineData("NewUnlockCost-1-60-ostrelay", false)]
    [InlineData("TryEnterMachine-ostrelay", true)]
    public void A_card_tells_of_a_lower_price_or_a_lent_machine_until_that_ends(string action, bool opens)
    {
        _game.Record.unlockedMachines = ["halvenrun"];
        // One key pays the lower price, but not the usual one.
        Brain.instance._keyManager!.SetKeys(1, updateView: true);
        var card = _game.Tile("ostrelay");
        var usual = card.Tag;
        // With two dollar signs, single braces stay part of the JSON and only the doubled ones
        // insert the action.
        var promo = Promo("try",
            $$""" "_promoTime": 60, "_retriggerTime": 1440, "_comboInfo": [{ "_actions": "{{action}}" }] """);
        Receive(promo);
        promo.GetAndSetEndTimeForPromoId();
        // A lent machine is open as soon as its offer is seen; the action would enter it.
        if (opens)
            UILobby.instance!.SetThemeUnlockPromo();
        else
            promo._comboInfo![0]._promoActions![0].TriggerAction();
        _game.Wait(1);
        // A lower price changes the tag and leaves the card locked, while a lent machine changes
        // the tag and opens it.
        Assert.Equal((!opens, true), (card._isLocked, usual != card.Tag));

        // One minute past the 60 of both the offer and the price action.
        _game.SkipTime(TimeSpan.FromMinutes(61));
        _game.Wait(1);
        Assert.Equal((true, usual), (card._isLocked, card.Tag));
    }

    [Fact]
    public void A_promotion_that_a_developer_forces_comes_whatever_its_rules_say()
    {
        _game.Record.numSessions = SECOND_VISIT;
        _game.Record.claimedGifts.Add("taken");
        Receive(Promo("taken", """ "_type": "gift", "_comboInfo": [{ "_coinAmount": 5 }] """));
        // Shows first that the claimed gift is kept off the display, so its later appearance can
        // only be due to the forcing.
        Assert.Empty(Promos._promos);
        Promos.ForcePromo("taken", clearAllOldForcedPromos: true, segmentId: null);
        _game.Offer("taken");
    }

    [Fact]
    public void Buffs_raise_the_wins_of_their_machines_until_they_end_on_the_servers_clock()
    {
        // The last two raise nothing: one names no machine, and the other begins with an unknown word.
        string[] buffs =
        [
            "Buff-Coins-50-60-all", "Buff-Coins-25-120-ostrelay-Halvenrun", "Buff-Coins-900-60-ostrelay",
            "Buff-Exp-100-60-all", "Buff-Exp-900-60", "buff-Exp-900-60-all",
        ];
        foreach (var text in buffs)
            PromoActionText.Parse("gift", text)!.TriggerAction();
        _game.Enter("halvenrun");
        var model = _game.Machine._model!;
        // Percentages add up and do not multiply: 1 + 0.50 + 0.25 = 1.75 for coins, as the 900 is
        // for another machine only. Experience is 1 + 1.00 = 2.
        Assert.Equal((1.75, 2), (model._coinBuff!(), model._xpBuff!()));
        // Back from a pause, and the server has not told its time again.
        World.Pause(true);
        World.Pause(false);
        Assert.Equal(1.75, model._coinBuff());

        _game.PassTime(TimeSpan.FromMinutes(61));
        // After 61 minutes only the buff of 120 minutes is left, which gives 1 + 0.25. The record
        // must hold that one entry alone, so ended buffs are removed from it.
        Assert.Equal((1.25, 1), (model._coinBuff(), model._xpBuff()));
        Assert.Single(_game.Record.passivePromoActions!);
    }

    [Fact]
    public void Raised_wins_are_whole_coins_and_raised_experience_counts()
    {
        _game.Enter("halvenrun");
        var model = _game.Machine._model!;
        var plain = GainExperience();
        foreach (var text in new[] { "Buff-Coins-50-60-all", "Buff-Exp-100-60-all" })
            PromoActionText.Parse("gift", text)!.TriggerAction();
        // The second spin is played here, after the buffs, and it is also the one whose payout is
        // checked below.
        Assert.Equal(2 * plain, GainExperience());

        var coins = _game.Record.numCoins;
        // 1.5 times 75 is 112.5, and Math.Round takes a half to the even neighbour, so 112 coins
        // are expected.
        Assert.Equal(Math.Round(1.5 * 75), model._currentSpinResultSummary!._totalPayout);
        Assert.Equal(Math.Round(coins), coins);

        double GainExperience()
        {
            var before = _game.Record.xpAmount;
            // Forces the same plain win of 75 without free spins each time, so the two gains
            // differ by the buff alone.
            _game.Force(spin => spin._totalPayout == 75 && spin._freeSpins == 0);
            _game.PlaySpin();
            return _game.Record.xpAmount - before;
        }
    }

    [Fact]
    public void An_offer_with_a_limit_goes_when_its_actions_have_run_so_often()
    {
        // The bar separates two actions: the limit of two runs, and one with an effect that can be
        // counted.
        var promo = Promo("twice", """ "_comboInfo": [{ "_actions": "ShowLimit-2|OpenAppPage" }] """);
        Receive(promo);
        foreach (var left in new[] { 1, 0 })
        {
            PromoGoods.GiveCreditsForPurchase(promo._comboInfo![0], promo);
            Assert.Equal(left, Promos._promos.Count);
        }
        // The page opened on both runs, so the run that uses up the limit still does its work.
        Assert.Equal([RemoteSaves.ANDROID_STORE_URL, RemoteSaves.ANDROID_STORE_URL],
            ((QuietDevice)Device.Current).Opened);
    }

    [Fact]
    public void After_a_purchase_the_server_is_asked_for_its_promotions_again()
    {
        Receive(Promo("sale", SALE));
        Assert.False(Promos.ShouldRefreshPromos(force: false));
        // Null until the purchase calls back, which keeps a false answer apart from no answer yet.
        bool? asks = null;
        Checkout.Buy(IAPManager.instance!.GetPackageData()[0], TrackingEventType.coin_store, "",
            _ => asks = Promos.ShouldRefreshPromos(force: false));
        _game.Until(() => asks != null, seconds: 10);
        Assert.True(asks);
    }

    [Fact]
    public void A_package_of_a_sale_that_is_paid_and_owed_is_handed_over_at_the_sales_amount()
    {
        Receive(Promo("sale", SALE));
        var coins = _game.Record.numCoins;
        // Marks the package as paid for without a purchase, and the forced refresh then has to
        // offer it.
        IAPManager.AddOwedSku("coin1_99");
        IAPManager.instance!.RefreshPurchaseData(sku: null, force: true);

        _game.Click("COLLECT");
        _game.Until(() => _game.Record.numCoins == coins + 777, seconds: 5);
    }

    [Theory]
    [InlineData("promotion")]
    [InlineData("VIP level")]
    public void A_locked_machine_is_open_for_as_long_as_it_is_lent(string lender)
    {
        _game.Record.unlockedMachines = ["halvenrun"];
        var promo = Promo("try",
            """ "_promoTime": 60, "_retriggerTime": 1440, """
                + """ "_comboInfo": [{ "_actions": "TryEnterMachine-ostrelay" }] """);
        var vip = Brain.instance._vipManagerModel!;
        Receive(promo);
        Assert.True(_game.Tile("ostrelay")._isLocked);

        if (lender == "promotion")
        {
            promo.GetAndSetEndTimeForPromoId();
            promo._comboInfo![0]._promoActions![0].TriggerAction();
        }
        else
        {
            // Just enough points for the first level that opens every machine, added without a
            // multiplier so that no higher level is reached by chance.
            vip.AddPointsNoMult(vip._levels.First(level => level.UnlocksAllThemes).Points,
                TrackingEventSub2.purchase, default, setPurchaseDate: false);
            _game.Click(_game.Tile("ostrelay").Node);
        }
        _game.Until(() => _game.IsInMachine, seconds: 5);
        Assert.Equal("ostrelay", _game.Machine._themeId);

        // The offer's hour is over, and so is the rank.
        DataPersister.instance._log!.seenPromoLog["try"] = WallClock.UtcNow.AddMinutes(-61);
        _game.Record.vipPoints = 0;
        vip.AddPointsNoMult(0, TrackingEventSub2.purchase, default, setPurchaseDate: false);
        _game.GoBack();
        Assert.True(_game.Tile("ostrelay")._isLocked);
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData("halvenrun", true)]
    [InlineData("halvenrun", false)]
    [InlineData("luckylantern", true)]
    [InlineData("luckylantern", false)]
    public void The_store_button_of_a_machine_wears_a_sale_for_as_long_as_it_lasts(string machine, bool endsOnDate)
    {
        _game.Enter(machine);
        var controls = UiManager.instance._slotMachineUi!;
        var sale = Promo("sale", SALE);
        // Both cases end after one minute, but for different reasons: with 600 minutes of its own
        // time only the end date can stop the sale, and otherwise its single minute does. The long
        // retrigger time keeps it from starting anew.
        sale._promoTime = endsOnDate ? 600 : 1;
        sale._retriggerTime = 600;
        Receive(sale);
        Assert.Equal(controls._buyCreditsSaleVersion, controls._buyCredits);
        Assert.StartsWith("50%", controls._buyCredits!.Get<BuyCreditsSaleButton>()!._tagText.Text);

        if (endsOnDate)
            sale._endDateUTC = WallClock.UtcNow.AddMinutes(1);
        else
            sale.GetAndSetEndTimeForPromoId();
        // Looks at 55 and at 61 seconds, close on either side of the minute, so that ending too
        // early fails as well as ending too late.
        _game.Wait(55);
        Assert.NotNull(Promos.GetStoreSale());
        _game.Wait(6);
        Assert.Equal(controls._buyCreditsNormalVersion, controls._buyCredits);
        _game.Click(controls._buyCredits!.Node);
        _game.Window<IAPScreen>();
    }

    [Fact]
    public void The_store_button_of_a_machine_shakes_in_a_sale_after_lost_spins()
    {
        _game.Enter("halvenrun");
        Receive(Promo("sale", SALE));
        var button = UiManager.instance._slotMachineUi!._buyCredits!.Node;
        var place = button.LocalPosition;
        var farthest = 0f;
        // An empty result has no payout, so each call below counts as a lost spin.
        _game.Machine._model!._currentSpinResultSummary = new();
        // A lost spin shakes it only now and then.
        for (var spin = 0; spin < 1000; spin++)
            _game.Machine.OnPayout!();
        for (var frame = 0; frame < 75; frame++)
        {
            _game.Wait();
            farthest = Math.Max(farthest, Math.Abs(button.LocalPosition.X - place.X));
        }
        // It swings by up to 50 at first, and then less and less.
        Assert.InRange(farthest, 25, 50);
        // The button must be back in its exact place within the 75 frames, or repeated shakes
        // would make it wander.
        Assert.Equal(place, button.LocalPosition);
    }

    /// <summary>
    /// The fields follow a comma, so they must hold at least one pair. Defaults replace only what
    /// is missing, and an empty url given by a test stays empty. Each promotion gets its id as its
    /// segment, so that none blocks another unless a test names a common one.
    /// </summary>
    private static PromoInfo Promo(string id, string fields)
    {
        var promo = HelperMethods.ParseJson<PromoInfo>($$"""{ "_id": "{{id}}", {{fields}} }""")!;
        promo._segmentName ??= id;
        promo._trigger ??= "auto";
        promo._type ??= "sale";
        promo._url ??= "art";
        return promo;
    }

    /// <summary>
    /// Billing has to be ready first, as offers are judged by whether their skus are sold. The half
    /// second at the end gives the lobby time to react. Called without arguments, it delivers an
    /// empty list.
    /// </summary>
    private void Receive(params PromoInfo[] promos)
    {
        _game.Until(() => IAPManager.instance!._billingSupported);
        Promos.StartRoutine(Promos.GotNewPromos(promos));
        _game.Until(() => PromoManager._allPromosDownloaded);
        _game.Wait(0.5);
    }
}
