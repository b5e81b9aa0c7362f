using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Asks the player to allow notifications; the device's log keeps the answer. The lobby registers without asking.
/// </summary>
public static class IncentivizedPush
{
    /// <summary>What the player answered when asked to allow notifications.</summary>
    public enum IncentivizedPushStatus
    {
        HaventSeen, Yes, No,
    }

    private static int _incPushVariant = -1;
    private static bool _registeredForPush;

    /// <summary>The lobby's first pop-up never comes: the game only registers, once a run.</summary>
    public static bool TryShow(bool fromBigWin, bool reallyShow)
    {
        RegisterForPush();
        return false;
    }

    /// <summary>Tuning names no variant that would wait for a big win, so the game registers anew.</summary>
    public static void GotTuningData()
    {
        _incPushVariant = 0;
        _registeredForPush = false;
        Logger.Log($"RegisterForPush.GotTuningData: _incPushVariant({_incPushVariant})"
            + $" incPuStatus({PersistedDataLog.GetLog()?.incPuStatus})");
        RegisterForPush();
    }

    /// <summary>A routine that opens the question after a pause, once no other window is in its way.</summary>
    public static IEnumerator ShowIncentivizedPushWindowCor()
    {
        yield return Wait.Seconds(3);
        yield return Wait.Until(() => UiManager.instance.IsFree);
        Show(Assets.Load<Template>("push-permission")!);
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
        var log = DataPersister.Existing?._log;
        if (log == null)
            return;
        log.incPuStatus = yes ? IncentivizedPushStatus.Yes : IncentivizedPushStatus.No;
        log.incPuSeenTime = yes ? default : WallClock.UtcNow;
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
