/*
 * Fills a shelf window with a card for each coin package on sale, and titles it after the running
 * promotion or after how the player got here. OnCreated publishes the window in instance, OnStart
 * builds title and cards, and OnDestroyed takes the shared state back. Since _fromOutOfCoins is
 * static and read in OnStart, it has to be set before the window starts.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The coin store.</summary>
public class IAPScreen : ShelfWindow
{
    /// <summary>The store while it is open; new tuning waits for its closing.</summary>
    public static IAPScreen? instance;

    /// <summary>A spin that could not be paid has led here.</summary>
    public static bool _fromOutOfCoins;

    /// <summary>Where the player came from, for reports.</summary>
    public static string _refer = "";

    public Label _title = null!;

    /// <summary>The pictures of the packages, the smallest first.</summary>
    public Sprite[] _piles = [];

    protected override TrackingEventType Kind => TrackingEventType.coin_store;

    protected override string Refer => _fromOutOfCoins ? "out_of_coins" : _refer;

    protected override void OnCreated()
    {
        instance = this;
        base.OnCreated();
    }

    protected override void OnStart()
    {
        base.OnStart();
        var sale = PromoManager.instance.OrNull()?.GetCoinStorePromo()?._info;
        var saleName = sale?._coinStoreName;
        // The name of a sale wins. The plea to stock up needs a player who can't pay even the
        // lowest bet; having no machine model counts as that too.
        if (saleName.IsNotEmpty())
            _title.Text = saleName;
        else if (_fromOutOfCoins && SlotMachineModel.Current?.CanPayLowestBet != true)
            _title.Text = "OUT OF COINS? STOCK UP!";
        // Filtering comes before Take, so a package left out uses up no picture. Take keeps
        // _piles[i] in range: six valid packages and five pictures make five cards.
        var packages = Store.GetPackageData()
            .Where(package => package.finalCreditAmount > 0 && Store.IsValidSku(package.sku))
            .Take(_piles.Length).ToArray();
        for (var i = 0; i < packages.Length; i++)
        {
            var package = packages[i];
            var coins = package.FinalCoinAmount(Brain.instance._vipManagerModel);
            var flag = package.bestValueTag ? null : FlagText(package, sale);
            AddCard(i, packages.Length).Set(package, _piles[i], coins.ToString("N0"), package.bestValueTag, flag);
        }
        DoneLoading();
    }

    protected override void AfterShow()
    {
        base.AfterShow();
        Tracking.CompleteObjective(TrackingObjective.SawScreenCoins);
    }

    protected override void BeforeClose() => ShowCollectChestWindow();

    protected override void OnDestroyed()
    {
        // A store that has been replaced by a newer one leaves the newer one's state alone.
        if (instance == this)
        {
            instance = null;
            _fromOutOfCoins = false;
            UiManager.instance.OrNull()?._wayToCoinStore.End();
        }
        base.OnDestroyed();
    }

    // Who leaves still unable to spin is reminded of the free coins that wait.
    private static void ShowCollectChestWindow()
    {
        var machine = SlotMachine.instance;
        // Without a live, loaded machine and its model this is false, so no reminder comes up.
        var cannotSpin = machine?.IsLive == true && machine._themeLoaded && machine._model?.CanPayForSpin() == false;
        if (!cannotSpin)
            return;
        var hasFreeCoins = Bonus.instance?._IsBonusReady == true || DailyGiftController.HasGift;
        if (hasFreeCoins && !UiManager.instance._wayToCoinStore.HasPassedPiggyBank)
            UiManager.instance.ShowCollectChestWindow();
    }

    private static string? FlagText(IAPPackageData package, PromoInfo? sale)
    {
        // A sale goes before the package's own bonus. Its share is a fraction, so 0.25 reads
        // "-25%" for a discount and "+25%" otherwise, while percentBonus already counts in
        // percent.
        if (sale?._salePercent > 0)
        {
            var sign = sale._saleType == PromoInfo.SaleType.DiscountSale ? "-" : "+";
            return sign + sale._salePercent.ToString("#0%");
        }
        return package.hotTag && package.percentBonus > 0 ? $"+{package.percentBonus:N0}%" : null;
    }
}
