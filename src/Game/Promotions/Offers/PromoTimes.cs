using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// A promotion that was seen stays for a while, then rests, then counts as new. All by the device's universal time.
/// </summary>
public static class PromoTimes
{
    private const int PERIODS_OF_REST = 5;

    private static PersistedDataLog Log => DataPersister.instance._log!;

    /// <summary>The promotion is valid and does not rest.</summary>
    public static bool IsCurrentlyActivePromo(this PromoInfo promo)
    {
        var rests = promo.SeenTime() is { } seen
            && !promo.TimeForRetrigger(seen)
            && !promo.IsWithin(seen, promo._promoTime);
        return !rests && promo.IsCurrentlyValidPromo();
    }

    /// <summary>
    /// When the player saw the promotion; null for never.
    /// A time further ahead than any rest was noted on a wrong clock, and holds nothing up.
    /// </summary>
    public static DateTime? SeenTime(this PromoInfo promo)
    {
        if (!Log.seenPromoLog.TryGetValue(promo._id!, out var seen))
            return null;
        var endOfLongestRest = After(WallClock.UtcNow, PERIODS_OF_REST * promo._retriggerTime);
        return seen <= endOfLongestRest ? seen : null;
    }

    /// <summary>
    /// When a running promotion will end: on its date, or some time after its first view.
    /// The latest date stands for never.
    /// </summary>
    public static DateTime EndTime(this PromoInfo promo) =>
        promo.SeenTime() is { } seen && !promo.TimeForRetrigger(seen)
            ? promo.GetTimeCappedByEnd(seen, promo._promoTime)
            : promo.GetTimeCappedByEnd(DateTime.MaxValue, 0);

    /// <summary>The promotion was seen so lately that no other of its segment may take its place.</summary>
    public static bool IsInTriggerWindow(this PromoInfo promo) =>
        promo.SeenTime() is { } seen && promo.IsWithin(seen, promo._triggerTime);

    /// <summary>
    /// The block by which another promotion of the segment, seen lately, keeps this one away; null when none does.
    /// </summary>
    public static PersistedDataLog.SegmentBlock? SegmentBlock(this PromoInfo promo)
    {
        if (!Log.promoSegmentBlocks.TryGetValue(promo._segmentName ?? "", out var block)
            || block.id == promo._id || block.dt <= WallClock.UtcNow)
            return null;
        var isPostponed = Log.seenPromoLog.GetValueOrDefault(block.id ?? "") > WallClock.UtcNow;
        return isPostponed ? null : block;
    }

    /// <summary>Another promotion of the segment keeps this one away; the log says for how long.</summary>
    public static bool IsBlockedBySegment(this PromoInfo promo)
    {
        if (promo.SegmentBlock() is not { } block)
            return false;
        var minutes = (block.dt - WallClock.UtcNow).TotalMinutes;
        Logger.Log($"PromoID: '{promo._id}' segment: '{promo._segmentName}'"
            + $" is blocked for {minutes:N0} minutes by '{block.id}'");
        return true;
    }

    /// <summary>
    /// Notes that the player sees the promotion, which blocks its segment; answers until when it stays.
    /// </summary>
    public static DateTime GetAndSetEndTimeForPromoId(this PromoInfo promo)
    {
        var now = WallClock.UtcNow;
        var seen = promo.SeenTime();
        if (seen == null || promo.TimeForRetrigger(seen.Value))
        {
            seen = now;
            Log.seenPromoLog[promo._id!] = now;
        }
        var segment = promo._segmentName ?? "";
        var end = promo.GetTimeCappedByEnd(now, promo._triggerTime);
        var isBlocking = Log.promoSegmentBlocks.TryGetValue(segment, out var block) && block.id == promo._id
            && block.dt >= now && block.dt <= end;
        if (!isBlocking)
            Log.promoSegmentBlocks[segment] = new() { id = promo._id, dt = end };
        return promo.GetTimeCappedByEnd(seen.Value, promo._promoTime);
    }

    /// <summary>Lets the promotion rest for some of its periods.</summary>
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

    private static DateTime GetTimeCappedByEnd(this PromoInfo promo, DateTime from, double minutes)
    {
        var time = After(from, minutes);
        // A promotion without an end names a date of the year 1.
        var isCapped = promo._endDateUTC > WallClock.UtcNow && promo._endDateUTC < time;
        return isCapped ? promo._endDateUTC : time;
    }
}
