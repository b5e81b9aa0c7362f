using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Promotions of one segment take turns: at most one of them is on display.</summary>
public static class PromoSegments
{
    /// <summary>The promotions to display out of the server's list, the most important first.</summary>
    public static List<PromoInfo> GenerateListOfPromosToDisplay(PromoInfo[] promos)
    {
        for (var i = 0; i < promos.Length; i++)
            promos[i]._priority2 = i;
        var candidates = promos.Where(promo =>
            promo._triggerType == PromoInfo.TriggerType.Auto && !promo._forceSkip && promo.IsCurrentlyValidPromo());
        var segments = candidates.GroupBy(promo => promo._segmentName);
        return [.. segments.Select(WhoseTurn).OfType<PromoInfo>().OrderBy(Place)];
    }

    /// <summary>What promotions on display are sorted by: their importance, then the server's order.</summary>
    internal static (int, int) Place(this PromoInfo promo) => (promo._priority, promo._priority2);

    // One that was seen lately holds its segment even while it rests;
    // among equals, the one not seen for longest is next.
    private static PromoInfo? WhoseTurn(IEnumerable<PromoInfo> segment)
    {
        var holder = segment.OrderBy(promo => (promo._priority, !promo.IsInTriggerWindow(), promo.SeenTime()))
            .FirstOrDefault(promo => promo.IsInTriggerWindow() || promo.IsCurrentlyActivePromo());
        return holder?.IsCurrentlyActivePromo() == true ? holder : null;
    }
}
