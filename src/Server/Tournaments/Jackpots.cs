using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Jackpots that grow with every bet until one player takes them.</summary>
internal sealed class Jackpots(Func<DateTime> utcNow, Func<int, int> draw)
{
    private const double BetShare = 0.01;
    public const int SecondsToCollect = 120;

    /// <summary>Takes a score and draws: each coin that a player adds has the same chance to bring the pot down.</summary>
    public ProgressiveTournamentResponse Post(Sql sql, Round round, LeaderboardScore score)
    {
        var before = Scores.Of(sql, round.Key, score.g)?.Bet ?? 0;
        Scores.Post(sql, score);
        var added = Math.Max(0, score.b - before) * BetShare;
        var pot = Pot(sql, round);
        if (added > 0 && draw(int.MaxValue) < added / pot * int.MaxValue)
            Win(sql, round, score.g!, pot);
        return State(sql, round, score.g!);
    }

    /// <summary>What the pot holds now.</summary>
    public static double Pot(Sql sql, Round round)
    {
        var bets = sql.One<double>("SELECT TOTAL(bet) FROM scores WHERE key = $1", round.Key);
        var taken = sql.One<double>("SELECT MAX(bets) FROM jackpots WHERE key = $1", round.Key);
        return Math.Floor(round.Contest.PrizePool + (bets - taken) * BetShare);
    }

    private void Win(Sql sql, Round round, string guid, double pot)
    {
        var bets = sql.One<double>("SELECT TOTAL(bet) FROM scores WHERE key = $1", round.Key);
        sql.Run("INSERT INTO jackpots (key, guid, amount, bets, won) VALUES ($1, $2, $3, $4, $5)",
            round.Key, guid, pot, bets, new DateTimeOffset(utcNow()).ToUnixTimeSeconds());
        var number = sql.One<long>("SELECT MAX(number) FROM jackpots");
        Gifts.Give(sql, new FreeGifts
        {
            guid = guid,
            giftGuid = $"{round.Key}-win-{number}",
            createdDate = utcNow(),
            prizeId = 1001,
            quantity = (ulong)pot,
            giftDescription = round.Contest.Name,
            isProgressive = true,
        });
    }

    private ProgressiveTournamentResponse State(Sql sql, Round round, string guid)
    {
        var state = new ProgressiveTournamentResponse { p = (ulong)Pot(sql, round), n = "", f = "", e = !round.IsOpen(utcNow()) };
        var last = sql.Rows("""
            SELECT j.number, j.guid, j.amount, j.won, p.sn_id FROM jackpots j LEFT JOIN players p ON p.guid = j.guid
            WHERE j.key = $1 ORDER BY j.number DESC LIMIT 1
            """, round.Key).FirstOrDefault();
        if (last == null)
            return state;
        state.w = (ulong)(double)last[2]!;
        state.t = DateTime.UnixEpoch.AddSeconds((long)last[3]!);
        state.s = SecondsToCollect;
        state.f = (string?)last[4] ?? "";
        if ((string?)last[1] == guid && utcNow() < state.t.AddSeconds(SecondsToCollect))
            state.g = Gifts.Find(sql, guid, $"{round.Key}-win-{last[0]}");
        return state;
    }
}
