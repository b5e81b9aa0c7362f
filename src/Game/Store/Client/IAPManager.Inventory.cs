using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class IAPManager
{
    private const double SECONDS_BETWEEN_QUERIES = 60;

    /// <summary>Products that the shop has sold and whose receipts are not in the record yet.</summary>
    public HashSet<string> _unconsumedPurchases = [];

    private Routine? _query;
    private double _nextQueryTime;
    private int _queryRetries;
    private bool _isRestoring;

    /// <summary>A product that is paid and not delivered, or null.</summary>
    private string? PendingSku => Record.owedSkus.FirstOrDefault() ?? _unconsumedPurchases.FirstOrDefault();

    /// <summary>The shop has sold the product, and the record does not know yet.</summary>
    public bool HasUnconsumedSku(string? sku) => _unconsumedPurchases.Contains(Bare(sku));

    /// <summary>The product is paid, with or without a checked receipt, and its goods have not arrived.</summary>
    public bool IsPending(string? sku) => HasOwedSku(sku) || HasUnconsumedSku(sku);

    /// <summary>
    /// Looks for paid products that have not arrived, the given one or any. True when the inventory callbacks ran or
    /// will run.
    /// </summary>
    public bool RefreshPurchaseData(string? sku, bool force)
    {
        if (DataPersister.Existing?._data == null || _products.Count == 0)
            return false;
        var isFound = sku.IsEmpty() ? PendingSku != null : IsPending(sku);
        if (_billingSupported && isFound)
        {
            AnnounceInventory();
            return true;
        }
        if (_query != null)
            return true;
        if (!force && Time.Real < _nextQueryTime)
            return false;
        var isDelayed = PersistedDataLog.GetLog()?.qidt == true;
        var delay = isDelayed ? 5 + 5 * Dice.Shared.NextDouble() : 0;
        _query = StartRoutine(QueryInventory(delay));
        return true;
    }

    /// <summary>Forgets the open orders, and asks for those of the present record's player.</summary>
    public void Forget()
    {
        _unconsumedPurchases = [];
        _announced.Clear();
        Brain.instance.CancelIapQueryInventoryWaiter();
        _query?.Stop();
        _query = null;
        RefreshPurchaseData(sku: null, force: true);
    }

    /// <summary>The shop did not say what is open; it is asked again, a second later each time.</summary>
    public void OnInitializeFailed(string error)
    {
        Logger.LogWarning("IAPManager: inventory query failed: " + error);
        var report = new TrackingEvent(TrackingEventCategory.iap, TrackingEventType.warning)
        {
            txt_val = error,
            cnt = 1,
        };
        TrackingEngine.UploadEvent(report, sendToOurTrackingSystem: true);
        _query?.Stop();
        _queryRetries++;
        _query = StartRoutine(QueryInventory(_queryRetries));
        if (_isRestoring)
            EndRestoring(RESTORE_FAILED_TITLE, SHOP_AWAY);
    }

    private IEnumerator QueryInventory(double delay)
    {
        yield return Wait.Seconds(delay);
        while (!DataPersister.HasGuid)
            yield return null;
        var shop = new ShopRequest();
        Brain.instance.RunIapQueryInventoryWaiter();
        yield return shop.AskForOpenOrders();
        Brain.instance.CancelIapQueryInventoryWaiter();
        _query = null;
        if (shop.Error != null)
        {
            OnInitializeFailed(shop.Error);
            yield break;
        }
        _queryRetries = 0;
        _nextQueryTime = Time.Real + SECONDS_BETWEEN_QUERIES;
        _billingSupported = true;
        TakeOpenOrders(shop.Orders);
        AnnounceInventory();
    }

    /// <summary>Closes the orders that the record knows, and returns the others.</summary>
    private List<ShopPurchase> TakeOpenOrders(List<ShopPurchase> open)
    {
        List<ShopPurchase> unknown = [];
        foreach (var order in open)
        {
            if (Record.iapReceipts.Contains(order.orderId!))
                CloseOrder(order.orderId!);
            else
                unknown.Add(order);
        }
        _unconsumedPurchases = [.. unknown.Select(order => Bare(order.sku))];
        return unknown;
    }

    // While the record cannot be written, the open order is the only proof that would outlast this run.
    private void CloseOrder(string orderId)
    {
        DataPersister.instance.OnceWritten(() => StartRoutine(new ShopRequest().Close(orderId)));
        DataPersister.instance.SaveData();
    }

    private void AnnounceInventory()
    {
        _onInventory.Raise();
        var restoring = _isRestoring;
        if (PendingSku is { } sku)
        {
            _isRestoring = false;
            ShowPendingSkuDialog(sku, force: restoring, overWindow: restoring);
        }
        else if (restoring)
            EndRestoring("Restore Purchases", "Everything you bought has arrived. There is nothing to restore.");
    }
}
