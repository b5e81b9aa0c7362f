using System.Diagnostics;
using Quillmarsh.Protocol;
using Quillmarsh.Server;

namespace Quillmarsh.Bench;

/// <summary>
/// Measures how many scores a server takes, and what a reply costs in a small tournament and a crowded one.
/// </summary>
internal static class ServerScores
{
    private const int AtOnce = 50, Replies = 300, BetsOfEach = 30_000;

    public static async Task Measure(string folder)
    {
        var now = new DateTime(2026, 5, 1, 12, 5, 0, DateTimeKind.Utc);
        var server = await GameServer.Start(new GameServerOptions
        {
            DataFile = Path.Combine(folder, "server.db"),
            UtcNow = () => now,
        });
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        http.BaseAddress = new Uri(server.Address);
        // This question tells the player's level as snType.
        var form = new PostForm { deviceId = "d", snType = 2 }.HashMessageAndGetForm();
        var tournaments = await Send<Tournament[]>(http, "List", form);
        var key = tournaments.First(tournament => !tournament.IsProgressiveTournament()).key;
        var dice = new Random(1);
        var posts = 0;

        // Many posts first, so that the few are not timed on code that is still cold.
        await PostAll(players: 100, times: 200);
        var few = await TimeOneReply(players: 100);
        await PostAll(players: 1000, times: 1);
        var watch = Stopwatch.StartNew();
        await PostAll(players: 1000, times: 10);
        Report.Line("server, scores from 1,000 players in one tournament",
            Math.Round(10_000 / watch.Elapsed.TotalSeconds), "a second");
        await PostAll(players: 10_000, times: 1);
        var many = await TimeOneReply(players: 10_000);
        Report.Line("server, one score's reply among 100 players", few, "ms");
        Report.Line("server, one score's reply among 10,000 players", many, "ms");
        await server.StopAsync();

        Task PostAll(int players, int times) => Parallel.ForAsync(0, players * times,
            new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, async (i, _) => await Post(i % players));

        async Task<double> TimeOneReply(int players)
        {
            var times = new List<double>();
            for (var i = 0; i < Replies; i++)
            {
                var began = Stopwatch.GetTimestamp();
                await Post(dice.Next(players));
                times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
            return Report.Median(times);
        }

        // Every post raises its player's score, so each is written and moves him in the ranking.
        // The server believes no more points than his bets can have brought.
        async Task Post(int player)
        {
            var score = new LeaderboardScore
            {
                g = "g" + player,
                d = "d" + player,
                k = key,
                s = Interlocked.Increment(ref posts),
                b = BetsOfEach,
            };
            var reply = await Send<LeaderboardResponse>(http, "PostScore", score.HashMessageAndGetForm());
            var isListed = reply.r?.Exists(row => row.g == score.g && row.s >= score.s) == true;
            if (!isListed)
                throw new InvalidDataException($"a score of player {player} was lost");
        }
    }

    private static async Task<T> Send<T>(HttpClient http, string request, List<KeyValuePair<string, string>> form)
    {
        using var answer = await http.PostAsync("/leaderboard/" + request, new FormUrlEncodedContent(form));
        var text = await answer.Content.ReadAsStringAsync();
        if (!Json.TryRead<T>(text, out var reply) || reply == null)
            throw new InvalidDataException(request + " was refused");
        return reply;
    }
}
