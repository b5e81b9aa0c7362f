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

    /// <summary>The date that streaks go by. It is the server's: on a wrong clock, bought days would be over before they came.</summary>
    public static DateTime Today => ServerTimeManager.GetServerTimeUtcNow(true).Date;

    private int LastClaimedDay => (lastClaimedDate.Date - startDate.Date).Days;

    /// <summary>Which prize is due today; -1 for none.</summary>
    public int GetDailyPrizeIndex() => IsOver() || lastClaimedDate.Date >= Today ? -1 : DaysSinceStart();

    /// <summary>Its last day has passed.</summary>
    public bool IsOver() => DaysSinceStart() >= dailyPrizes.Count;

    /// <summary>The player did not come on that day, which has passed.</summary>
    public bool WasMissed(int day) => day > LastClaimedDay || missedDays.Contains(day);

    /// <summary>Notes a day's prize as taken, which may be yesterday's by now; false when it was taken before.</summary>
    public bool SetTodayClaimed(int day)
    {
        if (day <= LastClaimedDay)
            return false;
        missedDays.AddRange(Enumerable.Range(LastClaimedDay + 1, day - LastClaimedDay - 1));
        lastClaimedDate = startDate.Date.AddDays(day);
        return true;
    }

    private int DaysSinceStart() => (Today - startDate.Date).Days;
}
