using System.Globalization;
using System.Text;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const string SKUS_CACHE = "skus.txt";
    private const string SKU_PREFIX = GameConsts.GAME_ID + ".";
    private const string COIN_PRODUCTS = "coin";
    private const string PROMO_PRODUCTS = "promo";
    private const string PRICE_ERROR = "MAT";

    /// <summary>The coin packages of the tuning, the cheapest first.</summary>
    public IAPPackageData[] _packageData = [];

    /// <summary>Each product's price as it is shown.</summary>
    public Dictionary<string, string> _skuPrices = [];

    private List<SkuInfo> _products = [];

    /// <summary>What a product costs in US dollars, with or without the game's prefix in its name.</summary>
    public static float GetUsdPriceForSku(string? sku)
    {
        if (sku.IsEmpty())
        {
            RemoteSaves.instance?.UploadUserError(PRICE_ERROR, "GetUsdPriceForSku: empty sku", alsoSendLogDump: false);
            // No product costs this, so that it stands out in reports.
            return 12.34f;
        }
        if (Product(sku) is { } product)
            return product.Dollars;
        RemoteSaves.instance?.UploadUserError(PRICE_ERROR,
            "GetUsdPriceForSku: missing sku: " + sku, alsoSendLogDump: false);
        return 0;
    }

    /// <summary>The VIP points that come with a product, before the player's multiplier.</summary>
    public static float GetVipPointsForSku(string? sku) => Product(sku)?.VipPoints ?? 0;

    /// <summary>The keys that come with a product.</summary>
    public static int GetKeysForSku(string? sku) => Product(sku)?.Keys ?? 0;

    /// <summary>A package that gives the same at every VIP tier; without points, it has those of its product.</summary>
    public static IAPPackageData FixedPackage(string? sku, double coins, float vipPoints = 0) =>
        new(coins, sku ?? "", vipPoints) { dollarPrice = Product(sku)?.Dollars ?? 0 };

    /// <summary>The price as it is shown; question marks for an unknown product.</summary>
    public string GetPriceForSku(string? sku) => _skuPrices.GetValueOrDefault(Bare(sku), "???");

    /// <summary>The shop sells that product.</summary>
    public bool IsValidSku(string? sku) => _skuPrices.ContainsKey(Bare(sku));

    /// <summary>The coin packages on sale now: those of a coin-store promotion, else the tuning's.</summary>
    public IAPPackageData[] GetPackageData()
    {
        var onSale = PromoManager.instance.OrNull()?.GetCoinStorePromo()?._info._iapPackageData;
        return onSale?.Count > 0 ? [.. onSale] : _packageData;
    }

    /// <summary>The packages of keys, in the order of the product list.</summary>
    public IAPPackageData[] GetKeyPackages() =>
        [.. _products.Where(product => product.Keys > 0).Select(product => Package(product, 0))];

    /// <summary>Takes the product list of the last run, which serves until the tuning arrives.</summary>
    public void GetSkusFromCache()
    {
        if (_products.Count > 0 || DiskCache.instanceCache?.Get(SKUS_CACHE) is not { } bytes)
            return;
        var isReadable = ReadProducts(Encoding.UTF8.GetString(bytes), "SKUS_CACHE");
        if (!isReadable)
            DiskCache.instanceCache.DeleteFile(SKUS_CACHE);
    }

    // A product's name without the game's prefix.
    private static string Bare(string? sku)
    {
        if (sku == null)
            return "";
        return sku.StartsWith(SKU_PREFIX, StringComparison.Ordinal) ? sku[SKU_PREFIX.Length..] : sku;
    }

    private static SkuInfo? Product(string? sku) => instance?._products.Find(product => Bare(product.Sku) == Bare(sku));

    private bool ReadProducts(string text, string source)
    {
        try
        {
            _products = SkuInfo.ReadList(text);
        }
        catch (FormatException e)
        {
            Logger.LogWarning($"IAPManager: {source} failed to parse. error={e.GetType()}, {e.Message}, data={text}");
            return false;
        }
        _skuPrices = [];
        foreach (var product in _products)
            _skuPrices[Bare(product.Sku)] = "$" + product.Dollars.ToString("N2", CultureInfo.InvariantCulture);
        return true;
    }

    private IAPPackageData[] CoinPackages(List<float> coins)
    {
        var products = _products.Where(product =>
            product.Dollars > 0 && Bare(product.Sku).StartsWith(COIN_PRODUCTS, StringComparison.Ordinal));
        var packages = products.Zip(coins, (product, amount) => Package(product, amount)).ToArray();
        if (packages.Length == 0)
            return packages;
        var cheapest = packages[0];
        foreach (var package in packages)
        {
            var timesAsMuch = package.baseCreditAmount / package.dollarPrice
                / (cheapest.baseCreditAmount / cheapest.dollarPrice);
            // To the nearest 5 %.
            package.percentBonus = (float)Math.Round((timesAsMuch - 1) * 20) * 5;
        }
        packages[packages.Length / 2].hotTag = true;
        packages.MaxBy(package => package.percentBonus)!.bestValueTag = true;
        return packages;
    }

    // A package that gives more at a higher VIP tier.
    private static IAPPackageData Package(SkuInfo product, double coins) =>
        new(coins, Bare(product.Sku), product.VipPoints) { dollarPrice = product.Dollars, noMultiplier = false };
}
