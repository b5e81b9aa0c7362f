using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The running tournaments as one player sees them.</summary>
internal sealed class Listing(Schedule schedule, Scores scores, Jackpots jackpots, Func<DateTime> utcNow)
{
    /// <summary>
    /// The tournaments for a player: jackpots come first, then what his level lets him join. A round that he is in
    /// stays his when he rises to another league.
    /// </summary>
    public Tournament[] For(Sql sql, string guid, long level, string[] joinedKeys)
    {
        var now = utcNow();
        var played = sql.Rows("SELECT key FROM scores WHERE guid = $1 AND closed = 0", guid)
            .Select(row => (string)row[0]!).Concat(joinedKeys).ToHashSet();
        var contests = schedule.Contests
            .OrderBy(contest => !contest.IsJackpot)
            .ThenBy(contest => contest.Level > level ? contest.Level : 0);
        var list = new List<Tournament>();
        foreach (var contest in contests)
        {
            var rounds = schedule.Running(contest, now);
            if (rounds.Length == 0)
                continue;
            var own = Array.Find(rounds, round => played.Contains(round.Key))
                ?? Array.FindLast(rounds, round => round.League.FirstLevel <= level)
                ?? rounds[0];
            list.Add(Describe(sql, own, guid, now));
        }
        return [.. list];
    }

    private Tournament Describe(Sql sql, Round round, string guid, DateTime now)
    {
        var contest = round.Contest;
        var board = contest.IsJackpot ? null : scores.Of(sql, round);
        var entry = board?.Of(guid);
        var bet = contest.IsJackpot ? Jackpots.BetOf(sql, round, guid) : entry?.Bet;
        return new Tournament
        {
            key = round.Key,
            name = contest.Theme,
            displayName = contest.Name,
            theme = contest.Theme,
            supportedThemes = contest.Themes,
            durationMinutes = contest.Minutes,
            everyMinutes = contest.Every,
            startSeconds = (round.Start - now).TotalSeconds,
            endSeconds = (round.End - now).TotalSeconds,
            unlockLevel = contest.Level,
            // In a jackpot, and before anybody has a score, the player who asks counts as the only one.
            numPlayers = (ulong)Math.Max(1, board?.Count ?? 0),
            prizePool = (ulong)(board?.Pool(now) ?? jackpots.Pot(sql, round)),
            xpPool = (ulong)contest.XpPool,
            guid = guid,
            yourScore = entry?.Score ?? 0,
            yourBet = bet ?? 0,
            yourRank = board?.RankOf(guid, now) ?? 0,
            minBetAmount = round.MinBet,
            betAnte = contest.Ante,
            gemsOnReels = contest.GemsOnReels,
            bigWinPoints = contest.BigWinPoints,
        };
    }
}
