using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// The client of the shop. A paid product is always in exactly one state: an open order at the shop, owed in the
/// player's record, or delivered. Each step on is one write of the record, so that no crash loses or doubles it.
/// </summary>
public partial class IAPManager : Component
{
    public static IAPManager? instance;

    /// <summary>The shop has answered and the products are known.</summary>
    public bool _billingSupported;

    private Action<GenericStoreProduct>? _onPurchaseSuccess;
    private Action<string>? _onPurchaseFail;
    private Action? _onInventory;

    private static PersistedData Record => DataPersister.instance._data!;

    /// <summary>Follows the tuning, which brings the products.</summary>
    public void AfterLoaded() => TuningDataManager.instance?.AddOnGotTuningDataCallback(GotTuningData);

    /// <summary>Lets a selling window hear of purchases and of open orders; adding twice adds once.</summary>
    public void AddCallbacks(
        Action<GenericStoreProduct>? purchaseSuccess, Action<string>? purchaseFail, Action? queryInventory)
    {
        RemoveCallbacks(purchaseSuccess, purchaseFail, queryInventory);
        _onPurchaseSuccess += purchaseSuccess;
        _onPurchaseFail += purchaseFail;
        _onInventory += queryInventory;
    }

    /// <summary>Ends what <see cref="AddCallbacks"/> has begun.</summary>
    public void RemoveCallbacks(
        Action<GenericStoreProduct>? purchaseSuccess, Action<string>? purchaseFail, Action? queryInventory)
    {
        _onPurchaseSuccess -= purchaseSuccess;
        _onPurchaseFail -= purchaseFail;
        _onInventory -= queryInventory;
    }

    protected override void OnCreated() => instance = this;

    private void GotTuningData(TuningData data)
    {
        if (data.skus.IsNotEmpty() && ReadProducts(data.skus, "tuning"))
            DiskCache.instanceCache?.Add(SKUS_CACHE, System.Text.Encoding.UTF8.GetBytes(data.skus));
        _packageData = CoinPackages(data.coinPurchaseData ?? []);
        if (!_billingSupported)
            RefreshPurchaseData(sku: null, force: true);
    }
}
