using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>What the device shall tell the player while the game is closed.</summary>
public static class DeviceNotifs
{
    private static int _lastId;

    /// <summary>Plans a message; a time in the past is refused.</summary>
    public static void ScheduleLocalNotification(string message, int secondsUntilNotif)
    {
        if (secondsUntilNotif < 0)
        {
            Logger.LogError("DeviceNotifs.ScheduleLocalNotification: invalid notif time, aborting");
            return;
        }
        Device.Current.ScheduleNotification(++_lastId, GameConsts.PRODUCT_NAME, message, WallClock.Now.AddSeconds(secondsUntilNotif));
    }

    /// <summary>Takes back all that is planned.</summary>
    public static void ClearNotificationsAndBadge() => Device.Current.CancelNotifications();

    /// <summary>The player is back: asks the server for gifts that a notification may have told of.</summary>
    public static void OnResumeFromPause()
    {
        RemoteSaves.instance?._nextGiftCheckTime = 0;
        ClearNotificationsAndBadge();
    }
}
