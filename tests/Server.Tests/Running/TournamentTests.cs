using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class TournamentTests : RunningServer
{
    public override Task InitializeAsync()
    {
        var shipped = new GameServerOptions { DataFile = DataFile }.ContentFolder;
        foreach (var file in Directory.GetFiles(shipped, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(ContentFolder, Path.GetRelativePath(shipped, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        File.WriteAllText(Path.Combine(ContentFolder, "tournaments", "tournaments.txt"), """
            halvenrun, 30, 300, 200000, 1000, 7, 0, 0, 0, no, Lantern Regatta
            ostrelay-halvenrun, 30, 300, 1000, 0, 7, 0.05, 0, 0, yes, Heron's Hoard
            """);
        return base.InitializeAsync();
    }

    protected override void Configure(GameServerOptions options) => (options.ContentFolder, options.Seed) = (ContentFolder, 1);

    [Fact]
    public async Task A_round_is_listed_scored_closed_and_paid_once()
    {
        using var best = await Player("a-best");
        using var other = await Player("a-other");
        var form = best.Form();
        Assert.True(Json.TryRead<Tournament[]>(await best.Send("/leaderboard/List", form), out var list));
        Assert.All(list!, t => Assert.True(t.ValidateMessage(form.rid) && t.guid == best.Guid));
        var key = list![0].key!;
        Assert.Equal(("halvenrun", 1200), (Tournament.GetThemeFromKey(key), list[0].endSeconds));

        await Post(best, key, 900, 5000);
        await Post(best, key, 500, 4000); // overtaken on the way
        var standing = await Post(other, key, 700, 10_000);
        Assert.Equal([900, 700], standing.r!.Select(r => r.s));
        Assert.Equal(other.Guid, standing.r![1].g);
        Assert.DoesNotContain(best.Guid, Json.Write(standing));
        Assert.Equal((2ul, 200_300ul, 36_054ul), (standing.c, standing.p, standing.w));

        Now = Now.AddSeconds(1205);
        Assert.False((await Final(best, key, 950)).final);
        Now = Now.AddSeconds(20);
        var result = await Final(best, key, 99_999);
        Assert.Equal((true, 0, 950, 60_090ul, 300ul), (result.final, result.rank, result.score, result.coinPrize, result.xpPrize));
        Assert.Equal([key + "-coin", key + "-xp"], result.ParseGifts()!.freeGifts!.Select(g => g.giftGuid));

        // the other player closed the game early and finds the prize at the next save
        var waiting = (await other.Save(u => u.gifts = true)).gi!;
        Assert.Equal([36_054ul, 180ul], waiting.freeGifts!.Select(g => g.quantity));
        Assert.Contains(key, waiting.json);
        foreach (var gift in waiting.freeGifts!)
            Assert.Equal(gift.giftGuid, (await other.Ask<GuidResponse>("/gifts/claimGift", other.Form(f => f.giftGuid = gift.giftGuid))).guid);
        Assert.Empty((await other.Save(u => u.gifts = true)).gi!.freeGifts!);
    }

    [Fact]
    public async Task A_jackpot_falls_once_and_waits_in_the_box_when_nobody_collects_it()
    {
        using var game = await Player("a-1");
        var key = (await game.Save(u => u.tournaments = true)).tl![1].key!;
        ProgressiveTournamentResponse state;
        var bet = 0d;
        do
            state = await Send<ProgressiveTournamentResponse>(game, "/leaderboard/PostProgressiveScore", key, 0, bet += 1e9);
        while (state.g == null);
        Assert.True(state.g.isProgressive && state.g.quantity >= 10_000_000);
        Assert.Equal(1000ul, state.p);
        Assert.Empty((await game.Save(u => u.gifts = true)).gi!.freeGifts!);
        Now = Now.AddSeconds(state.s + 1);
        Assert.Equal(state.g.giftGuid, Assert.Single((await game.Save(u => u.gifts = true)).gi!.freeGifts!).giftGuid);
    }

    private async Task<TestGame> Player(string deviceId)
    {
        var game = Game(deviceId);
        await game.Save();
        await game.Save();
        return game;
    }

    private static Task<LeaderboardResponse> Post(TestGame game, string key, double score, double bet) =>
        Send<LeaderboardResponse>(game, "/leaderboard/PostScore", key, score, bet);

    private static async Task<TournamentUserScore> Final(TestGame game, string key, double score)
    {
        var result = await Send<TournamentUserScore>(game, "/leaderboard/PostScoreFinal", key, score, 5000, 77);
        Assert.True(result.ValidateMessage(77));
        return result;
    }

    private static async Task<T> Send<T>(TestGame game, string path, string key, double score, double bet, int rid = 0)
    {
        var post = new LeaderboardScore { g = game.Guid, d = game.DeviceId, k = key, s = score, b = bet, rid = rid };
        Assert.True(Json.TryRead<T>(await game.Send(path, new FormUrlEncodedContent(post.HashMessageAndGetForm())), out var reply, out var error), error);
        return reply!;
    }
}
