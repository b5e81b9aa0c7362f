using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A promotion that was seen stays for a while, then rests, then counts as new. All by the device's universal time.</summary>
public static class PromoTimes
{
    private const int PERIODS_OF_REST = 5;

    private static PersistedDataLog Log => DataPersister.instance._log!;

    /// <summary>It is valid and does not rest.</summary>
    public static bool IsCurrentlyActivePromo(this PromoInfo promo) =>
        (promo.SeenTime() is not { } seen || promo.TimeForRetrigger(seen) || promo.IsWithin(seen, promo._promoTime))
        && promo.IsCurrentlyValidPromo();

    /// <summary>When the player saw it; null for never. A time further ahead than any rest was noted on a wrong clock, and holds nothing up.</summary>
    public static DateTime? SeenTime(this PromoInfo promo) =>
        Log.seenPromoLog.TryGetValue(promo._id!, out var seen)
            && seen <= After(WallClock.UtcNow, PERIODS_OF_REST * promo._retriggerTime)
            ? seen
            : null;

    /// <summary>When one that runs will end: on its date, or some time after its first view. The latest date stands for never.</summary>
    public static DateTime EndTime(this PromoInfo promo) =>
        promo.SeenTime() is { } seen && !promo.TimeForRetrigger(seen)
            ? promo.GetTimeCappedByEnd(seen, promo._promoTime)
            : promo.GetTimeCappedByEnd(DateTime.MaxValue, 0);

    /// <summary>It was seen so lately that no other promotion of its segment may take its place.</summary>
    public static bool IsInTriggerWindow(this PromoInfo promo) =>
        promo.SeenTime() is { } seen && promo.IsWithin(seen, promo._triggerTime);

    /// <summary>What another promotion of its segment, seen lately, keeps it away with; null when none does.</summary>
    public static PersistedDataLog.SegmentBlock? SegmentBlock(this PromoInfo promo) =>
        Log.promoSegmentBlocks.TryGetValue(promo._segmentName ?? "", out var block) && block.id != promo._id && WallClock.UtcNow < block.dt
        && Log.seenPromoLog.GetValueOrDefault(block.id ?? "") <= WallClock.UtcNow ? block : null;

    /// <summary>There is such a block; the log says for how long.</summary>
    public static bool IsBlockedBySegment(this PromoInfo promo)
    {
        if (promo.SegmentBlock() is not { } block)
            return false;
        Logger.Log($"PromoID: '{promo._id}' segment: '{promo._segmentName}' is blocked for {(block.dt - WallClock.UtcNow).TotalMinutes:N0} minutes by '{block.id}'");
        return true;
    }

    /// <summary>Notes that the player sees it now, which blocks its segment; answers until when it stays.</summary>
    public static DateTime GetAndSetEndTimeForPromoId(this PromoInfo promo)
    {
        var now = WallClock.UtcNow;
        if (promo.SeenTime() is not { } seen || promo.TimeForRetrigger(seen))
            Log.seenPromoLog[promo._id!] = seen = now;
        var segment = promo._segmentName ?? "";
        var end = promo.GetTimeCappedByEnd(now, promo._triggerTime);
        if (!Log.promoSegmentBlocks.TryGetValue(segment, out var block) || block.id != promo._id
            || block.dt < now || block.dt > end)
            Log.promoSegmentBlocks[segment] = new() { id = promo._id, dt = end };
        return promo.GetTimeCappedByEnd(seen, promo._promoTime);
    }

    /// <summary>Lets it rest for some of its periods.</summary>
    public static void Postpone(this PromoInfo promo) =>
        Log.seenPromoLog[promo._id!] = After(promo.SeenTime() ?? WallClock.UtcNow,
            PERIODS_OF_REST * promo._retriggerTime);

    /// <summary>Adds minutes, of which the server may name more than the calendar has.</summary>
    public static DateTime After(DateTime time, double minutes) =>
        minutes >= (DateTime.MaxValue - time).TotalMinutes - 1
            ? DateTime.MaxValue
            : time.AddMinutes(Math.Max(0, minutes));

    // A postponed promotion counts as seen in the future, and is not on display until then.
    private static bool IsWithin(this PromoInfo promo, DateTime seen, double minutes) =>
        seen <= WallClock.UtcNow && WallClock.UtcNow <= promo.GetTimeCappedByEnd(seen, minutes);

    private static bool TimeForRetrigger(this PromoInfo promo, DateTime seen) =>
        After(seen, promo._retriggerTime) < WallClock.UtcNow;

    private static DateTime GetTimeCappedByEnd(this PromoInfo promo, DateTime from, double minutes) =>
        promo._endDateUTC > WallClock.UtcNow && After(from, minutes) > promo._endDateUTC
            ? promo._endDateUTC
            : After(from, minutes);
}
