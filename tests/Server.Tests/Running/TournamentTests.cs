/*
 * Plays tournaments and jackpots against a running server, from the list of rounds to the prize in
 * a player's gift box. The class writes its own schedule and payouts before the server starts. The
 * tests create players, post totals of score and bets, and move the clock `Now` by hand, so that a
 * round ends when the test wants it. `Post`, `Stake` and `Final` go through `Send`, which fills in
 * and hashes the message. `Restart` shows that what was settled outlives the server that settled
 * it. The forecast of prizes is computed from the same files without a request.
 */
using Quillmarsh.Protocol;

namespace Quillmarsh.Server.Tests;

public class TournamentTests : RunningServer
{
    // Their places in the list: the jackpot comes first.
    private const int Hoard = 0, Regatta = 1, Dash = 2;

    private const int CoinPrizeId = 1001;

    public override Task InitializeAsync()
    {
        // The order matters: the shipped content comes first, then the two files of this class
        // replace their shipped namesakes, and the base class runs last, when both are in place.
        CopyShippedContent();
        // The shipped file explains the columns. The clock starts at 12:10, so rounds of 30 minutes end in 20.
        File.WriteAllText(Path.Combine(ContentFolder, "tournaments", "tournaments.txt"), """
            halvenrun, 30, 300, 200000, 1000, 1, 0, 0, 0, no, Lantern Regatta
            vesko, 30, 1x, 500x, 0, 1, 0, 0, 0, no, Dash, 30, 0, yes, 25
            ostrelay, 52560000, 1x, 200x, 0, 1, 0, 0, 0, yes, Heron's Hoard
            """);
        // Rank and percentage of the pool: ranks 1 and 2 get 20 and 12, and each rank from 3 to 30
        // gets 2, which makes 20 + 12 + 28 * 2 = 88 percent at most.
        File.WriteAllText(Path.Combine(ContentFolder, "tournaments", "payouts.txt"), "1, 20\n2, 12\n3-30, 2");
        return base.InitializeAsync();
    }

    protected override void Configure(GameServerOptions options)
    {
        options.ContentFolder = ContentFolder;
        options.Seed = 1;
    }

