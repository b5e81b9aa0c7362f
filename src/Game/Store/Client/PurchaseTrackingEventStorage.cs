namespace Quillmarsh.Game;

/// <summary>Purchase analytics that wait for the store's last word.</summary>
public class PurchaseTrackingEventStorage
{
    public DateTime storedDate;
    public TrackingEvent? trackingEvent;
}
