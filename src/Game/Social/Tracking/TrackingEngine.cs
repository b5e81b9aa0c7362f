namespace Quillmarsh.Game;

/// <summary>The door that every analytics event goes through, except reports of errors.</summary>
public static class TrackingEngine
{
    /// <summary>False keeps these events back.</summary>
    public static bool isEnabled = true;

    /// <summary>Sends the event to the game server; the queue keeps it, so later changes still travel.</summary>
    public static void UploadEvent(TrackingEvent e, bool sendToOurTrackingSystem)
    {
        if (isEnabled && sendToOurTrackingSystem)
            TrackingEventManager.UploadUserEvent(e);
    }
}
