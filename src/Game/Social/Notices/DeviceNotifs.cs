using System.Collections;
using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The reminders that the device shows while the player is away from the game's window.</summary>
public static class DeviceNotifs
{
    private const float SECONDS_UNTIL_CLEARED = 10;
    private const int NO_BADGE = -1;

    private static bool _init;
    private static int idCounter;

    private static Notifications Service => Device.Current.Notifications;

    /// <summary>Listens to the device's service, which starts once the record is loaded.</summary>
    public static void Init()
    {
        Service.Initialized += OnInitialized;
        Service.Received += OnNotificationsReceived;
        Service.Clicked += OnNotificationClicked;
        HelperMethods.CallAfterCondition(RegisterForPushNotifications, () => DataPersister.Existing?._data != null,
            BrainForPausing.instance);
    }

    public static void RegisterForPushNotifications() => Service.Initialize();

    /// <summary>Plans a message; a time in the past is refused.</summary>
    public static void ScheduleLocalNotification(string message, int secondsUntilNotif, bool useNotifSound)
    {
        if (!_init)
        {
            var level = DataPersister.Existing?._data?.xpLevel ?? 0;
            // Not yet for somebody who still learns the game; Init registers everyone once the record is loaded.
            if (level < 2)
                return;
            RegisterForPushNotifications();
        }
        if (secondsUntilNotif < 0)
        {
            Logger.LogError("DeviceNotifs.ScheduleLocalNotification: invalid notif time, aborting");
            return;
        }
        var id = idCounter++;
        var userData = new Dictionary<string, string> { ["notifType"] = "local" };
        Service.Schedule(new(id, message, "", useNotifSound, userData, Badge: 1),
            WallClock.Now.AddSeconds(secondsUntilNotif));
    }

    /// <summary>Takes back all planned messages, and the number that the last one left.</summary>
    public static void ClearNotificationsAndBadge()
    {
        if (!_init)
            return;
        Service.Badge = NO_BADGE;
        Service.CancelAll();
    }

    /// <summary>The player is back: asks the server for gifts that a notification may have told of.</summary>
    public static void OnResumeFromPause()
    {
        AskForGifts();
        HelperMethods.CallAfterDelay(() => BrainForPausing.instance?.ClearRemindersUnlessAway(),
            SECONDS_UNTIL_CLEARED, Brain.instance);
    }

    private static void OnInitialized() => _init = true;

    private static void OnNotificationsReceived(Notification notification)
    {
        AskForGifts();
        var coinReward = 0.0;
        if (notification.UserData?.GetValueOrDefault("coinReward") is { } text
            && !double.TryParse(text, CultureInfo.InvariantCulture, out coinReward))
            Logger.LogError("error parings coinReward: " + text);
        PrintNotifLog(nameof(OnNotificationsReceived), notification, coinReward);
        Report(notification, "receive");
    }

    private static void OnNotificationClicked(Notification notification)
    {
        ClearNotificationsAndBadge();
        AskForGifts();
        Brain.instance.StartRoutine(ReportClick(notification));
    }

    private static IEnumerator ReportClick(Notification notification)
    {
        while (TuningDataManager._data == null)
            yield return null;
        PrintNotifLog(nameof(OnNotificationClicked), notification, parsedCoinReward: 0);
        Report(notification, "click");
    }

    private static void AskForGifts()
    {
        if (RemoteSaves.instance is not { } server)
            return;
        // Gifts come with the answer to a save.
        server._nextGiftCheckTime = 0;
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
    }

    // Without its words: they begin with the player's name, and logs get uploaded.
    private static void PrintNotifLog(string source, Notification notification, double parsedCoinReward) =>
        Logger.Log($"DeviceNotifs.{source}: id({notification.Id}) coinReward({parsedCoinReward})");

    private static void Report(Notification notification, string what)
    {
        var serversId = notification.UserData?.GetValueOrDefault("notificationId");
        TrackingEngine.UploadEvent(new(TrackingEventCategory.channel)
        {
            sub1 = TrackingEventSub1.notification,
            txt_val = $"{notification.Title}\n{notification.Text}",
            sub5 = notification.UserData?.GetValueOrDefault("notifType") ?? "push",
            sub6 = what,
            cnt = 1,
            val = int.TryParse(serversId, out var id) ? id : notification.Id,
        }, sendToOurTrackingSystem: true);
    }
}
