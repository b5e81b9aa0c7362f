/*
 * Turns the texts of the tuning data into reminders that the device shows later. GotTuningData
 * fills two bags and calls CreateLocalNotifications, which drops the old plan, adds a tournament
 * notice and schedules what PlanReminders yields. Nothing is planned before the tuning data is
 * downloaded. Each message goes through ScheduleLocalNotification, which applies the test switch,
 * the night check and the player's name.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class BrainForPausing
{
    private const int MINIMUM_DELAY_FOR_NOTIFICATION = 1800;
    private const int MORNING = 8;
    private const int NIGHT = 21;

    /// <summary>A developer's switch: every notification comes within a minute.</summary>
    public static bool _testNotifs;

    private ShuffleBag<string>? _playNotifs;
    private ShuffleBag<string>? _chestNotifs;

    public void GotTuningData(TuningData data)
    {
        if (TuningDataManager.instance?._tuningDataDownloaded != true) return;
        _chestNotifs = BagOf(data.localBonusChestNotifs);
        _playNotifs = BagOf(data.localNotifs);
        CreateLocalNotifications();
    }

    /// <summary>Plans anew what the device shall tell the player while the game is closed.</summary>
    public void CreateLocalNotifications()
    {
        // Clearing comes before the checks, so a player who has turned notifications off loses
        // those already planned too. A missing log does not count as turned off.
        DeviceNotifs.ClearNotificationsAndBadge();
        if (TuningDataManager.instance?._tuningDataDownloaded != true
            || DataPersister.instance._log?.notifications == false)
            return;
        PlanTournamentNotice();
        if (Bonus.instance is not { } bonus || _chestNotifs is not { Count: > 0 } chests) return;

        var now = WallClock.Now;
        foreach (var (text, seconds) in PlanReminders(now, bonus.SecondsUntilNextBonus(), chests, _playNotifs))
            ScheduleLocalNotification(text, seconds);
    }

    /// <summary>A player who is back needs none of the old reminders.</summary>
    public void ClearRemindersUnlessAway()
    {
        if (!_paused) DeviceNotifs.ClearNotificationsAndBadge();
    }

    /// <summary>
    /// Yields two chest reminders, then up to five play reminders, drawing from the bags only as
    /// the caller enumerates. At 20:00 with a bonus due in 600 seconds, the minimum of 1800 makes
    /// the first 20:30; four hours later is 00:30, which moves to 08:00. At 22:00 the first waits
    /// until 08:00 and the second comes at 15:00.
    /// </summary>
    internal static IEnumerable<(string Text, int Seconds)> PlanReminders(
        DateTime now, int secondsUntilBonus, ShuffleBag<string> chests, ShuffleBag<string>? plays)
    {
        int Until(DateTime time) => (int)(time - now).TotalSeconds;

        var ready = now.AddSeconds(Math.Max(MINIMUM_DELAY_FOR_NOTIFICATION, secondsUntilBonus));
        var first = IsDaytimeHours(ready) ? ready : NextMorning(ready);
        // one that had to wait for the morning is followed by one in the afternoon
        var second = first == ready ? ready.AddHours(4) : first.AddHours(7);
        yield return (chests.Next(), Until(first));
        yield return (chests.Next(), Until(IsDaytimeHours(second) ? second : NextMorning(second)));

        if (plays is not { Count: > 0 }) yield break;
        for (var day = 0; day < 5; day++)
        {
            // Counted from tomorrow, days one, three and five get noon, the others six in the
            // evening.
            var hour = day % 2 == 0 ? 12 : 18;
            yield return (plays.Next(), Until(now.Date.AddDays(day + 1).AddHours(hour)));
        }
    }

    /// <summary>
    /// 20:59 is still day, 21:00 is night.
    /// </summary>
    private static bool IsDaytimeHours(DateTime time) => time.Hour is >= MORNING and < NIGHT;

    /// <summary>
    /// Before eight the morning belongs to the same date, otherwise to the next.
    /// </summary>
    private static DateTime NextMorning(DateTime time) =>
        time.Date.AddDays(time.Hour < MORNING ? 0 : 1).AddHours(MORNING);

    private static void PlanTournamentNotice()
    {
        if (TournamentDataManager.instance is not { } tournaments
            || !tournaments.TournamentActive(includeProgressive: false))
            return;
        // Free spins that pay a tournament's diamonds can outlast its round.
        if (tournaments._currentWinnings != 0 && TournamentDataManager._data is { } tournament
            && tournament.endTime > WallClock.UtcNow)
            ScheduleLocalNotification($"Tournament \"{tournament.displayName}\" has ended.",
                (int)(tournament.endTime - WallClock.UtcNow).TotalSeconds);
    }

    /// <summary>Plans one message, which begins with the player's name where that is known.</summary>
    public static void ScheduleLocalNotification(string msg, int secondsUntilNotif, bool throwAwayIfNight = false)
    {
        // Replaced before the night check, which therefore judges the shortened delay of 15 to 59
        // seconds.
        if (_testNotifs) secondsUntilNotif = Dice.Shared.Next(15, 60);
        if (throwAwayIfNight && !IsDaytimeHours(WallClock.Now.AddSeconds(secondsUntilNotif))) return;
        Logger.LogDetail($"ScheduleLocalNotification: secs({secondsUntilNotif}): {msg}");
        // "Come back" turns into the name, a comma and "come back". An empty text is left alone,
        // since msg[0] would throw.
        if (DataPersister._FirstName is { } name && msg.IsNotEmpty())
            msg = $"{name}, {char.ToLowerInvariant(msg[0])}{msg[1..]}";
        DeviceNotifs.ScheduleLocalNotification(msg, secondsUntilNotif, useNotifSound: true);
    }

    /// <summary>
    /// Missing texts give no bag, which the planning treats like an empty one.
    /// </summary>
    private static ShuffleBag<string>? BagOf(string[]? texts)
    {
        if (texts == null) return null;
        var bag = new ShuffleBag<string>(() => Brain.instance._rnd);
        foreach (var text in texts) bag.Add(text);
        return bag;
    }
}
