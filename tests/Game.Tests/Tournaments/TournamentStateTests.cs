/*
 * Plays whole games against a test server to check what a tournament does to bets, points,
 * jackpots and ranks. A test usually calls Announce first, to put one tournament on the server's
 * list, and then Join, which starts the game and enters that tournament. After that it spins,
 * forces results or hands the manager a made-up server answer, and reads the outcome from the
 * tournament manager, the machine's model and the player's record. Time belongs to the played
 * game, so waits and timeouts count its seconds.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class TournamentStateTests : IDisposable
{
    /// <summary>
    /// Names the machine both in the announced line and on entering, and the two have to agree for
    /// the tournament to be found.
    /// </summary>
    private const string THEME = "halvenrun";

    // Long enough that no round ends by itself during a test.
    private const int MINUTES = 5_000_000;

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no game, record or server list
    /// carries over in this field.
    /// </summary>
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Looked up at each use, so that after Quit and Join it gives the manager of the new run and
    /// not that of the old one.
    /// </summary>
    private static TournamentDataManager State => TournamentDataManager.instance!;

    private SlotMachineModel Model => _game.Machine._model!;

    /// <summary>
    /// xUnit calls this after a failed test too, so a game is closed however its test ends.
    /// </summary>
    public void Dispose() => _game.Dispose();

    [Fact]
    public void Switched_off_there_is_no_tournament_whatever_the_server_runs()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0.5, jackpot: true);
        // The switch is set in the callback given to Start, as part of starting the game.
        _game.Start(() => Assets.Load<GameSettingsAsset>("game-settings-target")!._hasTournaments = new(false));
        // Without this check, a tournament list that had simply not arrived yet would pass for one
        // that was switched off.
        Assert.True(TournamentDataManager._dataLoaded);
        _game.Enter(THEME);
        _game.PlaySpin();

        Assert.Null(TournamentDataManager._data);
        // The announced ante of 0.5 would make the last bet 1.5 times the plain one; equal amounts
        // show that none was taken.
        Assert.Equal((Model.GetBetAmount(false), 0), (Model._lastBetAmount, State.GetTournamentPointsModel()));
        _game.AssertNoErrors();
    }

    [Fact]
    public void Points_and_bets_reach_the_server_and_are_found_again_at_the_next_start()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0.5, jackpot: false);
        Join();
        var bet = Model.GetBetAmount(false);
        // A forced win gives a payout above zero. With a payout of 500 and a least bet of 200, the
        // points below are 500 * 100 / 200 = 250.
        _game.Force(ForcedWinType.Win);
        _game.PlaySpin();
        // A win as high as the least bet is worth a hundred points.
        var points = Model._currentSpinResultSummary!._totalPayout * 100 / Model._minBetAmount;
        // The ante comes on top of the bet: at 0.5, a bet of 200 costs 300.
        Assert.Equal(1.5 * bet, Model._lastBetAmount);
        _game.Until(State.HasBetInTournament);
        // The rank comes from the server's answer to a posted score, so that answer needs time to
        // arrive. The points are rounded there, and the first place is rank 1.
        _game.Wait(10);
        Assert.Equal((Math.Round(points), 1), (State._currentPlayerRank!.s, State._currentPlayerRank.r));
        // Guards the comparison above, which would also hold if both sides were zero.
        Assert.NotEqual(0, points);
        var statistic = State.GetTournamentStatistic(TournamentDataManager._data!.key!)!;
        Assert.Equal((1, Math.Round(points), 1.5 * bet, true),
            (statistic.numSpins, statistic.score, statistic.totalBet, State.HasBetInTournament()));

        // The second run has to find the score and the bet again, though all that the first one
        // held in memory is given up.
        _game.Quit();
        Join();
        Assert.Equal((Math.Round(points), 1.5 * bet), (State.GetCurrentScore(), State.GetBetScore()));
        _game.AssertNoErrors();
    }

    [Fact]
    public void What_the_server_has_not_confirmed_waits_to_be_sent()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();
        // Lets whatever joining sends be confirmed, so that the one unsent score below comes from
        // the points and the bet added by hand.
        _game.Wait(10);
        Assert.Empty(State.TakeUnsentScores());

        // Points and bet are added separately and change the local state without a post, yet they
        // leave together in one unsent score.
        State.AddPointsToModel(300, updateUI: false);
        State.AddBetScore(500);

        var score = Assert.Single(State.TakeUnsentScores());
        Assert.Equal((_game.Record.guid, TournamentDataManager._data!.key, 300, 500),
            (score.g, score.k, score.s, score.b));
        // Taking the unsent scores does not use them up. They go when the server has answered a
        // post, as the empty list at the end shows.
        Assert.Single(State.TakeUnsentScores());
        State.PostTournamentScore(postFinalScore: false, forceSendSameScore: true);
        _game.Wait(10);
        Assert.Empty(State.TakeUnsentScores());
    }

    [Fact]
    public void The_hour_that_comes_twice_when_clocks_go_back_takes_no_round_away()
    {
        // The zone belongs to the whole process, so the old value is kept for the finally block.
        var zone = Environment.GetEnvironmentVariable("TZ");
        try
        {
            // The zone in use is cached, so the new value has no effect until the cache is
            // cleared.
            Environment.SetEnvironmentVariable("TZ", "Europe/Berlin");
            TimeZoneInfo.ClearCachedData();
            // In a zone whose clocks never change, the test would pass without proving anything.
            Assert.True(TimeZoneInfo.Local.SupportsDaylightSavingTime);
            // Eight minutes before clocks go back, which is also when a round of 20 minutes ends.
            _game.SkipTime(new DateTime(2026, 10, 25, 0, 52, 0, DateTimeKind.Utc) - _game.UtcNow);
            _game.AnnounceTournaments($"{THEME}, 20, 1, 1000, 0, 1, 0, 0, 0, no, Night Owls");
            _game.Start();

            _game.EnterTournament(THEME);
            // At 00:52 UTC it is 02:52 in Berlin, a time that comes again an hour later. Read with
            // the wrong offset, the end would be an hour off instead of 8 minutes away; the lower
            // limit of 5 leaves room for the time that starting takes.
            Assert.InRange((TournamentDataManager._data!.endTime - WallClock.UtcNow).TotalMinutes, 5, 8);
            _game.AssertNoErrors();
        }
        finally
        {
            // Put back even when the test fails, since other tests in this process read the same
            // zone.
            Environment.SetEnvironmentVariable("TZ", zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    /// <summary>
    /// Each case fails one condition and meets the other: a least bet of 1e12 is out of reach at
    /// level 1, and level 50 is too high although any bet from 1 would do. The bet then stays
    /// plain, without the half that the ante would add.
    /// </summary>
    [Theory]
    [InlineData(1e12, 1)]
    [InlineData(1, 50)]
    public void A_bet_or_a_level_that_is_too_low_pays_no_ante_and_scores_nothing(double leastBet, int level)
    {
        Announce(leastBet, pool: 1000, ante: 0.5, jackpot: false, level);
        Join();
        _game.Force(ForcedWinType.Win);
        _game.PlaySpin();
        Assert.Equal((Model.GetBetAmount(false), 0, 0),
            (Model._lastBetAmount, State.GetTournamentPointsModel(), State.GetBetScore()));
    }

    [Fact]
    public void A_jackpot_is_paid_once_and_holds_no_reels_without_its_window()
    {
        Announce(leastBet: 1, pool: 9_000_000, ante: 0, jackpot: true);
        Join();
        GameSettings.instance._footprint!.progressiveWinDialogPhone = "";

        _game.WinJackpot();
        // Fails if the win keeps holding the reels, because the machine then never comes to rest.
        _game.TapUntil(() => _game.IsMachineAtRest);

        // The upper limit lies below twice the pool, so a second payment, which makes 18,000,000,
        // would be noticed.
        Assert.InRange(_game.Record.numCoins, 9_000_000, 10_000_000);
        Assert.Equal(0, State.TryClaimProgressiveGift());
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_counter_shows_the_listed_jackpot_and_goes_when_the_list_drops_it()
    {
        Announce(leastBet: 1, pool: 5000, ante: 0, jackpot: true);
        Join();
        var counter = Assets.Load<Template>("jackpot-in-machine")!.Spawn().Get<JackpotCounter>()!;
        JackpotCounterManager.instance!.SetCounter(TournamentDataManager._data!.key!, counter, customPrizePool: -1);
        // Read before the wait, because the counter has already climbed a little since it was set
        // and need not stand at exactly 5000.
        var first = counter._currentAmount;
        // It climbs by a coin every two seconds.
        _game.Wait(4.1);
        // Ten coins of leeway are twenty seconds of climbing. The 4.1 seconds waited hold two
        // steps, hence first + 2.
        Assert.InRange(first, 5000, 5010);
        Assert.Equal((first + 2, $"Bet {Model._minBetAmount:N0} or above to win Jackpot"),
            (counter._currentAmount, counter._description!.text));

        // An empty list means that the tournament is no longer offered, and the counter has to
        // remove itself without being told directly.
        State.GotTournaments([]);
        _game.Until(() => !counter.Exists(), seconds: 1);
    }

    [Fact]
    public void A_machine_says_whether_the_present_bet_plays_for_the_jackpot()
    {
        Announce(leastBet: 200, pool: 5000, ante: 0, jackpot: true);
        Join();
        var machine = _game.Machine;
        // The sign comes some time after the machine, so the test waits for it before it looks it
        // up.
        _game.Until(() => machine._uiManagerSlotMachine!._jackpotPos!.GetBelow<JackpotCondition>() != null);
        var condition = machine._uiManagerSlotMachine!._jackpotPos!.GetBelow<JackpotCondition>()!;

        // Going back by the present index lands on index 0, the lowest bet: from index 3 the
        // change is -3.
        machine.ChangeBetIndex(-Model._currentBetAmountIndex, dropToLowestIfOutOfRange: false);
        Assert.Equal(("Bet 200 or above to win Jackpot", true, false),
            (condition.Get<JackpotCounter>()!._description!.text, condition._unmet[0].Active, condition._met.Active));
        // One step up gives exactly 200, which shows that a bet equal to the least one already
        // counts.
        machine.BetIncrease();
        Assert.Equal((200, false, true),
            (Model.GetBetAmount(false), condition._unmet[0].Active, condition._met.Active));
    }

    [Fact]
    public void A_leaderboard_that_is_older_or_another_tournaments_changes_nothing()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();
        _game.Wait(1);
        // The first answer is taken. The second has a lower score for the player, 40 after 50, and
        // so counts as older; the third names another tournament. The winnings tell which answer
        // was kept: 7, not 8 or 9.
        var key = TournamentDataManager._data!.key;
        (string?, double, ulong)[] answers = [(key, 50, 7), (key, 40, 8), ("other", 60, 9)];
        foreach (var (k, score, winnings) in answers)
            State.TournamentScoreResponse(new()
            {
                k = k,
                w = winnings,
                r = [new() { g = _game.Record.guid, s = score }, new() { g = "guest", r = 1 }],
            });

        Assert.Equal(7ul, State._currentWinnings);
        // A row without a name gets a guest's, and its rank counts from 1.
        Assert.Matches(@"^Guest \d{4} guest-[0-7] 2$",
            $"{State._response!.r![1].n} {State._response.r[1].guestPicture} {State._response.r[1].r}");
    }

    // A leader's rank is less than a quarter of 20 players, 15 percent of 100, or a tenth of more.
    [Theory]
    [InlineData(60, 4, 20, 5)]
    [InlineData(60, 5, 20, 37)]
    [InlineData(60, 14, 100, 5)]
    [InlineData(60, 14, 101, 37)]
    [InlineData(61, 1, 20, 37)]
    public void In_the_last_minute_the_leaders_ask_sooner_where_they_stand(
        int secondsLeft, int rank, ulong players, int secondsToPost)
    {
        // The fourth case differs from the third by a single player: rank 14 is below 15 percent
        // of 100, but not below a tenth of 101. In the last case there are 61 seconds left, so
        // even rank 1 waits the usual time.
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();
        _game.Wait(10);
        // Forced, so that a post surely goes out now and the time to the next one can be measured
        // from here.
        State.PostTournamentScore(postFinalScore: false, forceSendSameScore: true);
        var posted = Time.Now;
        var posts = 0;
        // Keeps the forced post out of the count, which begins on the next line.
        _game.Wait(2);
        WebRequest.Began += request => posts += request.Url.EndsWith("/PostScore", StringComparison.Ordinal) ? 1 : 0;

        // Stands for the server's answer. Its ranks count from 0, hence rank - 1 in the row.
        State.TournamentScoreResponse(new()
        {
            k = TournamentDataManager._data!.key,
            e = secondsLeft,
            c = players,
            r = [new() { g = _game.Record.guid, r = rank - 1 }],
        });
        // The share leaves the player out of the total: rank 4 of 20 gives 4 / 19, about 0.21.
        Assert.Equal((WallClock.UtcNow.AddSeconds(secondsLeft), rank / (players - 1f)),
            (TournamentDataManager._data.endTime, State.YourRankPercent()));
        _game.Until(() => posts > 0);

        // Measured from the forced post, not from the answer, so 5 means some three seconds after
        // the wait above. One second of tolerance covers the frames and the polling.
        Assert.Equal(secondsToPost, Time.Now - posted, 1.0);
    }

    [Fact]
    public void A_jackpot_whose_claim_the_server_has_missed_is_not_paid_again_in_the_next_run()
    {
        Announce(leastBet: 1, pool: 9_000_000, ante: 0, jackpot: true);
        Join();
        _game.ServerOptions.Faults.Path = "/gifts/claimGift";
        // The server never learns of the claim and goes on announcing the win, while the player
        // still gets the coins on the spot.
        _game.ServerOptions.Faults.Unavailable = true;
        _game.WinJackpot();
        _game.Click("COLLECT");
        _game.UntilFree();
        Assert.InRange(_game.Record.numCoins, 9_000_000, 10_000_000);
        _game.Quit();

        Join();
        // Only who has made a bet that counts can win.
        Model._lastBetAmount = Model.GetBetAmount(false);
        // Long enough for the next post of the score, whose answer announces the win anew.
        _game.Wait(45);
        // Nothing may be left to claim, although the server believes that the gift is still open.
        // The memory of the payment has to outlast the first run.
        Assert.Equal(0, State.TryClaimProgressiveGift());
    }

    [Fact]
    public void A_jackpot_whose_announcement_does_not_fit_its_hash_is_not_believed()
    {
        Announce(leastBet: 1, pool: 9_000_000, ante: 0, jackpot: true);
        Join();
        _game.ServerOptions.Faults.Path = "/leaderboard/PostProgressiveScore";
        _game.ServerOptions.Faults.WrongHash = true;
        // A bet that counts is needed before the player can win.
        _game.PlaySpin();
        // Must succeed, or the missing win below would say nothing about the hash.
        Assert.True(_game.ForceJackpot());

        _game.Wait(45);
        Assert.False(State.IsProgressiveWinner());

        // Once the hash fits, the same win is accepted, so refusing it earlier has not used it up.
        _game.ServerOptions.Faults.WrongHash = false;
        _game.Until(State.IsProgressiveWinner);
    }

    [Fact]
    public void A_score_beyond_the_reach_of_a_float_loses_no_point()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();

        // This is 2 to the power of 24, plus 1, the first whole number that a float cannot hold:
        // it would come back as 16,777,216.
        State.AddPointsToModel(16_777_217, updateUI: false);
        State.PostTournamentScore(postFinalScore: false, forceSendSameScore: false);

        Assert.Equal(16_777_217, State.GetCurrentScore());
    }

    [Fact]
    public void Big_wins_and_gems_on_the_reels_bring_points_by_the_bet()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();
        // Checked before the fields are set, to show that a tournament without gems gives none.
        Assert.Equal((false, 0), (State.ShouldGiveTournamentGemsOnReels(), State.GetReelTournamentPointAmount()));
        TournamentDataManager._data!.gemsOnReels = 0.25f;
        TournamentDataManager._data.bigWinPoints = 1;
        // Set by hand so that the result is a known number: a quarter is 250, a spin at that bet
        // brings 3 points, and twice that is 6.
        Model._lastBetAmount = 1000;
        // Twice the points of a spin at a quarter of the bet.
        Assert.Equal((true, 6), (State.ShouldGiveTournamentGemsOnReels(), State.GetReelTournamentPointAmount()));

        _game.Force(ForcedWinType.BigWin);
        _game.PressSpin();
        // The spin has replaced the 1000 set above by its own bet. At 200, the big win brings 20
        // points, and what is left over must lie between zero and a normal spin's points.
        var bet = Model._lastBetAmount;
        // Beside the big win's points there are those of the spin.
        Assert.InRange(Model._currentSpinResultSummary!._tournamentPoints - Math.Round(bet / 10), 0,
            TournamentDataManagerModel.GetNormalPointsForBet(bet));
    }

    [Fact]
    public void In_a_tournament_of_big_wins_a_pick_game_pays_points_that_fly_and_no_coins()
    {
        Announce(leastBet: 1, pool: 1000, ante: 0, jackpot: false);
        Join();
        TournamentDataManager._data!.bigWinPoints = 1;
        // Gives the machine a last bet, by which the prizes are multiplied.
        _game.PlaySpin();
        var pickGame = Assets.Load<Template>("dunescope/pick/unveil-the-stars")!;
        _game.Machine._themeConfig!._genericMiniGamePrefab = pickGame;
        // Read after the spin, so that a difference could only come from the pick game.
        var coins = _game.Record.numCoins;
        var points = State.GetTournamentPointsModel();
        // Makes the game pay the whole of its prizes, which is why their sum is expected below.
        ProgressivePickGameModel._fullGameTrigger = true;
        _game.Machine.DebugForceMiniGame();
        _game.TapUntil(() => _game.Machine._bonusGameWinnings > 0);

        // As points, the prizes count in tenths of the bet.
        var all = pickGame.Get<ProgressivePickGame>()!._prizes.Sum() * Model._lastBetAmount / 10;
        // With prizes that add up to 50 and a bet of 200, this is 50 * 200 / 10 = 1000 points,
        // while the coins stay as they were.
        Assert.Equal((all, coins), (_game.Machine._bonusGameWinnings, _game.Record.numCoins));
        Assert.Equal(points + all, State.GetTournamentPointsModel());
        _game.Until(SpewManager.instance!.TournamentPointsFlying, 1);
    }

    /// <summary>
    /// Writes the tournament as one line of fields divided by commas, whose order matters. The
    /// invariant format keeps an ante of 0.5 from becoming "0,5" under some cultures, which would
    /// split it into two fields and shift the rest.
    /// </summary>
    private void Announce(double leastBet, int pool, double ante, bool jackpot, int level = 1)
    {
        var isJackpot = jackpot ? "yes" : "no";
        _game.AnnounceTournaments(FormattableString.Invariant(
            $"{THEME}, {MINUTES}, {leastBet}, {pool}, 0, {level}, {ante}, 0, 0, {isJackpot}, Regatta"));
    }

    /// <summary>
    /// Starts a run and enters the tournament, so Announce has to come first. After Quit it may be
    /// called again for a second run with the same record.
    /// </summary>
    private void Join()
    {
        _game.Start();
        _game.EnterTournament(THEME);
    }
}
