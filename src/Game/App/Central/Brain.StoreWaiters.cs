using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    private Routine? _iapQueryInvWaiter;
    private Routine? _iapFailWaiter;

    /// <summary>Ends a purchase as failed unless the store answers within 15 seconds.</summary>
    public void RunIapFailWaiter(string error)
    {
        CancelIapFailWaiter();
        _iapFailWaiter = StartRoutine(CallWithDelay(() => IAPManager.instance?.AfterFailWait(error), 15));
    }

    public void CancelIapFailWaiter() => _iapFailWaiter?.Stop();

    /// <summary>Reports the product query as failed unless the store answers within 30 seconds.</summary>
    public void RunIapQueryInventoryWaiter()
    {
        CancelIapQueryInventoryWaiter();
        _iapQueryInvWaiter = StartRoutine(CallWithDelay(
            () => IAPManager.instance?.OnInitializeFailed("Query Inventory timeout."), 30));
    }

    public void CancelIapQueryInventoryWaiter() => _iapQueryInvWaiter?.Stop();

    /// <summary>Sends, once, the reports of purchases that the last run left waiting.</summary>
    private static IEnumerator PendingIapTrackingEventsTick()
    {
        // by then, all that the last run left pending is older than the 5 minutes it may wait
        yield return Wait.Seconds(330);
        PurchaseTrackingEventStorageManager.PurchaseTracking_ClearOld();
    }
}
