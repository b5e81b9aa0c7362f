namespace Quillmarsh.Game;

public partial class PersistedData
{
    public Dictionary<string, int> purchasedSkus = [];
    public int numPurchases;
    public int numPurchasesVerified;
    public double lifetimeUsdSpendVerified;

    /// <summary>Order ids of verified receipts; the newest overwrite the oldest once the list is full.</summary>
    public List<string> iapReceipts = [];
    public int iapRIdx;

    /// <summary>Bought products that are not delivered yet.</summary>
    public HashSet<string> owedSkus = [];
    public DateTime lastPurchaseDate;
    public int lastPurchaseSpinCnt;
    public double lastPurchaseCoinAmt;
    public string? lastSku;
}
