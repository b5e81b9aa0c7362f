using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Buys a package of coins or keys and gives its goods, even if the window that sold it has gone.</summary>
public static class Checkout
{
    /// <summary>
    /// Buys a package. Calls back once: with the goods that the player now has, or with null after telling what went
    /// wrong. While another purchase runs, it is null at once.
    /// </summary>
    public static void Buy(
        IAPPackageData package, TrackingEventType where, string refer, Action<PurchaseResult?> done) =>
        Buy(package, Report(package, where, refer), () => GiveGoods(package), done);

    /// <summary>Buys a package whose goods only its seller knows; calls back once, with null for a failure.</summary>
    public static void Buy(
        IAPPackageData package, TrackingEvent report, Func<PurchaseResult> giveGoods, Action<PurchaseResult?> done)
    {
        var store = IAPManager.instance!;
        if (store.IsPurchasing)
        {
            done(null);
            return;
        }
        store.AddCallbacks(Paid, Failed, queryInventory: null);
        store.Purchase(package, report);

        void Paid(GenericStoreProduct product)
        {
            store.RemoveCallbacks(Paid, Failed, queryInventory: null);
            IAPManager.AddPurchasedSkuUnverified(product);
            // The server may have other offers for a player who has bought.
            PromoManager.ResetCheckTime();
            done(giveGoods());
        }

        void Failed(string message)
        {
            store.RemoveCallbacks(Paid, Failed, queryInventory: null);
            Brain.instance.ShowGenericInfoMessage(message, cb: null, "OK", "Purchase Failed");
            done(null);
        }
    }

    /// <summary>Gives what a package holds; its coins may tick as prizes do, in the editions where they do.</summary>
    public static PurchaseResult GiveGoods(IAPPackageData package, bool mayTick = false)
    {
        var brain = Brain.instance;
        var coins = package.FinalCoinAmount(brain._vipManagerModel);
        var hasTicked = coins > 0 && mayTick && TickingCoins.TryGive(coins);
        if (coins > 0 && !hasTicked)
            brain._credits!.AddCredits(coins, addToView: true);
        var keys = IAPManager.GetKeysForSku(package.sku);
        if (keys > 0)
            brain._keyManager!.AddKeys(keys, updateView: true);
        // Last, since a new tier would change the coins that the shelf has promised.
        var points = brain._vipManagerModel!.AddPointsNoMult(package.GetFinalVIPPointsAmount(),
            TrackingEventSub2.purchase, ServerTimeManager.GetServerTimeUtcNow(safe: true), setPurchaseDate: true);
        return new PurchaseResult(coins, points, package);
    }

    /// <summary>What analytics hear of a purchase.</summary>
    public static TrackingEvent Report(IAPPackageData package, TrackingEventType where, string refer) =>
        new(TrackingEventCategory.purchase, where)
        {
            interaction = "purchase",
            refer = refer,
            sku = package.baseSku,
            usd = package.dollarPrice,
            discount = package.percentDiscount,
            coin_source = (ulong)package.FinalCoinAmount(Brain.instance._vipManagerModel),
            key_source = (ulong)IAPManager.GetKeysForSku(package.sku),
            vip_exp_source = (ulong)package.GetFinalVIPPointsAmount(),
            val = 1,
        };
}
