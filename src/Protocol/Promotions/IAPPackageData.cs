namespace Quillmarsh.Protocol;

/// <summary>One package on the shelves of the coin store.</summary>
public class IAPPackageData
{
    // Nobody reads packageType, percentSaleBonus, oldDollarPrice and oldSku.
    public int packageType;

    /// <summary>The coins before the player's VIP level adds to them.</summary>
    public double finalCreditAmount;

    /// <summary>The coins without the sale's bonus.</summary>
    public double baseCreditAmount;
    public float percentBonus;
    public float percentSaleBonus;

    /// <summary>By how much the price is lower than usual; it is in the price already.</summary>
    public float percentDiscount;
    public float dollarPrice;
    public float oldDollarPrice;
    public string? sku;
    public string? oldSku;

    /// <summary>The product under its usual name, for reports.</summary>
    public string? baseSku;
    public float vipPoints;
    public bool hotTag;
    public bool bestValueTag;

    /// <summary>The player's VIP level adds nothing to the coins and points.</summary>
    public bool noMultiplier;

    public IAPPackageData()
    {
    }

    public IAPPackageData(double coins, string sku, float vipPoints)
    {
        finalCreditAmount = coins;
        baseCreditAmount = coins;
        this.sku = sku;
        baseSku = sku;
        this.vipPoints = vipPoints;
        noMultiplier = true;
    }
}
