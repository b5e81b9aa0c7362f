using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Pays players for their ranks, once for each round.</summary>
internal sealed class Prizes(Schedule schedule, Scores scores, Func<DateTime> utcNow)
{
    /// <summary>What <see cref="FreeGifts.prizeId"/> says of a prize in coins.</summary>
    public const int Coins = 1001;

    private const int Experience = 1002;

    /// <summary>What each range of ranks would get if the round ended now.</summary>
    public TournamentPayoutLevel[] Levels(Board board) =>
        Levels(schedule, board.Pool(utcNow()), board.Round.Contest.XpPool);

    /// <summary>What each range of ranks gets from these pools.</summary>
    public static TournamentPayoutLevel[] Levels(Schedule schedule, double coins, double xp) =>
        Array.ConvertAll(schedule.Payouts, row => new TournamentPayoutLevel
        {
            p = [(ulong)row.First, (ulong)row.Last],
            c = (ulong)Math.Round(coins * row.Share),
            x = (ulong)Math.Round(xp * row.Share),
        });

    /// <summary>What a rank, counted from 0, gets; without points, nothing.</summary>
    public static (ulong Coins, ulong Xp) ForRank(TournamentPayoutLevel[] levels, long rank, double score)
    {
        var place = (ulong)rank + 1;
        var level = Array.Find(levels, level => level.Includes(place));
        return score > 0 && level != null ? (level.c, level.x) : (0, 0);
    }

    /// <summary>
    /// Answers a player's last score. Once the round may have ended on his clock, the result is final, and the same
    /// whenever it is asked for.
    /// </summary>
    public TournamentUserScore Tell(Sql sql, string guid, string key) => Result(sql, guid, key, early: Round.Doubt);

    /// <summary>
    /// Pays for rounds that ended while the player was away; gives the results whose gifts may go out from the box.
    /// </summary>
    public Dictionary<string, TournamentUserScore> Settle(Sql sql, string guid)
    {
        var results = new Dictionary<string, TournamentUserScore>();
        foreach (var round in sql.Rows("SELECT key FROM scores WHERE guid = $1 AND closed = 0", guid))
        {
            var result = Result(sql, guid, (string)round[0]!, early: -Round.Doubt);
            // both gifts of a prize are claimed together
            var gift = result.ParseGifts()?.freeGifts?.FirstOrDefault();
            if (gift?.claimed == false)
                results[result.key!] = result;
            else if (result.final)
                sql.Run("UPDATE scores SET closed = 1 WHERE key = $1 AND guid = $2", result.key, guid);
        }
        return results;
    }

    /// <summary>
    /// Leaves somebody who has played a round as two players only the better prize, whichever of them was paid. What he
    /// has collected as a guest stays his, and what he has in the account's game goes with that.
    /// </summary>
    public void KeepBetter(Sql sql, string guest, string player)
    {
        var rounds = sql.Rows("""
            SELECT key FROM results WHERE guid IN ($1, $2)
            INTERSECT SELECT key FROM scores WHERE guid = $1
            INTERSECT SELECT key FROM scores WHERE guid = $2
            """, guest, player);
        foreach (var round in rounds)
        {
            var key = (string)round[0]!;
            var guestsPrize = Result(sql, guest, key, early: Round.Doubt).coinPrize;
            var playersPrize = Result(sql, player, key, early: Round.Doubt).coinPrize;
            var liesInGameGivenUp = Gifts.Find(sql, player, key + "-coin") == null;
            if (liesInGameGivenUp)
                playersPrize = 0;
            var lesser = guestsPrize > playersPrize ? player : guest;
            sql.Run("DELETE FROM results WHERE key = $1 AND guid = $2", key, lesser);
            sql.Run("DELETE FROM gifts WHERE gift_guid IN ($1 || '-coin', $1 || '-xp') AND guid = $2", key, lesser);
            if (lesser == guest && guestsPrize > 0)
                PutIntoInbox(sql, player, key);
        }
    }

    // The guest's game takes a prize with the ids of its own for the one that it has collected, or will.
    private static void PutIntoInbox(Sql sql, string player, string key)
    {
        foreach (var id in new[] { key + "-coin", key + "-xp" })
        {
            if (Gifts.Find(sql, player, id) is not { } gift)
                continue;
            gift.giftGuid = $"{key}-prize-{gift.prizeId}";
            gift.isTournament = false;
            Gifts.Give(sql, gift);
            sql.Run("UPDATE gifts SET claimed = 1 WHERE guid = $1 AND gift_guid = $2", player, id);
        }
    }

    // The result is final from so long before the round's end; a negative time waits for the last scores.
    private TournamentUserScore Result(Sql sql, string guid, string key, TimeSpan early)
    {
        var known = sql.One<string>("SELECT json FROM results WHERE key = $1 AND guid = $2", key, guid);
        if (!Json.TryRead<TournamentUserScore>(known, out var result) || result == null)
            result = Decide(sql, guid, key, early);
        if (result.final && result.coinPrize + result.xpPrize > 0)
        {
            var coins = Pay(sql, result, "-coin", Coins, result.coinPrize);
            var xp = Pay(sql, result, "-xp", Experience, result.xpPrize);
            result.gifts = Json.Write(new FreeGiftResponse { freeGifts = [coins, xp] });
        }
        return result;
    }

    private TournamentUserScore Decide(Sql sql, string guid, string key, TimeSpan early)
    {
        var result = new TournamentUserScore { guid = guid, key = key, final = true, gifts = "" };
        var round = schedule.FindTournament(key);
        if (round == null)
            return result;
        result.endDate = round.End;
        result.machine = round.Contest.Theme;
        result.displayName = round.Contest.Name;
        result.final = utcNow() + early >= round.End;
        var board = scores.Of(sql, round);
        var when = result.final ? round.End : utcNow();
        result.rank = board.RankOf(guid, when);
        if (board.Of(guid) is not { } own)
            return result;
        var levels = Levels(schedule, board.Pool(when), round.Contest.XpPool);
        result.score = own.Score;
        (result.coinPrize, result.xpPrize) = ForRank(levels, result.rank, own.Score);
        var refund = round.Contest.Refund(own.Bet);
        result.coinPrize += refund;
        // The range just above the player: his rank counts from 0, and those of the ranges from 1.
        if (Array.FindLast(levels, level => level.p![1] <= (ulong)result.rank) is { } next)
        {
            result.nextPayoutLevel = next.p![1];
            result.nextPayoutCoins = next.c + refund;
        }
        if (result.final)
            sql.Run("INSERT INTO results (key, guid, json) VALUES ($1, $2, $3)", key, guid, Json.Write(result));
        return result;
    }

    private static FreeGifts Pay(Sql sql, TournamentUserScore result, string end, int prize, ulong quantity)
    {
        var gift = new FreeGifts
        {
            guid = result.guid,
            giftGuid = result.key + end,
            createdDate = result.endDate,
            prizeId = prize,
            quantity = quantity,
            giftDescription = result.displayName,
            isTournament = true,
        };
        Gifts.Give(sql, gift);
        gift.claimed = Gifts.Find(sql, gift.guid!, gift.giftGuid) == null;
        return gift;
    }
}