    [Fact]
    public async Task A_round_is_listed_scored_closed_and_paid_once()
    {
        using var best = await Player("a-best");
        using var other = await Player("a-other");
        var form = best.Form();
        Assert.True(Json.TryRead<Tournament[]>(await best.Send("/leaderboard/List", form), out var list));
        Assert.All(list!, t => Assert.True(t.ValidateMessage(form.rid) && t.guid == best.Guid));
        var key = list![Regatta].key!;
        Assert.Equal(("halvenrun", 1200), (Tournament.GetThemeFromKey(key), list[Regatta].endSeconds));

        // Posts carry totals and not steps, so the lower pair that arrives late changes nothing.
        // The pool grows by a hundredth of 5000 + 10,000, which is 150, to 200,150. A fifth of
        // that is 40,030 and 12 percent is 24,018.
        await Post(best, key, score: 900, betsSoFar: 5000);
        await Post(best, key, 500, 4000); // overtaken on the way
        var standing = await Post(other, key, 700, 10_000);
        Assert.Equal([900, 700], standing.r!.Select(r => r.s));
        Assert.Equal((other.Guid, Guests.Name(best.Guid)), (standing.r![1].g, standing.r[0].n));
        Assert.DoesNotContain(best.Guid, Json.Write(standing));
        // A hundredth of all bets joins the pool. The first rank gets a fifth of it, the second 12 percent.
        var (players, pool, prize) = (standing.c, standing.p, standing.w);
        Assert.Equal((2ul, 200_150ul, 24_018ul), (players, pool, prize));

        // A game's clock may be ahead: the result is final from 15 seconds before the end on.
        Now = Now.AddSeconds(1180);
        // Twenty seconds are left here, so nothing is settled yet; ten seconds later it is.
        Assert.False((await Final(best, key, 920)).final);
        Now = Now.AddSeconds(10);
        // Five equal posts at once must settle the round a single time. The 950 then stands, and
        // 99,999 after the restart changes neither score nor prize.
        var results = await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => Final(best, key, 950)));
        await Restart(best, other);
        Assert.All([.. results, await Final(best, key, 99_999)], result => Assert.Equal(
            (true, 0, 950, 40_030ul, 200ul),
            (result.final, result.rank, result.score, result.coinPrize, result.xpPrize)));
        Assert.Equal([key + "-coin", key + "-xp"], results[0].ParseGifts()!.freeGifts!.Select(g => g.giftGuid));

        // the winner was told, but never took it
        Now = Now.AddSeconds(30);
        Assert.Equal([40_030ul, 200ul], (await Box(best)).Select(g => g.quantity));
        // the other player closed the game early and finds the prize at the next save
        var waiting = (await other.Save(u => u.gifts = true)).gi!;
        Assert.Equal([24_018ul, 120ul], waiting.freeGifts!.Select(g => g.quantity));
        Assert.Contains(key, waiting.json);
        // Claiming the coins settles the experience of the same round too: the box is empty
        // afterwards, and a later result shows both gifts as claimed.
        await Claim(other, key + "-coin");
        Assert.Empty(await Box(other));
        Assert.All((await Final(other, key, 700)).ParseGifts()!.freeGifts!, gift => Assert.True(gift.claimed));
    }

    /// <summary>
    /// The pool is 200,150 in each case, so the first rank is worth 40,030 coins and the second
    /// 24,018. The guest's game is the one that goes on under the account's guid. In the last case
    /// he has already taken 40,030 in it, so the account's 24,018 is dropped and nothing waits. In
    /// the case before, the account took 24,018 in the game that is given up, and the guest's
    /// 40,030 is still to come.
    /// </summary>
    [Theory]
    [InlineData(900, 0, "", 40_030)]
    [InlineData(900, 700, "guest is paid", 40_030)]
    // That prize lies in the game that he gives up, and his own is left to him.
    [InlineData(900, 700, "account is paid", 24_018)]
    [InlineData(0, 900, "account is told", 40_030)]
    [InlineData(700, 900, "account is paid", 40_030)]
    [InlineData(700, 900, "guest is paid", 0)]
    public async Task Of_two_prizes_for_one_round_the_better_is_paid_when_a_guest_becomes_an_account(
        double accountScore, double guestScore, string before, ulong coinsStillWaiting)
    {
        using var account = await Player("a-account");
        using var guest = await Player("a-guest");
        var key = (await List(guest, level: 1))[Regatta].key!;
        await Post(account, key, accountScore, 5000);
        await Post(guest, key, guestScore, 10_000);
        Now = Now.AddMinutes(21);
        var earlier = before.StartsWith("guest") ? guest : account;
        // A final post of 0 can't lower a score that was posted before; it only lets this player
        // hear his result.
        if (before != "")
            await Final(earlier, key, 0);
        if (before.EndsWith("paid"))
            await Claim(earlier, key + "-coin");

        // The old guid has to be kept first, because the next line overwrites it.
        guest.FormerGuid = guest.Guid;
        guest.Guid = account.Guid;
        await guest.Send("/tuning/registerGuid", guest.Form());
        var waiting = (await Box(guest)).Where(gift => gift.prizeId == CoinPrizeId);
        Assert.Equal(coinsStillWaiting, waiting.Aggregate(0ul, (sum, gift) => sum + gift.quantity));
    }

    [Fact]
    public async Task Who_slept_through_the_end_is_heard_until_somebody_has_been_told_how_it_ended()
    {
        using var sleeper = await Player("a-1");
        using var other = await Player("a-2");
        using var stranger = await Player("a-3");
        var key = (await List(sleeper, level: 1))[Regatta].key!;
        await Post(sleeper, key, 500, 5000);
        await Post(other, key, 700, 5000);
        Now = Now.AddHours(8);

        // She never took part, so this settles nothing.
        Assert.Equal(0, (await Final(stranger, key, 900)).score);
        // The sleeper's late 800 still counts and beats the other's 700. That answer fixes the
        // order, so the other's 900 comes too late: he stays at 700 and on rank 1, counted from 0.
        Assert.Equal((800, 0), await Ending(sleeper, 800));
        Assert.Equal((700, 1), await Ending(other, 900));

        async Task<(double Score, long Rank)> Ending(TestGame game, double score)
        {
            var result = await Final(game, key, score);
            return (result.score, result.rank);
        }
    }

    [Fact]
    public async Task Rivals_play_on_through_a_restart_and_players_rank_among_them()
    {
        using var game = await Player("a-1");
        using var other = await Player("a-2");
        var key = (await List(game, level: 1))[Dash].key!;
        await Post(other, key, 9000, 5000);
        var panel = await Post(game, key, 6000, 5000);
        var early = await Ranking(game, key, 250);

        // Both players, and their rivals, who are 80 at most.
        Assert.InRange(early.Length, 32, 82);
        Assert.Equal(Enumerable.Range(0, (int)panel.c), early.Select(row => (int)row.r));
        // `OrderByDescending` is stable, so the sorted rows equal the rows as they came only if
        // these were in order already.
        Assert.Equal(early.OrderByDescending(row => row.s), early);
        // Each row has the prize of its rank; a player also gets a quarter of his bets back.
        Assert.Equal(early.OrderByDescending(row => row.p), early);
        var own = Array.FindIndex(early, row => row.g == game.Guid);
        // He has neighbours on both sides, and the podium is not among them.
        Assert.InRange(own, 7, early.Length - 4);
        Assert.Equal(Json.Write(early[(own - 2)..(own + 3)]), Json.Write(panel.r));
        Assert.Equal(early[own].p + 1250, panel.w);
        // Three rows to each side give the podium and seven rows around the player. As `own` is 7
        // or more, the first of the seven is 4 or more and no row comes twice; `own + 3` is the
        // last row at most.
        Assert.Equal([0, 1, 2, .. Enumerable.Range(own - 3, 7)],
            (await Ranking(game, key, 3)).Select(row => (int)row.r));

        await Restart(game, other);
        Assert.Equal(Json.Write(early), Json.Write(await Ranking(game, key, 250)));
        Now = Now.AddMinutes(10);
        var late = await Ranking(game, key, 250);
        Assert.All(early, row => Assert.True(Array.Find(late, same => same.g == row.g)!.s >= row.s));
        Assert.True(Array.FindIndex(late, row => row.g == game.Guid) > own);
    }

    [Fact]
    public async Task A_level_chooses_the_league_but_a_round_that_was_joined_stays()
    {
        using var game = await Player("a-1");
        var low = (await List(game, level: 1))[Dash];
        var high = (await List(game, level: 35))[Dash];
        // The `1x` in the schedule is one middle bet of the player's league: 300 at level 1 and
        // 3000 at level 35.
        Assert.Equal((300, 3000), (low.minBetAmount, high.minBetAmount));

        await Join(game, low.key!);

        Assert.Equal(low.key, (await List(game, 35)).Single(t => t.theme == "vesko").key);
        Now = Now.AddMinutes(21);
        Assert.Equal(3000, (await List(game, 35)).Single(t => t.theme == "vesko").minBetAmount);
        Assert.Empty(await Box(game));
    }

    [Fact]
    public async Task A_huge_number_counts_only_as_far_as_the_greatest_bet_and_the_time_allow()
    {
        using var game = await Player("a-1");
        var list = await List(game, level: 1);
        await Join(game, list[Hoard].key!);
        Now = Now.AddSeconds(5);

        // The round began at 12:00 and it is 12:10:05, so 605 seconds allow bets of 605,000, of
        // which 6050 join the pool. The score is at most (10 * 605,000 + 5,000,000) / 3, about
        // 3,683,000.
        var standing = await Post(game, list[Dash].key!, 1e18, 1e18);
        var states = await Task.WhenAll(Enumerable.Range(0, 5).Select(_ => Stake(game, list[Hoard].key!, 1e18)));

        // What counts is a bet of 1000 each second: since the round began, or since the player came to the jackpot.
        // A hundredth of it joins the pool or the jackpot.
        Assert.InRange(standing.p - list[Dash].prizePool, 0ul, 7000ul);
        // Wins count up to ten times those bets and 5,000,000 more, with a point for every 3 coins.
        Assert.InRange(standing.r![0].s, 1, 4e6);
        // Five seconds since joining allow bets of 5000 and thus 50 coins for the jackpot. The
        // five posts must share that allowance, since five times 50 would pass the limit of 100.
        Assert.All(states, state => Assert.True(state.g == null && state.p - list[Hoard].prizePool < 100));
    }

    [Fact]
    public async Task Of_two_who_race_for_a_jackpot_one_wins_it_and_is_told_until_he_claims()
    {
        using var one = await Player("a-1");
        using var two = await Player("a-2");
        var key = (await List(one, level: 1))[Hoard].key!;
        var states = Array.Empty<ProgressiveTournamentResponse>();
        // Each turn lasts a minute and adds 60,000 in bets, just what 1000 a second allows, until
        // one of the ten answers carries a gift.
        for (var betsSoFar = 0.0; !Array.Exists(states, state => state.g != null); betsSoFar += 60_000)
        {
            Now = Now.AddMinutes(1);
            states = await Task.WhenAll(Enumerable.Range(0, 10)
                .Select(copy => Stake(copy % 2 == 0 ? one : two, key, betsSoFar)));
        }
        // Several answers may carry the win, as each player has five posts under way, but they
        // must name one and the same gift.
        var gift = states.Select(state => state.g).OfType<FreeGifts>().DistinctBy(won => won.giftGuid).Single();
        var isFirst = gift.guid == one.Guid;
        var winner = isFirst ? one : two;
        var loser = isFirst ? two : one;
        await Restart(one, two);

        // A stake of 0 adds no bets and only asks for the state. The new pot starts at 200 * 300 =
        // 60,000, and the 600 allowed above it are a hundredth of one minute's bets.
        var told = await Stake(winner, key, 0);
        var other = await Stake(loser, key, 0);
        Assert.Equal(gift.giftGuid, told.g!.giftGuid);
        // The loser hears who won how much.
        Assert.Equal((gift.quantity, null, Guests.Name(winner.Guid)), (other.w, other.g, other.n));
        // The pot has begun anew with 200 middle bets.
        Assert.InRange(other.p, 60_000ul, 60_600ul);
        Assert.Empty(await Box(winner));
        await Claim(winner, gift.giftGuid!);
        Assert.Null((await Stake(winner, key, 0)).g);
    }

    // A second after the time to collect, and 30 days before the win.
    [Theory]
    [InlineData(901)]
    [InlineData(-2_592_000)]
    public async Task A_jackpot_that_nobody_collects_waits_in_the_box_also_when_the_clock_was_ahead(int secondsLater)
    {
        using var game = await Player("a-1");
        var key = (await game.Save(u => u.tournaments = true)).tl![Hoard].key!;
        // The jackpot can't be forced for a player who hasn't joined it, so the first attempt is
        // refused.
        Assert.False(await ForceJackpot(game));
        await Join(game, key);
        Assert.True(await ForceJackpot(game));
        var state = await Stake(game, key, 0);

        Now = Now.AddSeconds(secondsLater);

        // The gift has moved from the answers to the box and lies there once, whether the clock
        // went past the 900 seconds or back by 30 days.
        Assert.Null((await Stake(game, key, 0)).g);
        Assert.Equal(state.g!.giftGuid, Assert.Single(await Box(game)).giftGuid);
    }

    [Fact]
    public async Task The_games_own_schedule_always_has_four_tournaments_and_three_jackpots_or_more_on_different_machines()
    {
        // Options without a content folder name the shipped schedule, which replaces the small one
        // of this class. The restart makes the server read it.
        var shipped = new GameServerOptions { DataFile = DataFile }.TournamentsFile;
        File.Copy(shipped, Path.Combine(ContentFolder, "tournaments", "tournaments.txt"), true);
        await Restart();
        using var game = await Player("a-1");
        // Sixty steps of seven minutes cover seven hours. As 7 doesn't divide 30 or 60, the looks
        // fall on different minutes of the hour.
        for (var step = 0; step < 60; step++)
        {
            var list = (await List(game, 2)).DistinctBy(t => t.theme).ToList();
            // `SkipWhile` drops just the jackpots at the head of the list, so a jackpot among the
            // tournaments would fail the next check.
            var tournaments = list.SkipWhile(t => t.IsProgressiveTournament()).ToList();
            Assert.Equal([false, false, false, false], tournaments.Select(t => t.IsProgressiveTournament()));
            Assert.InRange(list.Count - tournaments.Count, 3, int.MaxValue);
            // A player of level 2 always finds one that he may join.
            Assert.Equal(2, tournaments[0].unlockLevel);
            Now = Now.AddMinutes(7);
        }
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1000, 1)]
    public void The_forecast_of_prizes_follows_how_the_spins_fare_against_the_rivals(
        double win, double shareOfRoundsWon)
    {
        var options = new GameServerOptions { DataFile = DataFile, ContentFolder = ContentFolder };
        const int SpinsInRound = 360;
        var spins = Enumerable.Repeat(new Forecast.Spin(win, FeatureWin: 0, FreeSpins: 0), 2 * SpinsInRound).ToList();

        // For spins that win, the sum below is 0.25 + 0.2 * 503.6 / 360, about 0.53 of a bet for
        // each spin; for spins without a win only the 0.25 is left.
        var outlooks = Forecast.TournamentsOf(options, "vesko", spins).ToList();

        Assert.All(outlooks,
            outlook => Assert.Equal((shareOfRoundsWon, shareOfRoundsWon), (outlook.First, outlook.UpperHalf)));
        // A quarter of the bets comes back, and the winner gets a fifth of 500 bets and of a hundredth of his own.
        Assert.Equal(0.25 + shareOfRoundsWon * 0.2 * (500 + 0.01 * SpinsInRound) / SpinsInRound, outlooks[0].Prizes,
            precision: 3);
        Assert.Equal([("Heron's Hoard", 0.03)], Forecast.JackpotsOf(options, "ostrelay"));
        Assert.Empty(Forecast.JackpotsOf(options, "vesko"));
    }

    /// <summary>
    /// The new server may have another address, so each game that is to go on afterwards must be
    /// handed in. A test without players yet passes none.
    /// </summary>
    private async Task Restart(params TestGame[] games)
    {
        await Server.StopAsync();
        await Start();
        foreach (var game in games)
            game.Address = Server.Address;
    }

    // The player's level travels in the field for a social network.
    private static async Task<Tournament[]> List(TestGame game, int level) =>
        Read<Tournament[]>(await game.Send("/leaderboard/List", game.Form(form => form.snType = level)));

    private static async Task<List<FreeGifts>> Box(TestGame game) =>
        (await game.Save(u => u.gifts = true)).gi!.freeGifts!;

    private static Task<GuidResponse> Claim(TestGame game, string gift) =>
        game.Ask<GuidResponse>("/gifts/claimGift", game.Form(form => form.giftGuid = gift));

    private static Task<ProgressiveTournamentResponse> Stake(TestGame game, string key, double betsSoFar) =>
        Send<ProgressiveTournamentResponse>(game, "/leaderboard/PostProgressiveScore", key, 0, betsSoFar);

    /// <summary>
    /// The token is set on the options while the server runs, and only the answer "0" counts as
    /// success.
    /// </summary>
    private async Task<bool> ForceJackpot(TestGame game)
    {
        Options.AdminToken = "secret";
        using var http = TestGame.Connect(Server.Address);
        return await http.GetStringAsync($"/admin/forceJackpot?guid={game.Guid}&token=secret") == "0";
    }

    private async Task<LeaderboardRank[]> Ranking(TestGame game, string key, int around)
    {
        using var http = TestGame.Connect(Server.Address);
        var question = $"tournamentKey={key}&playerGuid={game.Guid}&ranksAbove={around}&ranksBelow={around}";
        return Read<LeaderboardRank[]>(await http.GetStringAsync("/leaderboard/Results?" + question));
    }

    private async Task<TestGame> Player(string deviceId)
    {
        var game = Game(deviceId);
        await game.SaveAsNewPlayer();
        return game;
    }

    private static Task<LeaderboardResponse> Join(TestGame game, string key) =>
        Post(game, key, score: 0, betsSoFar: 0);

    private static Task<LeaderboardResponse> Post(TestGame game, string key, double score, double betsSoFar) =>
        Send<LeaderboardResponse>(game, "/leaderboard/PostScore", key, score, betsSoFar);

    /// <summary>
    /// The bets are 5000 in each final post, no more than those who took part have posted before,
    /// so telling the result doesn't change the pool.
    /// </summary>
    private static async Task<TournamentUserScore> Final(TestGame game, string key, double score)
    {
        const int Rid = 77;
        var result = await Send<TournamentUserScore>(
            game, "/leaderboard/PostScoreFinal", key, score, betsSoFar: 5000, Rid);
        Assert.True(result.ValidateMessage(Rid));
        return result;
    }

    private static async Task<T> Send<T>(
        TestGame game, string path, string key, double score, double betsSoFar, int rid = 0)
    {
        var post = new LeaderboardScore
        {
            g = game.Guid,
            d = game.DeviceId,
            k = key,
            s = score,
            b = betsSoFar,
            rid = rid,
        };
        return Read<T>(await game.Send(path, new FormUrlEncodedContent(post.HashMessageAndGetForm())));
    }

    private static T Read<T>(string text)
    {
        Assert.True(Json.TryRead<T>(text, out var reply, out var error), error + text);
        return reply!;
    }
}
