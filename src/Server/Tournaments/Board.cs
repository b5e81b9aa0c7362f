namespace Quillmarsh.Server;

/// <summary>
/// The ranking of one round, players and house rivals together. It is kept in
/// order, so that a rank costs the same among few and many.
/// </summary>
internal sealed class Board(Round round)
{
    // So much of every bet goes into the pool.
    private const double PoolShare = 0.01;

    // So much of the house's stake comes in only little by little, while its rivals play.
    private const double LateShare = 0.2;

    private static readonly Comparer<Entry> BestFirst = Comparer<Entry>.Create((a, b) => a.Score != b.Score
        ? b.Score.CompareTo(a.Score)
        : string.CompareOrdinal(a.Guid, b.Guid));

    private readonly List<Entry> _order = [];
    private readonly Dictionary<string, Entry> _players = [];
    private readonly Rivals _rivals = new(round);
    private double _bets;

    public readonly record struct Entry(string Guid, double Score, double Bet, bool IsRival = false);

    public Round Round => round;

    public int Count => _order.Count + _rivals.Count;

    /// <summary>The coins that the ranks share.</summary>
    public double Pool(DateTime now)
    {
        var stake = round.Stake;
        if (round.Contest.HasRivals)
            stake *= 1 - LateShare * (1 - round.ShareOver(now));
        return Math.Floor(stake + PoolShare * _bets);
    }

    /// <summary>A player's score and bets; null before the first post.</summary>
    public Entry? Of(string guid) => _players.TryGetValue(guid, out var entry) ? entry : null;

    /// <summary>Gives a player a place, or a new one.</summary>
    public void Put(Entry entry)
    {
        if (_players.Remove(entry.Guid, out var old))
            _order.RemoveAt(_order.BinarySearch(old, BestFirst));
        _order.Insert(PlaceOfNew(entry), entry);
        _players[entry.Guid] = entry;
        _bets += entry.Bet - old.Bet;
    }

    /// <summary>
    /// A player's rank from 0, behind the rivals who have as much; one who has not posted comes last.
    /// </summary>
    public int RankOf(string guid, DateTime now)
    {
        if (Of(guid) is not { } entry)
            return Count;
        var playersAbove = _order.BinarySearch(entry, BestFirst);
        var rivalsAbove = _rivals.At(round.ShareOver(now)).Count(rival => rival.Score >= entry.Score);
        return playersAbove + rivalsAbove;
    }

    /// <summary>Some rows from a rank on.</summary>
    public IEnumerable<(int Rank, Entry Entry)> Rows(int first, int count, DateTime now)
    {
        var rivals = _rivals.At(round.ShareOver(now));
        var rival = 0;
        // A rival's rank is the number of rivals and players above him.
        while (rival < rivals.Length && rival + PlayersAbove(rivals[rival].Score) < first)
            rival++;
        for (var rank = first; rank < Math.Min(Count, first + count); rank++)
        {
            var player = rank - rival;
            var isPlayerNext = rival == rivals.Length
                || player < _order.Count && _order[player].Score > rivals[rival].Score;
            if (isPlayerNext)
            {
                yield return (rank, _order[player]);
            }
            else
            {
                var (id, score) = rivals[rival];
                rival++;
                yield return (rank, new Entry(id, score, 0, IsRival: true));
            }
        }
    }

    // The empty guid comes first among equal scores, so only the players with more stand above it.
    private int PlayersAbove(double score) => PlaceOfNew(new Entry("", score, 0));

    // The search answers with the complement of the place where a missing entry belongs.
    private int PlaceOfNew(Entry entry) => ~_order.BinarySearch(entry, BestFirst);
}
