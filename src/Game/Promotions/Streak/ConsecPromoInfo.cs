using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion bought once that pays a prize on each following day.</summary>
public class ConsecPromoInfo
{
    public string? _promoId;
    public DateTime startDate;
    public DateTime lastClaimedDate;
    public List<PromoInfo.ComboInfo> dailyPrizes = [];

    /// <summary>The days that have passed without their prize.</summary>
    public List<int> missedDays = [];

    /// <summary>
    /// The date on which the purchase was found to lie in the future, since the clock had been ahead when it was made.
    /// Its days then count from here.
    /// </summary>
    public DateTime? trueStart;

    /// <summary>
    /// The date that streaks go by. It is the server's: on a wrong clock, bought days would be over before they came.
    /// </summary>
    public static DateTime Today => ServerTimeManager.GetServerTimeUtcNow(safe: true).Date;

    /// <summary>The time of the player's day at which the date changes, such as "16:00".</summary>
    public static string DayBegins => Today.AddDays(1).ToLocalTime().ToString("HH:mm");

    private int LastClaimedDay => (lastClaimedDate.Date - startDate.Date).Days;

    /// <summary>Which prize is due today; -1 for none.</summary>
    public int GetDailyPrizeIndex()
    {
        var today = DaysSinceStart();
        return !IsOver() && WasMissed(today) ? today : -1;
    }

    /// <summary>The last day has passed, if the clock is right.</summary>
    public bool IsOver() => DaysSinceStart() >= dailyPrizes.Count;

    /// <summary>The streak is over on any clock: its last prize was taken, too.</summary>
    public bool IsDone() => IsOver() && !WasMissed(dailyPrizes.Count - 1);

    /// <summary>The prize of that day, which has come, was not taken.</summary>
    public bool WasMissed(int day) => day > LastClaimedDay || missedDays.Contains(day);

    /// <summary>
    /// Notes a day's prize as taken, which may be yesterday's by now; false when it was taken before.
    /// </summary>
    public bool SetTodayClaimed(int day)
    {
        // A day that a clock set ahead has skipped comes again.
        if (missedDays.Remove(day))
            return true;
        if (day <= LastClaimedDay)
            return false;
        missedDays.AddRange(Enumerable.Range(LastClaimedDay + 1, day - LastClaimedDay - 1));
        lastClaimedDate = startDate.Date.AddDays(day);
        return true;
    }

    /// <summary>Lets the days begin today if the purchase lies ahead.</summary>
    public void BeginIfAhead()
    {
        if (startDate.Date > Today)
            trueStart ??= Today;
    }

    private int DaysSinceStart()
    {
        var days = (Today - startDate.Date).Days;
        // Behind the last paid day, the days count from the true start. Once the date has caught up with that day,
        // they count from the purchase again: the clock was merely behind for once.
        var isBehind = days < LastClaimedDay;
        return isBehind && trueStart is { } start ? (Today - start.Date).Days : days;
    }
}
