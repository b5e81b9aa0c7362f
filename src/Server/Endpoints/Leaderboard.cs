using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Lists tournaments, takes scores and tells ranks and prizes.</summary>
internal sealed class Leaderboard(Database database, Schedule schedule, Prizes prizes, Jackpots jackpots, Func<DateTime> utcNow)
{
    private const int Neighbours = 4;
    private const int MostRows = 50;

    public void Map(GameRoutes routes)
    {
        routes.Post("/leaderboard/List", async http =>
        {
            var form = await Requests.Form(http);
            var running = await database.Run(sql => Running(sql, form.guid ?? ""));
            foreach (var tournament in running)
            {
                tournament.rid = form.rid;
                tournament.SetHash();
            }
            return running;
        });

        routes.Post("/leaderboard/PostScore", async http =>
        {
            var score = await Requests.Score(http);
            return await database.Run(sql => Players.IsElsewhere(sql, score.g, score.d!)
                ? new LeaderboardResponse { e = -101, k = score.k }
                : Post(sql, score));
        });

        routes.Post("/leaderboard/PostProgressiveScore", async http =>
        {
            var score = await Requests.Score(http);
            return await database.Run(sql =>
            {
                if (Players.IsElsewhere(sql, score.g, score.d!))
                    return new ProgressiveTournamentResponse { n = "-101" };
                return schedule.Find(score.k!) is { Contest.IsJackpot: true } round && round.IsOpen(utcNow())
                    ? jackpots.Post(sql, round, score)
                    : new ProgressiveTournamentResponse { e = true };
            });
        });

        routes.Post("/leaderboard/PostScoreFinal", async http =>
        {
            var score = await Requests.Score(http);
            var result = await database.Run(sql =>
            {
                if (Players.IsElsewhere(sql, score.g, score.d!))
                    return new TournamentUserScore { score = -101 };
                Keep(sql, score);
                return prizes.Result(sql, score.g!, score.k!);
            });
            result.rid = score.rid;
            return result;
        });

        routes.Get("/leaderboard/PayoutWithKey", async http =>
        {
            if (schedule.Find(http.Request.Query["key"].ToString()) is not { } round)
                return Array.Empty<TournamentPayoutLevel>();
            return prizes.Levels((await database.Run(sql => Scores.Totals(sql, round))).Pool, round.Contest.XpPool);
        });

        routes.Get("/leaderboard/Results", async http =>
        {
            var key = http.Request.Query["tournamentKey"].ToString();
            var guid = http.Request.Query["playerGuid"].ToString();
            var above = Count(http, "ranksAbove");
            var below = Count(http, "ranksBelow");
            return await database.Run(sql => Scores.Ranks(sql, key, (Scores.Of(sql, key, guid)?.Rank ?? 0) - above, above + 1 + below, guid));
        });
    }

    /// <summary>The running tournaments as one player sees them.</summary>
    public List<Tournament> Running(Sql sql, string guid)
    {
        var now = utcNow();
        return schedule.Running(now).Select(round =>
        {
            var contest = round.Contest;
            var (players, pool) = Scores.Totals(sql, round);
            var own = Scores.Of(sql, round.Key, guid);
            return new Tournament
            {
                key = round.Key,
                name = contest.Name,
                displayName = contest.Name,
                theme = contest.Theme,
                supportedThemes = contest.Themes,
                durationMinutes = contest.Minutes,
                startSeconds = (round.Start - now).TotalSeconds,
                endSeconds = (round.End - now).TotalSeconds,
                unlockLevel = contest.Level,
                numPlayers = (ulong)players,
                prizePool = (ulong)(contest.IsJackpot ? Jackpots.Pot(sql, round) : pool),
                xpPool = (ulong)contest.XpPool,
                guid = guid,
                yourScore = own?.Score ?? 0,
                yourBet = own?.Bet ?? 0,
                yourRank = own?.Rank ?? players,
                minBetAmount = contest.MinBet,
                betAnte = contest.Ante,
                gemsOnReels = contest.GemsOnReels,
                bigWinPoints = contest.BigWinPoints,
            };
        }).ToList();
    }

    private LeaderboardResponse Post(Sql sql, LeaderboardScore score)
    {
        if (Keep(sql, score) is not { } round)
            return new LeaderboardResponse { k = score.k, r = [] };
        var (players, pool) = Scores.Totals(sql, round);
        var rank = Scores.Of(sql, round.Key, score.g)?.Rank ?? 0;
        var rows = Scores.Ranks(sql, round.Key, 0, 3, score.g);
        rows.AddRange(Scores.Ranks(sql, round.Key, Math.Max(3, rank - Neighbours), 2 * Neighbours, score.g));
        foreach (var row in rows)
            (row.p, row.x) = prizes.ForRank(sql, round, row.r);
        return new LeaderboardResponse
        {
            r = rows,
            p = (ulong)pool,
            c = (ulong)players,
            e = Math.Max(0, (round.End - utcNow()).TotalSeconds),
            k = score.k,
            w = prizes.ForRank(sql, round, rank).Coins,
        };
    }

    private Round? Keep(Sql sql, LeaderboardScore score)
    {
        if (schedule.Find(score.k!) is not { } round || !round.IsOpen(utcNow()))
            return null;
        Scores.Post(sql, score);
        return round;
    }

    private static int Count(HttpContext http, string name) =>
        int.TryParse(http.Request.Query[name], out var count) ? Math.Clamp(count, 0, MostRows) : 0;
}
