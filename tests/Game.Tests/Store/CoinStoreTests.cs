/*
 * Plays a customer of the coin store against a running game and its test server. The tests open
 * the store from the lobby, click cards by their place on the shelf, dismiss the thanks, and then
 * compare the player's record with what was promised. The helpers for this come from StoreTest,
 * which also notes the coins at the start, so that CoinsGained counts from there. Others switch
 * server faults on, and must then start the game in a way that does not wait for the shop.
 */
namespace Quillmarsh.Game.Tests;

public class CoinStoreTests : StoreTest
{
    [Fact]
    public void Hasty_clicks_buy_once_and_cannot_close_the_store_in_between()
    {
        var store = OpenStore();
        Assert.Contains("nothing is charged", store._notice!.Text);
        var cards = store.Node.GetAllBelow<StoreCard>();
        // Three clicks on two cards and an attempt to close, with no wait in between: only the
        // first click may count.
        cards[0]._button.Click();
        cards[0]._button.Click();
        cards[5]._button.Click();
        store.Hide();
        Assert.True(store.Shown());
        TakeThanks();

        // A second, ordinary purchase shows that the ignored clicks have not left the store
        // blocked. With it, exactly two charges must be on the books.
        ClickOffer(OpenStore(), 0);
        TakeThanks();
        Assert.Null(IAPScreen.instance);
        // The shop only sells in sandbox mode, which counts no dollars.
        Assert.Equal(0, Game.Record.lifetimeUsdSpendVerified);
        AssertSettled(2);
    }

    [Fact]
    public void The_shelf_promises_what_arrives_even_when_the_purchase_raises_the_VIP_level()
    {
        // The first 140 points reach the second VIP level, which adds a tenth to bought coins.
        foreach (var (promised, points) in new (double, int)[] { (18_000_000, 140), (19_800_000, 280) })
        {
            var before = Game.Record.numCoins;
            var store = OpenStore();
            // Read before the click, since the purchase itself may raise the level. The first
            // round still shows 18,000,000 although its points bring the second level; the next
            // shows 18,000,000 × 1.1 = 19,800,000, and the points reach 140 + 140 = 280.
            Assert.Equal(promised.ToString("N0"), store.Node.GetAllBelow<StoreCard>()[3]._amount.Text);
            ClickOffer(store, 3);
            TakeThanks();
            Assert.Equal((before + promised, points), (Game.Record.numCoins, Game.Record.vipPoints));
        }
        // The counter on screen may lag behind the record, so it is waited for and not compared at
        // once.
        Game.Until(() => CreditBalance.instanceTotalCredits!._textBox!.text == Game.Record.numCoins.ToString("N0"));
    }

    [Fact]
    public void The_bar_under_the_shelf_shows_the_way_to_the_next_VIP_level()
    {
        // The next level begins at 500 points.
        Game.Record.vipPoints = 250;
        var bar = OpenStore().Node.GetBelow<AnimatedProgressBar>()!;
        // 250 of 500 points fill half the width: the bar counts from zero, not from where the
        // present level began. It moves there over time, hence the wait.
        Game.Until(() => bar._fill!.LocalBounds.Width == bar.Node.Box!.Size.X / 2, seconds: 3);
    }

    [Fact]
    public void A_promotion_puts_its_own_packages_on_the_shelf_but_none_that_the_shop_does_not_sell()
    {
        // One package has a sku that the shop does not sell, the other one that it does, so a
        // single card must remain.
        var promo = HelperMethods.ParseJson<Protocol.PromoInfo>("""
            { "_id": "fair", "_segmentName": "all", "_comboInfo": [],
              "_coinStoreName": "MARSH FAIR", "_salePercent": 0.25,
              "_iapPackageData": [
                { "sku": "gone", "finalCreditAmount": 1 },
                { "sku": "qmz.promo4_99", "finalCreditAmount": 777 }] }
            """)!;
        PromoManager.instance!._promos.Add(new Promo(promo));

        var store = OpenStore();
        var card = Assert.Single(store.Node.GetAllBelow<StoreCard>());
        Assert.Equal(("MARSH FAIR", "+25%", "$4.99"), (store._title.Text, card._bonus!.Text, card._price.Text));
        ClickOffer(store, 0);
        TakeThanks();
        // The 777 coins are the package's finalCreditAmount as it stands; the 25% on the card is
        // not added once more.
        Assert.Equal((777, 25), (CoinsGained, Game.Record.vipPoints));
    }

