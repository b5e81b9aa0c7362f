using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The running tournaments as one player sees them.</summary>
internal sealed class Listing(Schedule schedule, Scores scores, Jackpots jackpots, Func<DateTime> utcNow)
{
    /// <summary>Jackpots come first, then what the level lets the player join. A round that he is in stays his when he rises to another league.</summary>
    public Tournament[] For(Sql sql, string guid, long level, string[] joinedKeys)
    {
        var now = utcNow();
        var played = sql.Rows("SELECT key FROM scores WHERE guid = $1 AND closed = 0", guid)
            .Select(row => (string)row[0]!).Concat(joinedKeys).ToHashSet();
        var list = new List<Tournament>();
        foreach (var contest in schedule.Contests.OrderBy(contest => !contest.IsJackpot)
            .ThenBy(contest => contest.Level > level ? contest.Level : 0))
            if (schedule.Running(contest, now) is [var lowest, ..] rounds)
                list.Add(Describe(sql,
                    Array.Find(rounds, round => played.Contains(round.Key)) ?? Array.FindLast(rounds, round => round.League.FirstLevel <= level) ?? lowest, guid, now));
        return [.. list];
    }

    private Tournament Describe(Sql sql, Round round, string guid, DateTime now)
    {
        var contest = round.Contest;
        var board = contest.IsJackpot ? null : scores.Of(sql, round);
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
            numPlayers = (ulong)Math.Max(1, board?.Count ?? 0),
            prizePool = (ulong)(board?.Pool(now) ?? jackpots.Pot(sql, round)),
            xpPool = (ulong)contest.XpPool,
            guid = guid,
            yourScore = board?.Of(guid)?.Score ?? 0,
            yourBet = (board == null ? Jackpots.BetOf(sql, round, guid) : board.Of(guid)?.Bet) ?? 0,
            yourRank = board?.RankOf(guid, now) ?? 0,
            minBetAmount = round.MinBet,
            betAnte = contest.Ante,
            gemsOnReels = contest.GemsOnReels,
            bigWinPoints = contest.BigWinPoints,
        };
    }
}
