namespace Quillmarsh.Game;

/// <summary>The door that every analytics event goes through, except reports of errors.</summary>
public static class TrackingEngine
{
    /// <summary>False keeps these events back.</summary>
    public static bool isEnabled = true;

    /// <summary>Queues the event for the game server. Changes made to it before it is sent travel too.</summary>
    public static void UploadEvent(TrackingEvent e, bool sendToOurTrackingSystem)
    {
        if (isEnabled && sendToOurTrackingSystem)
            TrackingEventManager.UploadUserEvent(e);
    }
}
