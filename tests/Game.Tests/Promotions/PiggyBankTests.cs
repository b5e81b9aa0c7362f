/*
 * Tests the piggy bank from the first spin that fills it to its opening, its worth beside the
 * store's packages, and its part when the coins run out. The tests write level, points and savings
 * straight into the player's record and then read the bank's figures or click through its window.
 * Sku, savings and capacity follow tuning data that comes from the server, so a new level shows in
 * them only after a save is answered or the player has come back, and the tests wait for that
 * before they compare.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class PiggyBankTests : StoreTest
{
    /// <summary>
    /// Follows the bank's present sku, so a test that compares two banks has to keep the old price
    /// before it changes the level.
    /// </summary>
    private static double Price => IAPManager.GetUsdPriceForSku(PiggyBankModel.Sku);

    // The most coins for a dollar.
    private static double BestOfStore => Store.GetPackageData()
        .Max(package => package.FinalCoinAmount(Brain.instance._vipManagerModel) / package.dollarPrice);

    [Fact]
    public void Spins_fill_it_on_the_bar_and_once_opened_it_begins_anew_at_the_players_level()
    {
        Game.Enter("halvenrun");
        Game.PlaySpin();
        var view = LobbyTopBar.instance.Node.GetBelow<PiggyBankView>()!;
        // The first bank begins at 1.5 million and saves three times each bet.
        Assert.Equal($"{1_500_000 + 3 * Game.Machine._model!._lastBetAmount:N0}", view._savings.Text);

        // Full, though it could be opened at any time.
        Game.Record.piggyBankTotal = 3_000_000;
        // The new level does not change the bank at hand: it still opens at $0.99 and pays its
        // 3,000,000.
        Game.Record.xpLevel = 15;
        var before = Game.Record.numCoins;
        Game.Click(view.Node);
        Game.Window<PiggyBankWindow>();
        Game.See("100% full");
        Game.See("LATER");
        Game.Click("OPEN $0.99");
        TakeThanks();
        Assert.Equal((before + 3_000_000, 1), (Game.Record.numCoins, Game.Record.piggyBankBreaks));
        // The answer to a save brings the bank of level 15, which begins at 4.6 million.
        DataPersister.instance.SaveData(forceUploadSave: true);
        Game.Until(() => PiggyBankModel.Sku == "piggy1_99");
        Assert.Equal(4_600_000, PiggyBankModel.Savings);
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(15, 0)]
    [InlineData(40, 0)]
    [InlineData(40, 200_000)]
    public void An_emptied_bank_gives_more_for_a_dollar_than_any_package_on_sale_but_at_most_twice_as_much(
        int level, float vipPoints)
    {
        // Level and points are set in one run and read in the next, so that the bank and the store
        // are both tuned to them. The sale of the offer started here makes the packages as strong
        // a rival as they get in this test.
        Game.Quit();
        Game.StartWithOffers("offer-coin-store-sale");
        Game.Record.xpLevel = level;
        Game.Record.vipPoints = vipPoints;
        // Nothing saved does not mean nothing inside: Savings must still reach the store's best
        // rate, so it includes what a new bank begins with.
        Game.Record.piggyBankTotal = 0;
        Game.Quit();
        Start();
        Game.Until(() => PromoManager.instance!.GetCoinStorePromo() != null);

        Assert.InRange(PiggyBankModel.Savings / Price, BestOfStore, 2 * BestOfStore);
    }

    [Theory]
    [InlineData(15)]
    [InlineData(40)]
    public void Who_grows_into_a_larger_bank_has_not_saved_for_nothing(int level)
    {
        ComeBackAt(level - 1);
        Game.Record.piggyBankTotal = PiggyBankModel.Capacity;
        var savingsBefore = Game.Record.piggyBankTotal;
        var priceBefore = Price;
        ComeBackAt(level);
        // Weighs only the extra coins against the extra dollars. If 3,000,000 at $0.99 became
        // 4,600,000 at $1.99, the added dollar would bring 1,600,000, and that must beat the
        // store's best rate.
        Assert.True((PiggyBankModel.Savings - savingsBefore) / (Price - priceBefore) > BestOfStore);
    }

    [Theory]
    [InlineData(1_600_000, "rest")]
    [InlineData(2_500_000, "beckon")]
    public void A_well_filled_pig_hops_when_the_coins_run_out(double savings, string clip)
    {
        Game.Record.piggyBankTotal = savings;
        Game.Enter("halvenrun");
        // Takes every coin, so the spin pressed next cannot be paid for.
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        Game.PressSpin();
        Assert.Equal(clip, LobbyTopBar.instance.Node.GetBelow<PiggyBankView>()!._pig.Current);
    }

    /// <summary>
    /// A null answer means that no bank window is expected and the store has to open directly.
    /// </summary>
    [Theory]
    [InlineData(1_600_000, null)]
    [InlineData(2_500_000, "KEEP SAVING")]
    [InlineData(2_500_000, "OPEN $0.99")]
    public void Out_of_coins_the_way_to_the_store_leads_past_a_well_filled_bank_unless_the_player_buys_there(
        double savings, string? answer)
    {
        Game.Enter("halvenrun");
        // Only a bank past its first cap comes before the store.
        Game.Record.piggyBankTotal = savings;
        Brain.instance._credits!.AddCredits(-Game.Record.numCoins, addToView: true);
        var buys = answer == "OPEN $0.99";

        UiManager.instance.AddCreditsButton();
        if (answer != null)
        {
            Game.Window<PiggyBankWindow>();
            Game.Click(answer);
        }
        if (buys)
            TakeThanks();
        Game.Wait(1.5);
        // Buying in the bank ends the way to the store, while declining leads on to it. In both
        // cases nothing may be left under way.
        Assert.Equal((!buys, false), (IAPScreen.instance.Exists(), UiManager.instance._wayToCoinStore.IsUnderWay));
        Assert.False(PiggyBankWindow.ShouldShowPiggyBankOnCreditButtonClick());
    }

    /// <summary>
    /// Waits for both the store's billing and the bank's tuning data, as before that Price and
    /// Savings could still belong to the old level.
    /// </summary>
    private void ComeBackAt(int level)
    {
        Game.Record.xpLevel = level;
        Game.ComeBackAfter(TimeSpan.FromMinutes(1));
        Game.Until(() => Store._billingSupported && !Brain.instance._piggyBankModel!._needsTuningData);
    }
}
