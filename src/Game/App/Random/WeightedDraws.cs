namespace Quillmarsh.Game;

/// <summary>Single draws by weight. Unlike a bag's they use nothing up, so unseen boards leave no trace.</summary>
public static class WeightedDraws
{
    /// <summary>The place of one entry, each as likely as its weight; -1 when none has any.</summary>
    public static int DrawIndex<T>(this MersenneTwister random, IReadOnlyList<T> entries, Func<T, int> weightOf)
    {
        var lots = 0;
        for (var i = 0; i < entries.Count; i++)
            lots += weightOf(entries[i]);
        var lot = random.Range(0, lots);
        for (var i = 0; i < entries.Count; i++)
        {
            lot -= weightOf(entries[i]);
            if (lot < 0)
                return i;
        }
        return -1;
    }
}
