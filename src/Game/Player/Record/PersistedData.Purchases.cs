namespace Quillmarsh.Game;

public partial class PersistedData
{
    public Dictionary<string, int> purchasedSkus = [];
    public int numPurchases;
    public int numPurchasesVerified;
    public double lifetimeUsdSpendVerified;

    /// <summary>Order ids of verified receipts; the newest overwrite the oldest once the list is full.</summary>
    public List<string> iapReceipts = [];

    /// <summary>How many receipts have overwritten an older one; it tells which place is next.</summary>
    public int iapRIdx;

    /// <summary>Bought products that are not delivered yet.</summary>
    public HashSet<string> owedSkus = [];
    public DateTime lastPurchaseDate;

    /// <summary>How many spins the player had made when he last bought something.</summary>
    public int lastPurchaseSpinCnt;

    /// <summary>The player's balance right before his last purchase was delivered.</summary>
    public double lastPurchaseCoinAmt;
    public string? lastSku;
}
