namespace Quillmarsh.Protocol;

/// <summary>One package on the shelves of the coin store.</summary>
public class IAPPackageData
{
    public int packageType;
    public double finalCreditAmount;
    public double baseCreditAmount;
    public float percentBonus;
    public float percentSaleBonus;
    public float percentDiscount;
    public float dollarPrice;
    public float oldDollarPrice;
    public string? sku;
    public string? oldSku;
    public string? baseSku;
    public float vipPoints;
    public bool hotTag;
    public bool bestValueTag;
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
