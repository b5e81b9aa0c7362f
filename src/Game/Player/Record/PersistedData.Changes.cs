using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class PersistedData
{
    /// <summary>Keeps a timed promotion action until it ends.</summary>
    public void AddPassivePromoAction(PromoAction action) =>
        passivePromoActions = [.. passivePromoActions ?? [], action];

    /// <summary>Marks the record as suspicious.</summary>
    public void SetShady(string reason)
    {
        TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.debug, TrackingEventType.hacker)
        {
            val = 1,
            sub3 = "shady",
            sub4 = reason,
        }, true);
        shady = true;
    }

    public void UnsetShady() => shady = false;
}
