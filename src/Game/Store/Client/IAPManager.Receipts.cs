using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const int RECEIPTS_KEPT = 100;

    /// <summary>Called after a delivered coin package with the number of those bought so far.</summary>
    public static Action<int>? _onCoinSkuBought;

    /// <summary>Called after a delivered promotion with the number of those bought so far.</summary>
    public static Action<int>? _onPromoSkuBought;

    private DateTime _spendDay;

    /// <summary>Real dollars spent today in this run; sandbox purchases cost none.</summary>
    public float _USDSpendToday
    {
        get => _spendDay == WallClock.Today ? field : 0;
        private set
        {
            field = value;
            _spendDay = WallClock.Today;
        }
    }

    /// <summary>The product id under which the shop verifies a purchase: here always its own.</summary>
    public static string GetOverrideSku(string sku) => sku;

    /// <summary>Whether an order is new. One that was credited before marks the record as shady.</summary>
    public static bool IsUniqueReceipt(string receipt)
    {
        if (!Record.iapReceipts.Contains(receipt))
            return true;
        Record.SetShady("duplicate receipt");
        return false;
    }

    /// <summary>Remembers a verified order and that its goods are owed, since a receipt can't be used again.</summary>
    public static void AddReceipt(string receipt, string sku, TrackingEvent tracking, bool isSandbox)
    {
        var record = Record;
        if (record.iapReceipts.Count < RECEIPTS_KEPT)
            record.iapReceipts.Add(receipt);
        else
        {
            // The new receipt takes the place of the oldest.
            record.iapReceipts[record.iapRIdx % RECEIPTS_KEPT] = receipt;
            record.iapRIdx++;
        }
        AddOwedSku(sku);
        var costsNothing = isSandbox || tracking.dev || DataPersister.IsAdmin;
        AddPurchasedSkuVerified(sku, isSandbox: costsNothing);
        PurchaseTrackingEventStorageManager.Keep(Bare(sku), tracking);
        DataPersister.instance.SaveData(forceUploadSave: true);
    }

    /// <summary>The record knows the product as paid and not delivered.</summary>
    public static bool HasOwedSku(string? sku) => Record.owedSkus.Contains(Bare(sku));

    /// <summary>Notes in the record that a product is paid and not delivered.</summary>
    public static void AddOwedSku(string sku) => Record.owedSkus.Add(Bare(sku));

    /// <summary>Notes in the record that a product is no longer owed.</summary>
    public static void RemoveOwedSku(string sku) => Record.owedSkus.Remove(Bare(sku));

    /// <summary>Counts a purchase that the server has confirmed.</summary>
    public static void AddPurchasedSkuVerified(string sku, bool isSandbox)
    {
        Record.numPurchasesVerified++;
        if (isSandbox)
            return;
        var dollars = GetUsdPriceForSku(sku);
        Record.lifetimeUsdSpendVerified += dollars;
        instance?._USDSpendToday += dollars;
    }

    /// <summary>
    /// Counts the purchase, and no longer owes its goods.
    /// Call it in the success callback, right before giving them; the record is saved afterwards.
    /// </summary>
    public static void AddPurchasedSkuUnverified(GenericStoreProduct product)
    {
        var record = Record;
        var sku = Bare(product.productId);
        RemoveOwedSku(sku);
        record.numPurchases++;
        record.purchasedSkus[sku] = record.purchasedSkus.GetValueOrDefault(sku) + 1;
        record.lastSku = sku;
        record.lastPurchaseDate = ServerTimeManager.GetServerTimeUtcNow(safe: true);
        record.lastPurchaseSpinCnt = record.numSpins;
        record.lastPurchaseCoinAmt = Math.Round(record.numCoins);
        PurchaseTrackingEventStorageManager.Send(sku);
    }

    // The listeners may save, so they hear of it only when the goods are in the record.
    private static void AnnounceDelivery(string sku)
    {
        if (sku.StartsWith(COIN_PRODUCTS, StringComparison.Ordinal))
            _onCoinSkuBought.Raise(NumberBought(COIN_PRODUCTS));
        else if (sku.StartsWith(PROMO_PRODUCTS, StringComparison.Ordinal))
            _onPromoSkuBought.Raise(NumberBought(PROMO_PRODUCTS));
    }

    private static int NumberBought(string kind) => Record.purchasedSkus
        .Where(bought => bought.Key.StartsWith(kind, StringComparison.Ordinal))
        .Sum(bought => bought.Value);
}
