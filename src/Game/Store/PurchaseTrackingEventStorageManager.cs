namespace Quillmarsh.Game;

/// <summary>Keeps purchase analytics until the store has had its last word.</summary>
public static partial class PurchaseTrackingEventStorageManager
{
    private static readonly TimeSpan LONGEST_WAIT = TimeSpan.FromMinutes(5);

    /// <summary>Sends, as they are, the events that have waited too long.</summary>
    public static void PurchaseTracking_ClearOld()
    {
        if (ServerTimeManager.instance is not { _hasServerTime: true } || PersistedDataLog.GetLog()?._pendingIapEvents is not { } pending) return;
        Logger.Log("PurchaseTracking_ClearOld");
        var now = ServerTimeManager.GetServerTimeUtcNow();
        foreach (var (order, stored) in pending.ToArray())
        {
            if (stored.trackingEvent != null && now - stored.storedDate <= LONGEST_WAIT) continue;
            if (stored.trackingEvent is { } waiting) TrackingEngine.UploadEvent(waiting, true);
            pending.Remove(order);
        }
    }
}
