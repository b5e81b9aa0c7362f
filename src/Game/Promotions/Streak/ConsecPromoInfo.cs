using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion bought once that pays a prize on each following day.</summary>
public class ConsecPromoInfo
{
    public string? _promoId;
    public DateTime startDate;
    public DateTime lastClaimedDate;
    public List<PromoInfo.ComboInfo> dailyPrizes = [];

    /// <summary>Which prize is due today; -1 for none.</summary>
    public int GetDailyPrizeIndex() => IsOver() || lastClaimedDate.Date >= WallClock.UtcNow.Date ? -1 : DaysSinceStart();

    /// <summary>Its last day has passed.</summary>
    public bool IsOver() => DaysSinceStart() >= dailyPrizes.Count;

    private int DaysSinceStart() => (WallClock.UtcNow.Date - startDate.Date).Days;
}
