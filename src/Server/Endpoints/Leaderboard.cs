/*
 * Answers the /leaderboard routes. The three score routes share MapScore, which turns away players
 * bound elsewhere, looks the round up by the score's key and hands over to Post, PostToJackpot or
 * PostLast. Ordinary scores go to Scores and jackpot rounds to Jackpots. Rows joins places on a
 * board with their prizes, for the reply to a score and for the Results list alike.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Lists tournaments, takes scores and tells ranks and prizes.</summary>
internal sealed class Leaderboard(
    Database database, Schedule schedule, Listing listing, Scores scores, Prizes prizes, Jackpots jackpots,
    Func<DateTime> utcNow)
{
    private const int PanelRows = 5;
    private const int TopRows = 3;
    private const int MostNeighbours = 250;

    public void Map(GameRoutes routes)
    {
        routes.Post("/leaderboard/List", async http =>
        {
            var form = await Requests.Form(http);
            // When json can't be read, the player counts as having joined none.
            var joined = Json.TryRead<string[]>(form.json, out var keys) ? keys : null;
            var level = form.snType;
            var running = await database.Run(sql => listing.For(sql, form.guid ?? "", level, joined ?? []));
            foreach (var tournament in running)
            {
                tournament.rid = form.rid;
                tournament.SetHash();
            }
            return running;
        });

        // The reply types differ, so each route brings its own way to say "elsewhere": a number in
        // e or score, or text in n.
        MapScore(routes, "PostScore",
            score => new LeaderboardResponse { e = Players.ElsewhereNumber, k = score.k }, Post);
        MapScore(routes, "PostProgressiveScore",
            _ => new ProgressiveTournamentResponse { n = Players.Elsewhere }, PostToJackpot);
        MapScore(routes, "PostScoreFinal",
            score => new TournamentUserScore { score = Players.ElsewhereNumber, rid = score.rid }, PostLast);

        routes.Get("/leaderboard/PayoutWithKey", async http =>
        {
            var key = http.Request.Query["key"].ToString();
            return await database.Run(sql => schedule.FindTournament(key) is { } round
                ? prizes.Levels(scores.Of(sql, round))
                : []);
        });

        routes.Get("/leaderboard/Results", async http =>
        {
            var key = http.Request.Query["tournamentKey"].ToString();
            var guid = http.Request.Query["playerGuid"].ToString();
            var above = Count(http, "ranksAbove");
            var below = Count(http, "ranksBelow");
            return await database.Run(sql => schedule.FindTournament(key) is { } round
                ? Ranking(sql, scores.Of(sql, round), guid, above, below)
                : []);
        });
    }

    // A player whose account lives on another device gets the answer "elsewhere", and his score is not taken.
    private void MapScore(
        GameRoutes routes, string name,
        Func<LeaderboardScore, object> elsewhere, Func<Sql, Round?, LeaderboardScore, object> take) =>
        routes.Post("/leaderboard/" + name, async http =>
        {
            var score = await Requests.Score(http);
            return await database.Run(sql => Players.IsElsewhere(sql, score.g, score.d!)
                ? elsewhere(score)
                : take(sql, schedule.Find(score.k!), score));
        });

    /// <summary>
    /// An unknown round (null) and one that isn't open get the same reply, with an empty r.
    /// </summary>
    private LeaderboardResponse Post(Sql sql, Round? round, LeaderboardScore score)
    {
        var now = utcNow();
        var reply = new LeaderboardResponse { k = score.k, r = [] };
        if (round?.IsOpen(now) != true)
            return reply;
        // A jackpot takes no score here; the player only joins it, and his score comes through
        // PostToJackpot.
        if (round.Contest.IsJackpot)
        {
            jackpots.Join(sql, round, score.g!);
            return reply;
        }
        // Posted before the board is read, so that the rows can show this score.
        scores.Post(sql, round, score);
        var board = scores.Of(sql, round);
        // the player in the middle, if there are enough others on both sides
        var first = board.RankOf(score.g!, now) - PanelRows / 2;
        // Of 20 entries, place 0 gives -2 and so 0, and place 19 gives 17 and so 15; with fewer
        // than five entries the upper bound is negative and the list starts at 0.
        first = Math.Max(0, Math.Min(first, board.Count - PanelRows));
        reply.r = Rows(sql, board, board.Rows(first, PanelRows, now), score.g!);
        reply.p = (ulong)board.Pool(now);
        reply.c = (ulong)board.Count;
        reply.e = Math.Max(0, (round.End - now).TotalSeconds);
        // Rows has put the prize into own.p; if the player is not among the listed rows, w keeps
        // its default. Without an entry on the board his bet counts as 0.
        if (reply.r.Find(row => row.g == score.g) is { } own)
            reply.w = own.p + round.Contest.Refund(board.Of(score.g!)?.Bet ?? 0);
        return reply;
    }

    private ProgressiveTournamentResponse PostToJackpot(Sql sql, Round? round, LeaderboardScore score)
    {
        if (round?.Contest.IsJackpot != true || !round.IsOpen(utcNow()))
            return new ProgressiveTournamentResponse { e = true };
        return jackpots.Post(sql, round, score);
    }

    private TournamentUserScore PostLast(Sql sql, Round? round, LeaderboardScore score)
    {
        // A null round is not false, so an unknown key posts nothing, yet Tell is still asked for
        // the result.
        if (round?.Contest.IsJackpot == false)
            scores.Post(sql, round, score);
        var result = prizes.Tell(sql, score.g!, score.k!);
        result.rid = score.rid;
        return result;
    }

    // The podium, then the player's neighbours; for one who stands on the podium those are the rest of the first ten.
    private List<LeaderboardRank> Ranking(Sql sql, Board board, string guid, int above, int below)
    {
        var now = utcNow();
        var first = TopRows;
        var count = above + 1 + below;
        // A game asks for fewer than three ranks above a player only where there are no more.
        var isOnPodium = above < TopRows;
        // With 2 above and 7 below, count is 10: three podium rows and 7 more from place 3. With 3
        // above, 6 below and the player at place 8 of 100, the second part runs from place 5 to
        // 14; its lower bound of TopRows keeps the podium from being listed twice.
        if (isOnPodium)
            count = Math.Max(0, count - TopRows);
        else
            first = Math.Max(TopRows, Math.Min(board.RankOf(guid, now) - above, board.Count - count));
        var places = board.Rows(0, TopRows, now).Concat(board.Rows(first, count, now));
        return Rows(sql, board, places, guid);
    }

    private List<LeaderboardRank> Rows(
        Sql sql, Board board, IEnumerable<(int Rank, Board.Entry Entry)> places, string reader)
    {
        var levels = prizes.Levels(board);
        var rows = new List<LeaderboardRank>();
        foreach (var (rank, entry) in places)
        {
            var row = Scores.Row(sql, rank, entry, reader);
            (row.p, row.x) = Prizes.ForRank(levels, rank, entry.Score);
            rows.Add(row);
        }
        return rows;
    }

    /// <summary>
    /// A missing or unreadable number counts as 0, "-4" becomes 0 and "900" becomes 250, which
    /// bounds the rows that one request can ask for.
    /// </summary>
    private static int Count(HttpContext http, string name) =>
        int.TryParse(http.Request.Query[name], out var count) ? Math.Clamp(count, 0, MostNeighbours) : 0;
}
