namespace Quillmarsh.Protocol;

/// <summary>How a piggy bank fills: its first coins, its caps, and the share of each bet below each cap.</summary>
public class PiggyBankInfo
{
    /// <summary>The product that opens it; null for the first of <see cref="TuningData._piggyBankSkus"/>.</summary>
    public string? _sku;
    public double _baseAmount;
    public List<double> _caps = [];
    public List<float> _betShares = [];
}
