using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Asks the player to allow notifications; the device's log keeps the answer. The lobby registers without asking.</summary>
public static class IncentivizedPush
{
    /// <summary>What the player answered when asked to allow notifications.</summary>
    public enum IncentivizedPushStatus
    {
        HaventSeen, Yes, No,
    }

    private static bool _registeredForPush;

    /// <summary>The lobby's first pop-up never comes: the game only registers, once a run.</summary>
    public static bool TryShow(bool fromBigWin, bool reallyShow)
    {
        RegisterForPush();
        return false;
    }

    /// <summary>Opens the question, unless it is open.</summary>
    public static void Show(Template window)
    {
        if (IncentivizedPushWindow.instance.Exists())
            return;
        DataPersister.instance._log!.incPuSeenCount++;
        window.Spawn();
    }

    /// <summary>Notes the player's answer; a no keeps its time.</summary>
    public static void Answer(bool yes)
    {
        if (DataPersister.Existing?._log is not { } log)
            return;
        (log.incPuStatus, log.incPuSeenTime) = yes ? (IncentivizedPushStatus.Yes, default) : (IncentivizedPushStatus.No, WallClock.UtcNow);
        if (yes)
            RegisterForPush();
    }

    private static void RegisterForPush()
    {
        if (_registeredForPush)
            return;
        _registeredForPush = true;
        Logger.Log("RegisterForPush! YES!");
        DeviceNotifs.RegisterForPushNotifications();
    }
}
