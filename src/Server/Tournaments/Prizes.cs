using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Pays players for their ranks, once for each round.</summary>
internal sealed class Prizes(Schedule schedule, Func<DateTime> utcNow)
{
    private const int Coins = 1001;
    private const int Experience = 1002;

    /// <summary>What each range of ranks gets from these pools.</summary>
    public TournamentPayoutLevel[] Levels(double coins, double xp) => schedule.Payouts()
        .Select(row => new TournamentPayoutLevel
        {
            p = [(ulong)row.First, (ulong)row.Last],
            c = (ulong)Math.Ceiling(coins * row.Share),
            x = (ulong)Math.Ceiling(xp * row.Share),
        })
        .ToArray();

    /// <summary>What a rank, counted from 0, gets in a round.</summary>
    public (ulong Coins, ulong Xp) ForRank(Sql sql, Round round, long rank)
    {
        var level = Levels(Scores.Totals(sql, round).Pool, round.Contest.XpPool)
            .FirstOrDefault(l => l.p![0] <= (ulong)rank + 1 && l.p[1] >= (ulong)rank + 1);
        return (level?.c ?? 0, level?.x ?? 0);
    }

    /// <summary>A player's result; it is final, and its gifts are in the player's box, once the round is closed.</summary>
    public TournamentUserScore Result(Sql sql, string guid, string key)
    {
        var result = new TournamentUserScore { guid = guid, key = key, final = true, gifts = "" };
        if (schedule.Find(key) is not { } round)
            return result;
        result.endDate = round.End;
        result.machine = round.Contest.Theme;
        result.displayName = round.Contest.Name;
        result.final = !round.IsOpen(utcNow());
        if (Scores.Of(sql, key, guid) is not { } own)
            return result;
        (result.rank, result.score, _) = own;
        if (round.Contest.IsJackpot)
            return result;
        (result.coinPrize, result.xpPrize) = ForRank(sql, round, own.Rank);
        if (result.final && result.coinPrize + result.xpPrize > 0)
            result.gifts = Json.Write(new FreeGiftResponse { freeGifts = Pay(sql, result) });
        return result;
    }

    /// <summary>Pays for rounds that ended while the player was away; gives the results behind gifts that still wait.</summary>
    public Dictionary<string, TournamentUserScore> Settle(Sql sql, string guid)
    {
        var results = new Dictionary<string, TournamentUserScore>();
        foreach (var row in sql.Rows("""
            SELECT key FROM scores s WHERE guid = $1 AND closed = 0 AND NOT EXISTS
                (SELECT 1 FROM gifts WHERE guid = $1 AND gift_guid = s.key || '-coin' AND claimed = 1)
            """, guid))
        {
            var result = Result(sql, guid, (string)row[0]!);
            if (result.final && result.gifts!.Length > 0)
                results[result.key!] = result;
            else if (result.final)
                sql.Run("UPDATE scores SET closed = 1 WHERE key = $1 AND guid = $2", result.key, guid);
        }
        return results;
    }

    private static List<FreeGifts> Pay(Sql sql, TournamentUserScore result)
    {
        List<FreeGifts> gifts = [Gift("-coin", Coins, result.coinPrize), Gift("-xp", Experience, result.xpPrize)];
        foreach (var gift in gifts)
            Gifts.Give(sql, gift);
        return gifts;

        FreeGifts Gift(string end, int prize, ulong quantity) => new()
        {
            guid = result.guid,
            giftGuid = result.key + end,
            createdDate = result.endDate,
            prizeId = prize,
            quantity = quantity,
            giftDescription = result.displayName,
            isTournament = true,
        };
    }
}
