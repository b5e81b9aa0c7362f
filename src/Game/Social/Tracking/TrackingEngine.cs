namespace Quillmarsh.Game;

/// <summary>The one door that every analytics event goes through.</summary>
public static class TrackingEngine
{
    public static bool isEnabled = true;

    /// <summary>Sends the event to the game server; the queue keeps it, so later changes still travel.</summary>
    public static void UploadEvent(TrackingEvent e, bool sendToOurTrackingSystem)
    {
        if (isEnabled && sendToOurTrackingSystem)
            TrackingEventManager.UploadUserEvent(e);
    }
}
