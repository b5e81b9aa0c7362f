using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Jackpots that grow with every bet, and slowly by themselves, until one player takes them.</summary>
internal sealed class Jackpots(Schedule schedule, Func<DateTime> utcNow, Func<int, int> draw)
{
    /// <summary>The share of all bets that comes back as jackpots, however full they are.</summary>
    public const double Return = 0.03;

    /// <summary>How long a winner may take to collect: free spins or a bonus game can come between.</summary>
    public const int SecondsToCollect = 900;

    private const double BetShare = 0.01;

    // A new pot grows by itself as if to gain its seed in this time, and then ever more slowly.
    private const double DripHours = 12;

    // A playing game posts every few seconds; a longer silence earns no larger allowance.
    private const long MostSecondsOfAPost = 60;

    private long Now => new DateTimeOffset(utcNow()).ToUnixTimeSeconds();

    /// <summary>Notes that a player has come to the jackpot's machine.</summary>
    public void Join(Sql sql, Round round, string guid) =>
        sql.Run("""
            INSERT INTO stakes (key, guid, bet, counted, seen) VALUES ($1, $2, 0, $3, $3)
            ON CONFLICT (key, guid) DO UPDATE SET seen = $3
            """, round.Key, guid, Now);

    /// <summary>
    /// Takes a player's bets so far and draws on what is new: each coin has the same chance to bring the pot down.
    /// </summary>
    public ProgressiveTournamentResponse Post(Sql sql, Round round, LeaderboardScore score)
    {
        Join(sql, round, score.g!);
        var stake = sql.Rows("SELECT bet, counted FROM stakes WHERE key = $1 AND guid = $2", round.Key, score.g)[0];
        var growth = score.b - (double)stake[0]!;
        if (growth > 0)
        {
            var seconds = Math.Min(Now - (long)stake[1]!, MostSecondsOfAPost);
            var added = Math.Min(growth, round.MostBets(TimeSpan.FromSeconds(seconds)));
            sql.Run("UPDATE stakes SET bet = $3, counted = $4 WHERE key = $1 AND guid = $2",
                round.Key, score.g, score.b, Now);
            sql.Run("""
                INSERT INTO pots (key, fed, since) VALUES ($1, $2, $3) ON CONFLICT (key) DO UPDATE SET fed = fed + $2
                """, round.Key, added * BetShare, Now);
            var pot = Pot(sql, round);
            var chance = added * Return / pot;
            if (pot > 0 && draw(int.MaxValue) < chance * int.MaxValue)
                Win(sql, round, score.g!);
        }
        return State(sql, round, score.g!);
    }

    /// <summary>
    /// Lets a player win the jackpot of the machine that he was last seen at; false when there is none.
    /// </summary>
    public bool Force(Sql sql, string guid)
    {
        var key = sql.One<string>("SELECT key FROM stakes WHERE guid = $1 ORDER BY seen DESC", guid);
        var round = schedule.Find(key ?? "");
        if (round == null)
            return false;
        Win(sql, round, guid);
        return true;
    }

    /// <summary>What the pot holds now.</summary>
    public double Pot(Sql sql, Round round)
    {
        sql.Run("INSERT OR IGNORE INTO pots (key, fed, since) VALUES ($1, 0, $2)", round.Key, Now);
        var pot = sql.Rows("SELECT fed, since FROM pots WHERE key = $1", round.Key)[0];
        var hours = Math.Max(0, Now - (long)pot[1]!) / 3600.0;
        return Math.Floor(round.Stake * (1 + Math.Log(1 + hours / DripHours)) + (double)pot[0]!);
    }

    /// <summary>The bets that a player has posted; null for one who never came.</summary>
    public static double? BetOf(Sql sql, Round round, string guid) =>
        sql.One<double?>("SELECT bet FROM stakes WHERE key = $1 AND guid = $2", round.Key, guid);

    private void Win(Sql sql, Round round, string guid)
    {
        var pot = Pot(sql, round);
        var number = sql.One<long>("""
            INSERT INTO jackpots (key, guid, amount, bets, won)
            SELECT key, $2, $3, fed / $5, $4 FROM pots WHERE key = $1 RETURNING number
            """, round.Key, guid, pot, Now, BetShare);
        sql.Run("UPDATE pots SET fed = 0, since = $2 WHERE key = $1", round.Key, Now);
        Gifts.Give(sql, new FreeGifts
        {
            guid = guid,
            giftGuid = $"{round.Key}-win-{number}",
            createdDate = DateTime.UnixEpoch.AddSeconds(Now),
            prizeId = Prizes.Coins,
            quantity = (ulong)pot,
            giftDescription = round.Contest.Name,
            isProgressive = true,
        });
    }

    private ProgressiveTournamentResponse State(Sql sql, Round round, string guid)
    {
        var state = new ProgressiveTournamentResponse
        {
            p = (ulong)Pot(sql, round),
            n = "",
            f = "",
            s = SecondsToCollect,
        };
        var last = sql.Rows("SELECT guid, amount, won FROM jackpots WHERE key = $1 ORDER BY number DESC LIMIT 1",
            round.Key).FirstOrDefault();
        if (last == null)
            return state;
        (state.n, state.f) = Players.Face(sql, (string)last[0]!);
        state.w = (ulong)(double)last[1]!;
        // Somebody else may have won again before this player has collected.
        // A win later than now was made while the clock was ahead, and comes with the player's other gifts.
        var wins = sql.Rows("""
            SELECT number FROM jackpots WHERE key = $1 AND guid = $2 AND won > $3 AND won <= $4 ORDER BY number
            """, round.Key, guid, Now - SecondsToCollect, Now);
        state.g = wins.Select(win => Gifts.Find(sql, guid, $"{round.Key}-win-{win[0]}"))
            .FirstOrDefault(gift => gift != null);
        state.t = state.g?.createdDate ?? DateTime.UnixEpoch.AddSeconds((long)last[2]!);
        return state;
    }
}
