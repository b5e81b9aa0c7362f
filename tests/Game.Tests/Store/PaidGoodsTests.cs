/*
 * Breaks purchases at chosen points and checks that each charge still brings its goods exactly
 * once. A test crashes the game, closes it or lets the server fail, then carries on as a player
 * would: answer the message, take the thanks, try again or restore. Nearly all of the evidence is
 * gathered in AssertSettled, which restarts the game, restores purchases and compares the server's
 * orders with the coins, VIP points and purchase count in the record. Faults stay on until Mend is
 * called, directly or through CrashAndStart.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

/// <summary>Whatever happens between the click and the coins, what is paid arrives, and arrives once.</summary>
public class PaidGoodsTests : StoreTest
{
    private const string PENDING = "Found Pending Purchase!";
    private const string FAILED = "Purchase Failed";

    /// <summary>
    /// How far a purchase has come when the record stops being saved; the test below turns each
    /// value into a hook at that point.
    /// </summary>
    public enum Moment
    {
        Sold,
        ReceiptSaved,
        GoodsGivenUnsaved,
        NothingEverSaved,
    }

    [Theory]
    [InlineData(Moment.Sold)]
    [InlineData(Moment.ReceiptSaved)]
    [InlineData(Moment.GoodsGivenUnsaved)]
    [InlineData(Moment.NothingEverSaved)]
    public void After_a_crash_the_next_start_hands_the_goods_over(Moment crash)
    {
        var store = OpenStore();
        // Saving is cut off from within the success callback: what was written before it remains,
        // what follows is lost.
        if (crash == Moment.ReceiptSaved)
            Store.AddCallbacks(purchaseSuccess: _ => StopSaving(), purchaseFail: null, queryInventory: null);
        else if (crash == Moment.GoodsGivenUnsaved)
            IAPManager._onCoinSkuBought += _ => StopSaving();
        else if (crash == Moment.NothingEverSaved)
            StopSaving();
        // For NothingEverSaved, saving is already off at this click, so the next start has only
        // the server to learn of the sale from.
        ClickOffer(store, 0);
        // Here the run ends between the sale and the delivery, so there are no thanks to take. In
        // the other cases the player has already seen the goods, and loses them with the unsaved
        // record.
        if (crash == Moment.Sold)
            Game.Until(() => Store.HasUnconsumedSku(CHEAPEST));
        else
            TakeThanks();

        CrashAndStart();
        // Shows that the crash really took the coins back; without this, a delivery that had been
        // saved would pass as a repaired one.
        Assert.Equal(0, CoinsGained);
        Answer(PENDING);
        TakeThanks();
        AssertSettled(1);
    }

    [Fact]
    public void Closing_the_game_at_any_frame_of_a_purchase_loses_nothing()
    {
        // Leaves after 0, 1, 2 and 3 frames of a thirtieth of a second. The record is kept from
        // round to round, so the charges add up.
        for (var frames = 0; frames < 4; frames++)
        {
            var store = OpenStore();
            store.Node.GetBelow<StoreCard>()!._button.Click();
            Game.Wait(frames / 30.0);
            Game.Quit();
            Start();
            // Nothing is pending if no sale came about or its goods have already arrived; then no
            // message is to be expected.
            if (!Store.IsPending(CHEAPEST))
                continue;
            Answer(PENDING);
            TakeThanks();
        }
        // How many of the four clicks end in a charge depends on timing. At least one must, or the
        // check below would pass with zero purchases.
        Assert.NotEqual(0, Charges);
        AssertSettled((int)Charges);
    }

    [Fact]
    public void An_order_that_stayed_open_after_its_delivery_is_closed_and_not_delivered_again()
    {
        Faults.Path = "/shop/consume";
        Faults.Unavailable = true;
        ClickOffer(OpenStore(), 0);
        TakeThanks();
        // The goods are there, but the order could not be closed. AssertSettled mends the server,
        // restores, and waits for this count to fall to zero without more coins arriving.
        Assert.Equal(1, OpenOrders);
        AssertSettled(1);
    }

    [Theory]
    [InlineData("/shop/purchases", nameof(Faults.Unavailable), 0)]
    [InlineData("/shop/buy", nameof(Faults.Unavailable), 0)]
    [InlineData(PlayedGame.RECEIPT_CHECK, nameof(Faults.Unavailable), 1)]
    [InlineData(PlayedGame.RECEIPT_CHECK, nameof(Faults.BrokenJson), 1)]
    [InlineData(PlayedGame.RECEIPT_CHECK, nameof(Faults.WrongHash), 1)]
    [InlineData(PlayedGame.RECEIPT_CHECK, nameof(Faults.OtherDevice), 1)]
    public void A_server_that_is_away_or_lies_gives_nothing_and_the_next_try_does_not_pay_again(
        string path, string fault, int charged)
    {
        var store = OpenStore();
        Faults.Path = path;
        // The fault is set by its name because attribute arguments must be constants; nameof lets
        // the compiler check the names.
        Faults.GetType().GetProperty(fault)!.SetValue(Faults, true);
        ClickOffer(store, 0);
        Game.Window<DownloadingAndErrorDialog>();
        // Half a minute with the fault still on: neither coins nor a further charge may come in
        // meanwhile.
        Game.Wait(30);
        // Faults before the sale leave no charge, those at the receipt check leave one. In both
        // cases the second click below must end with a single charge in total.
        Assert.Equal((0, charged), (CoinsGained, Charges));

        Mend();
        Answer(FAILED);
        ClickOffer(store, 0);
        TakeThanks();
        Assert.False(Game.Record.shady);
        AssertSettled(1);
    }

    [Theory]
    [InlineData(nameof(Faults.BrokenJson))]
    [InlineData(nameof(Faults.WrongHash))]
    [InlineData(nameof(Faults.OtherDevice))]
    public void A_sale_whose_answer_is_spoilt_is_found_and_delivered_by_the_open_store(string fault)
    {
        var store = OpenStore();
        Faults.Path = "/shop/buy";
        Faults.GetType().GetProperty(fault)!.SetValue(Faults, true);
        // The sale itself goes through and only its answer is spoilt. After the failure message
        // there is no second click; the thanks must come from the open store finding the order.
        ClickOffer(store, 0);
        Answer(FAILED);
        TakeThanks();
        AssertSettled(1);
    }

    [Fact]
    public void A_receipt_that_is_accepted_after_the_player_has_left_is_offered_in_the_lobby()
    {
        var store = OpenStore();
        Faults.Path = PlayedGame.RECEIPT_CHECK;
        Faults.Unavailable = true;
        ClickOffer(store, 0);
        // The player has now paid, but the receipt cannot be checked. The timeout is then called
        // directly, which spares the test the wait.
        Game.Until(() => Store.HasUnconsumedSku(CHEAPEST));
        Store.AfterFailWait("Purchase timeout.");
        Answer(FAILED);
        store.Hide();
        Game.Wait(0.5);

        // Neither a restart nor a click follows: once the server answers, the lobby must bring up
        // the pending purchase on its own.
        Mend();
        Answer(PENDING);
        TakeThanks();
        AssertSettled(1);
    }

    [Fact]
    public void An_owed_product_is_delivered_by_the_store_without_a_second_charge()
    {
        Store.PurchaseWithoutConsume(CHEAPEST);
        // Paid for and noted as owed, with no coins given yet; opening the store is enough to
        // deliver it.
        Game.Until(() => IAPManager.HasOwedSku(CHEAPEST));
        Assert.Equal(0, CoinsGained);

        OpenStore();
        TakeThanks();
        AssertSettled(1);
    }

    [Fact]
    public void Restoring_brings_owed_keys_and_the_coins_for_an_offer_that_has_ended()
    {
        var keys = Game.Record.keyCount;
        foreach (var sku in (string[])["unlock2_99", "promo4_99"])
        {
            Store.PurchaseWithoutConsume(sku);
            Game.Until(() => IAPManager.HasOwedSku(sku));
        }
        UiManager.instance.OptionsButtonPressed();
        Game.Window<OptionsScreen>().RestorePurchasesButtonPressed();
        // Each owed product has its own message and its own thanks. The keys grow by 4, the coins
        // by 3,600,000, and restoring adds no charge to the two already made.
        for (var product = 0; product < 2; product++)
        {
            Answer(PENDING);
            TakeThanks();
        }
        // The keys are the product's own; the coins are what the store gives for the offer's price.
        Assert.Equal((keys + 4, 3_600_000, 2), (Game.Record.keyCount, CoinsGained, Charges));
        Assert.Empty(Game.Record.owedSkus);
    }

    [Fact]
    public void Nothing_is_sold_while_the_record_is_being_replaced()
    {
        string? refusal = null;
        // The refusal comes through this callback, so it has to be in place before the purchase is
        // tried.
        Store.AddCallbacks(purchaseSuccess: null, purchaseFail: message => refusal = message, queryInventory: null);
        UiManager.instance._getNewestSave = true;
        Store.Purchase(new IAPPackageData(coins: 1, CHEAPEST, vipPoints: 0), new TrackingEvent());
        Game.Wait(1);
        Assert.NotNull(refusal);
        Assert.Equal(0, Charges);
    }

    [Fact]
    public void The_report_of_goods_that_nobody_collects_goes_out_after_five_minutes()
    {
        Store.PurchaseWithoutConsume(CHEAPEST);
        Game.Until(() => IAPManager.HasOwedSku(CHEAPEST));
        var waiting = DataPersister.instance._log!._pendingIapEvents;
        PurchaseTrackingEventStorageManager.PurchaseTracking_ClearOld();
        // The first clearing must leave the fresh report alone, which Single confirms. Dating it
        // back by six minutes puts it past the limit of five, and the second clearing removes it.
        Assert.Single(waiting).Value.storedDate -= TimeSpan.FromMinutes(6);
        PurchaseTrackingEventStorageManager.PurchaseTracking_ClearOld();
        Assert.Empty(waiting);
    }
}
