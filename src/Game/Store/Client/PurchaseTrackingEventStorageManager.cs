namespace Quillmarsh.Game;

/// <summary>Keeps purchase analytics until the store has had its last word.</summary>
public static class PurchaseTrackingEventStorageManager
{
    private static readonly TimeSpan LONGEST_WAIT = TimeSpan.FromMinutes(5);

    /// <summary>Holds a purchase's event back until its goods are delivered.</summary>
    public static void Keep(string sku, TrackingEvent purchase) =>
        PersistedDataLog.GetLog()?._pendingIapEvents[sku] = new()
        {
            storedDate = ServerTimeManager.GetServerTimeUtcNow(safe: true),
            trackingEvent = purchase,
        };

    /// <summary>The goods are delivered: their event goes out as a success.</summary>
    public static void Send(string sku)
    {
        if (PersistedDataLog.GetLog()?._pendingIapEvents is not { } pending || !pending.Remove(sku, out var stored))
            return;
        if (stored.trackingEvent is not { } purchase)
            return;
        purchase.success = true;
        TrackingEngine.UploadEvent(purchase, sendToOurTrackingSystem: true);
    }

    /// <summary>Sends, as they are, the events that have waited too long.</summary>
    public static void PurchaseTracking_ClearOld()
    {
        if (ServerTimeManager.instance?._hasServerTime != true)
            return;
        if (PersistedDataLog.GetLog()?._pendingIapEvents is not { } pending)
            return;
        Logger.LogDetail("PurchaseTracking_ClearOld");
        var now = ServerTimeManager.GetServerTimeUtcNow();
        foreach (var (sku, stored) in pending.ToArray())
        {
            if (stored.trackingEvent is { } purchase)
            {
                if (now - stored.storedDate <= LONGEST_WAIT)
                    continue;
                TrackingEngine.UploadEvent(purchase, sendToOurTrackingSystem: true);
            }
            pending.Remove(sku);
        }
    }
}
