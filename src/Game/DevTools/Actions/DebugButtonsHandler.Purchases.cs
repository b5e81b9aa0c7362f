using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Purchases that are paid and not handed out, to try how the game makes up for them.
public sealed partial class DebugButtonsHandler
{
    [Bindable]
    public void BuyCoinPack() => BuyUnconsumed(IAPManager.instance?._packageData.ElementAtOrDefault(2)?.sku);

    [Bindable]
    public void BuyPiggyBankUnconsumed() => BuyUnconsumed(TuningDataManager._data?._piggyBankSkus?.FirstOrDefault());

    [Bindable]
    public void BuyKeyUnlockUnconsumed() => BuyUnconsumed("unlock1_99");

    [Bindable]
    public void BuyPromoSku()
    {
        var skus = IAPManager.instance?._skuPrices.Keys;
        BuyUnconsumed(skus?.FirstOrDefault(sku => sku.StartsWith("promo", StringComparison.Ordinal)));
    }

    /// <summary>The next promotion that is bought stays owed.</summary>
    [Bindable]
    public void BuyPromoUnconsumed()
    {
        Promo._unconsumedPurchase = true;
        Hide();
    }

    private void BuyUnconsumed(string? sku)
    {
        if (sku == null)
            Logger.LogWarning("The store has no such product.");
        else
            IAPManager.instance?.PurchaseWithoutConsume(sku);
        Hide();
    }
}
