namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const int RECEIPTS_KEPT = 100;

    /// <summary>The product id under which the shop verifies a purchase.</summary>
    public static string GetOverrideSku(string sku) => sku;

    /// <summary>False for an order that was credited before, which also marks the record.</summary>
    public static bool IsUniqueReceipt(string receipt)
    {
        var record = DataPersister.instance._data!;
        if (!record.iapReceipts.Contains(receipt))
            return true;
        record.SetShady("duplicate receipt");
        return false;
    }

    /// <summary>Remembers a verified order and counts the purchase.</summary>
    public static void AddReceipt(string receipt, string sku, TrackingEvent tracking, bool isSandbox)
    {
        var record = DataPersister.instance._data!;
        if (record.iapReceipts.Count < RECEIPTS_KEPT)
            record.iapReceipts.Add(receipt);
        else
            record.iapReceipts[record.iapRIdx++ % RECEIPTS_KEPT] = receipt;
        record.numPurchasesVerified++;
        if (!isSandbox && !tracking.dev && !DataPersister.IsAdmin)
            record.lifetimeUsdSpendVerified += GetUsdPriceForSku(sku);
        DataPersister.instance.SaveData(true);
    }
}