    [Fact]
    public void A_spin_without_coins_leads_into_the_store_and_can_be_made_afterwards()
    {
        Game.Enter("halvenrun");
        // Takes the whole balance away, on screen too, so that the next press cannot pay for a
        // spin.
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        Game.PressSpin();
        var store = Game.Window<IAPScreen>();
        // The refused spin must not be counted; numSpins reaches 1 only with the press after the
        // purchase.
        Assert.Equal((true, 0), (IAPScreen._fromOutOfCoins, Game.Record.numSpins));
        ClickOffer(store, 0);
        TakeThanks();
        Game.Wait(0.5);

        Game.PressSpin();
        Game.Until(() => Game.Record.numSpins == 1);
        Game.AssertNoErrors();
    }

    [Fact]
    public void A_piggy_bank_fills_to_its_last_cap_and_does_not_bar_the_way_to_the_store()
    {
        var bank = new PiggyBankModel();
        Brain.instance._piggyBankModel = bank;
        Game.Record.piggyBankTotal = 0;
        // Three bets of 100 at a share of at most one half would bring only 150, so the expected
        // 175 needs the base amount of 100 as well, and ends at the last cap.
        bank.GotTuningData(new() { _baseAmount = 100, _caps = [150, 175], _betShares = [0.5f, 0.25f] });
        for (var spin = 0; spin < 3; spin++)
            bank.GivePiggyBankCoinsForBet(100);
        Assert.Equal((175, true), (Game.Record.piggyBankTotal, bank.IsPiggyBankDataReady));
        OpenStore();
    }

    [Fact]
    public void Without_a_shop_the_store_says_so_until_the_shop_is_back()
    {
        Game.Quit();
        Faults.Path = "/shop";
        Faults.Unavailable = true;
        // Game.Start and not the inherited Start, which waits for billing support and would not
        // return while the shop is away.
        Game.Start();
        Store.RestorePurchases();
        Answer("Restore Purchases Failed");
        var store = OpenStore();
        Assert.Contains("can't be reached", store._notice!.Text);
        ClickOffer(store, 0);
        Answer("Purchase Failed");

        // The store stays open here: its notice has to change by itself once the server answers
        // again.
        Mend();
        Game.Until(() => store._notice!.Text.Contains("nothing is charged"));
        ClickOffer(store, 0);
        TakeThanks();
        Assert.Equal(CHEAPEST_COINS, CoinsGained);
    }

    [Theory]
    [InlineData(null, "$1.99")]
    [InlineData("coin1_99,cheap,10", "???")]
    public void Prices_of_the_last_run_serve_until_the_server_answers(string? damaged, string price)
    {
        // Written over the cached price list while the first run is still up, for the next run to
        // read. With null, the list which that first run left behind is used.
        if (damaged != null)
            DiskCache.instanceCache!.Add("skus.txt", System.Text.Encoding.UTF8.GetBytes(damaged));
        Game.Quit();
        Faults.Path = "/";
        Faults.Unavailable = true;
        // With the whole server away the game is only launched, and the wait is for loading to
        // finish.
        Game.Launch();
        Game.Until(() => Brain._fullyLoaded);
        Assert.Equal(price, Store.GetPriceForSku("qmz." + CHEAPEST));
        // Billing is still unsupported, which proves that the price above came from the cache and
        // not from a late answer.
        Assert.False(Store._billingSupported);
    }
}
