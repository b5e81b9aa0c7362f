using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Players' scores by round.</summary>
internal static class Scores
{
    // this much of every bet goes into the pool
    private const double PoolShare = 0.02;

    /// <summary>Takes a score; an older one that arrives late takes nothing back.</summary>
    public static void Post(Sql sql, LeaderboardScore score) =>
        sql.Run("""
            INSERT INTO scores (key, guid, score, bet) VALUES ($1, $2, $3, $4)
            ON CONFLICT (key, guid) DO UPDATE SET score = MAX(score, $3), bet = MAX(bet, $4)
            """, score.k, score.g, Math.Max(0, score.s), Math.Max(0, score.b));

    /// <summary>Players and prize pool of a round.</summary>
    public static (long Players, double Pool) Totals(Sql sql, Round round)
    {
        var row = sql.Rows("SELECT COUNT(*), TOTAL(bet) FROM scores WHERE key = $1", round.Key)[0];
        return ((long)row[0]!, Math.Floor(round.Contest.PrizePool + PoolShare * (double)row[1]!));
    }

    /// <summary>A player's rank from 0, score and bet; null before the first score.</summary>
    public static (long Rank, double Score, double Bet)? Of(Sql sql, string key, string? guid)
    {
        var row = sql.Rows("""
            SELECT (SELECT COUNT(*) FROM scores o WHERE o.key = s.key AND (o.score > s.score OR o.score = s.score AND o.guid < s.guid)),
                   s.score, s.bet
            FROM scores s WHERE s.key = $1 AND s.guid = $2
            """, key, guid).FirstOrDefault();
        return row == null ? null : ((long)row[0]!, (double)row[1]!, (double)row[2]!);
    }

    /// <summary>Some rows of the ranking, the best first. Only the reader's own row carries a guid.</summary>
    public static List<LeaderboardRank> Ranks(Sql sql, string key, long first, long count, string? reader)
    {
        var rank = Math.Max(0, first);
        return sql.Rows("""
            SELECT s.guid, s.score, p.sn_id FROM scores s LEFT JOIN players p ON p.guid = s.guid
            WHERE s.key = $1 ORDER BY s.score DESC, s.guid LIMIT $3 OFFSET $2
            """, key, rank, count + Math.Min(0, first))
            .ConvertAll(row => new LeaderboardRank { g = Players.NameFor(reader, (string)row[0]!), s = (double)row[1]!, f = (string?)row[2] ?? "", n = "", r = rank++ });
    }
}
