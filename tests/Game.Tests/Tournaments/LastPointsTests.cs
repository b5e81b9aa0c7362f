/*
 * Plays tournament rounds against a test server and compares the views of one score: the points
 * model in TournamentDataManager, the points and rank on the screen, and what the server has
 * stored. A typical test announces a round, enters it, forces the outcome of a spin, and then
 * disturbs the game by leaving, quitting, a failing server or a jump of the clock before it
 * compares. Announce also starts the game, so ChooseEdition has to come before it and
 * EnterTournament after it. WinPoints and BeginFreeSpinsForDiamonds return the points that later
 * checks build on.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>What a player has won in a tournament counts there, wherever he goes next.</summary>
public sealed class LastPointsTests : IDisposable
{
    private readonly PlayedGame _game = new();

    /// <summary>
    /// Looked up at each use and not kept in a field, so that a test which quits and starts the
    /// game again does not hold on to an earlier instance.
    /// </summary>
    private static TournamentDataManager State => TournamentDataManager.instance!;

    public void Dispose() => _game.Dispose();

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Points_survive_that_another_tournament_is_joined_while_the_server_is_slow(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun ostrelay");
        _game.EnterTournament("halvenrun");
        _game.Wait(10);
        // The delay is set only after the tournament has been entered, and for this path alone, so
        // that joining the second tournament is not held up with the points.
        _game.ServerOptions.Faults.Path = "/leaderboard/PostScore";
        _game.ServerOptions.Faults.Delay = TimeSpan.FromHours(1);
        WinPoints();
        _game.Wait(3);
        // WinPoints returns the total of the round and not the gain of one spin, so this value
        // covers the win before it as well.
        var points = WinPoints();
        _game.GoBack();
        _game.EnterTournament("ostrelay");
        // Makes sure that the player really is in the other tournament while his points are still
        // held up. Without that the last check would prove nothing about leaving.
        Assert.StartsWith("t-ostrelay", TournamentDataManager._data!.key);

        // The default TimeSpan is zero, so posts are no longer held. The minute that follows
        // leaves the game time to deliver the points of the tournament that was left.
        _game.ServerOptions.Faults.Delay = default;
        _game.Wait(60);

        Assert.Equal(points, ScoreOnServer("halvenrun"));
        _game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Neither_points_nor_rank_tell_of_a_win_whose_banner_still_counts(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun", hasRivals: true);
        _game.EnterTournament("halvenrun");
        _game.Wait(5);
        // Points and rank are noted before the spin, because the loop below needs the values from
        // before the win.
        var points = State._displayedPoints;
        var rank = ShownRank();
        _game.Force(ForcedWinType.BigWinOver25);
        _game.PressSpin();
        _game.Until(() => BigWinText.instance!._isBlockingFlow);
        // Compares again after each short wait for as long as the banner shows less than the
        // payout, so that a score or rank that jumps ahead only for a moment is caught too.
        while (BigWinText.instance!._currentTextAmount < _game.Machine._model!._currentSpinResultSummary!._totalPayout)
        {
            Assert.Equal((points, rank), (State._displayedPoints, ShownRank()));
            _game.Wait();
        }
        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(5);
        Assert.Equal(State.GetTournamentPointsModel(), State._displayedPoints, 1.0);
        // A better rank is a smaller number. ShownRank may be null, and a comparison with null is
        // false, so a missing row of the player fails here as well.
        Assert.True(ShownRank() < rank);
    }

    // The first win earns a star, and the machine waits for it until the points are on their way.
    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void A_big_win_that_earns_no_star_is_counted_once_too(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        var shown = new ShownWins(_game);
        // Two passes, so that the win with the star and the one without it are both watched in the
        // same round.
        for (var win = 0; win < 2; win++)
        {
            _game.Force(ForcedWinType.BigWin);
            _game.PressSpin();
            shown.Watch();
        }
    }

    [Fact]
    public void The_rank_climbs_with_the_diamonds_of_free_spins_and_not_before_them()
    {
        Announce("halvenrun", isForDiamonds: true, hasRivals: true);
        _game.EnterTournament("halvenrun");
        _game.Wait(5);
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => _game.Machine._totalFreeSpins == 1);
        // Noted when the free spins have begun, so that the climb at the end is due to what they
        // bring and not to the spin that won them.
        var rank = ShownRank();
        _game.Force(ForcedWinType.BigWin);
        // The condition does two jobs: it is evaluated again and again while the test taps, so the
        // rank is checked all the way through the free spins, and it ends the tapping at their
        // summary.
        _game.TapUntil(() =>
        {
            Assert.True(ShownRank() >= rank);
            return _game.Machine._state == SlotMachine.State.FreeSpinsSummary;
        });
        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(5);
        Assert.True(ShownRank() < rank);
    }

    [Theory]
    [InlineData("kettlemere")]
    [InlineData("dunescope")]
    public void The_leaderboard_gives_no_bonus_game_away_to_a_player_who_takes_his_time(string machine)
    {
        Announce(machine, hasRivals: true);
        _game.EnterTournament(machine);
        _game.Wait(5);
        var rank = ShownRank();
        _game.Force(ForcedWinType.Bonus);
        _game.PressSpin();
        _game.Until(() => _game.Machine._inBonusGame);
        // Nothing is tapped for 90 seconds, so the bonus game stays open and the leaderboard has
        // plenty of time to betray its outcome.
        _game.Wait(90);
        // Not an equality: rivals may overtake the player while he waits, which makes the number
        // larger. Only a better rank would give the win away.
        Assert.True(ShownRank() >= rank);

        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(5);
        Assert.True(ShownRank() < rank);
        Assert.Equal(State.GetTournamentPointsModel(), State._displayedPoints);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Free_spins_that_are_broken_off_go_on_in_their_tournament_and_no_diamond_counts_twice(bool isForLobby)
    {
        Announce("halvenrun", isForDiamonds: true);
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 5);
        // Forced with 5 spins left and awaited at 4, so that the big win falls in the middle of
        // the free spins, with others still to play after the break.
        _game.Force(ForcedWinType.BigWin);
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 4);
        var points = Math.Round(State.GetTournamentPointsModel());
        // Without a payout before the break there would be nothing that could count twice.
        Assert.True(_game.Machine._model!._freeSpinPayout > 0);

        // There are two ways to break off. On the way to the lobby the game runs on and gets 10
        // seconds to send. After Quit there is no wait, so the points must have reached the server
        // by the time it returns.
        if (isForLobby)
        {
            UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
            _game.Wait(10);
        }
        else
            _game.Quit();
        Assert.Equal(points, ScoreOnServer("halvenrun"));

        // Only Quit has ended the game. From the lobby the machine is entered again in the same
        // run.
        if (!isForLobby)
            _game.Start();
        _game.EnterByCard("halvenrun");
        _game.TapUntil(() => _game.IsMachineAtRest);
        Assert.True(State._tournamentActive);
        // The free spins' total holds only the diamonds that came after the break.
        Assert.Equal(points + CreditBalance.instanceLastWin!.GetCredits(), State.GetTournamentPointsModel(), 1.0);
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Free_spins_bring_the_diamonds_that_their_total_shows_and_none_for_leaving(GameGeneration edition)
    {
        var points = BeginFreeSpinsForDiamonds(edition);
        var model = _game.Machine._model!;
        // Shortens the free spins to a single one, so that the forced win is also the last and the
        // total appears right after it.
        model._numFreeSpins = 1;
        _game.Force(ForcedWinType.Win);
        _game.TapUntil(() => _game.IsMachineAtRest);

        var total = CreditBalance.instanceLastWin!;
        var forBet = TournamentDataManagerModel.GetNormalPointsForBet(model._lastBetAmount);
        var onTop = model._gotBigWin ? TournamentDataManagerModel.GetBigWinPointsForBet(model._lastBetAmount) : 0;
        // The total is made of three parts: what the free spins paid, the normal points for the
        // bet, and the big-win points only if there was a big win. A payout of 400 with 10 for the
        // bet and 5 on top must show 415.
        Assert.Equal(model._freeSpinPayout + forBet + onTop, total.GetCredits());
        Assert.StartsWith(Label.Icon, total._textBox!.text);
        UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        _game.Wait(10);
        // The score must be the points from before plus the total, and no more: going to the lobby
        // must not send the diamonds a second time or add others.
        Assert.Equal(Math.Round(points + total.GetCredits()), ScoreOnServer("halvenrun"));
    }

    // After a win its diamonds still fly, and free spins that were won begin at once.
    [Theory]
    [InlineData(ForcedWinType.Win)]
    [InlineData(ForcedWinType.Scatter)]
    public void Diamonds_are_no_coins_of_the_free_spins_that_are_left_when_their_round_has_ended(
        ForcedWinType lastForDiamonds)
    {
        BeginFreeSpinsForDiamonds(Edition.USUAL);
        _game.TapUntil(() => _game.Machine._totalFreeSpins == 2);
        // The order of the two forced results matters. The first is for the third free spin, which
        // still belongs to the round; the second is for a spin after the jump to the round's end,
        // which has to pay coins.
        _game.Force(lastForDiamonds);
        _game.TapUntil(() => _game.Machine._totalFreeSpins == 3);
        _game.Force(ForcedWinType.Win);
        // Jumps by the time that is left, so it lands on the end however long the spins before it
        // took.
        _game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
        var total = "";
        // The text is caught inside the event, at the moment when the free spins end, so that it
        // does not matter what the display shows by the time the tapping stops.
        _game.Machine.OnEndFreeSpins += _ => total = CreditBalance.instanceFreeSpin!._textBox!.text;
        _game.TapUntil(() => total != "");

        // A total in diamonds starts with Label.Icon, as the test of the free spins' total checks.
        // Here the bare number is expected, which shows that coins were paid.
        Assert.Equal($"{_game.Machine._model!._freeSpinPayout:N0}", total);
    }

    [Theory]
    [InlineData("luckylantern")]
    [InlineData("kettlemere")]
    public void A_bonus_game_brings_points_whether_it_comes_before_the_payout_or_after_it(string machine)
    {
        Announce(machine);
        _game.EnterTournament(machine);
        _game.Force(ForcedWinType.Bonus);
        _game.PlaySpin();
        _game.Wait(10);

        // Winnings of the bonus game and payout of the spin are added up, so the same check fits
        // both machines, whichever part comes first. With 300 and 200 coins and a ratio of 2, the
        // model must hold 1,000 points.
        var coins = _game.Machine._bonusGameWinnings + _game.Machine._lastSpinResultSummary!._totalPayout;
        Assert.Equal(coins * State.GetTournamentPointRatio(), State.GetTournamentPointsModel(), 1.0);
        Assert.Equal(State.GetTournamentPointsModel(), State._displayedPoints);
    }

    [Fact]
    public void Free_spins_that_were_won_before_a_tournament_pay_coins_in_it_and_no_diamonds()
    {
        Announce("halvenrun", isForDiamonds: true);
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        // One free spin is left over on purpose, with a big win behind it: the coins already won
        // and the spin still to come both go through the restart into the tournament.
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 2);
        _game.Force(ForcedWinType.BigWin);
        _game.TapUntil(() => _game.Machine._model!._numFreeSpins == 1);
        var won = _game.Machine._model!._freeSpinPayout;
        _game.Quit();
        _game.Start();

        // Joined before the machine is opened, so that the tournament is already active when the
        // leftover free spin is played.
        State.JoinFromLobby(Array.Find(State._tournaments, listed => listed.IsTournamentValidForTheme("halvenrun"))!);
        // The last one begins as soon as the machine stands.
        _game.Force(ForcedWinType.NoWin);
        _game.EnterTournament("halvenrun");
        _game.TapUntil(() => _game.IsMachineAtRest);

        // The last spin wins nothing, so the payout must be exactly what was won before the
        // restart. A payout lost on the way would show here as much as points that were wrongly
        // credited.
        Assert.Equal((0, won), (State.GetTournamentPointsModel(), _game.Machine._model!._freeSpinPayout));
    }

    [Fact]
    public void Free_spins_that_win_nothing_bring_the_diamonds_of_their_bets()
    {
        Announce("halvenrun", isForDiamonds: true);
        _game.EnterTournament("halvenrun");
        _game.Deal(0, 1, 2);
        _game.PressSpin();
        _game.Deal();
        // Only the bet of the first spin has counted by now, so this is the worth of one bet. At
        // 50 points a bet, the eight free spins must bring the round to 9 * 50 = 450.
        var points = State.GetTournamentPointsModel();
        _game.TapUntil(() => _game.IsMachineAtRest);

        Assert.Equal(0, _game.Machine._model!._freeSpinPayout);
        // After a win the machine would stand longer.
        Assert.False(_game.Machine.WonAnything());
        // One spin has won eight free ones.
        Assert.Equal(9 * points, State.GetTournamentPointsModel());
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Diamonds_of_free_spins_count_once_though_the_window_is_minimised_meanwhile(GameGeneration edition)
    {
        var points = BeginFreeSpinsForDiamonds(edition);
        _game.Force(ForcedWinType.Win);
        _game.TapUntil(() => _game.Machine._totalFreeSpins == 3);
        // Pausing and resuming in the middle of the free spins is what minimising the window does
        // to the game. Diamonds counted up to here must not be counted again when the total is
        // settled.
        World.Pause(true);
        World.Pause(false);
        _game.TapUntil(() => _game.IsMachineAtRest);
        _game.Wait(30);

        Assert.Equal(Math.Round(points + CreditBalance.instanceLastWin!.GetCredits()), ScoreOnServer("halvenrun"));
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void A_bonus_game_that_outlasts_the_round_counts_in_it_whole(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("luckylantern", isForDiamonds: true);
        _game.EnterTournament("luckylantern");
        var before = State.GetTournamentPointsModel();
        _game.Force(ForcedWinType.Bonus);
        _game.PressSpin();
        _game.TapUntil(() => _game.Machine._inBonusGame);
        // Noted inside the bonus game, when the bet has already been paid, so that an unchanged
        // number at the end proves that the bonus game paid no coins.
        var coins = _game.Record.numCoins;
        _game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
        _game.TapUntil(() => !_game.Machine._inBonusGame);

        // Three parts make the score: the points from before the spin, those for its bet, and the
        // full winnings of the bonus game, though it ended after the round. 0, 10 and 250 must
        // arrive as 260.
        var points = before + TournamentDataManagerModel.GetNormalPointsForBet(_game.Machine._model!._lastBetAmount)
            + _game.Machine._bonusGameWinnings;
        Assert.Equal((coins, Math.Round(points)), (_game.Record.numCoins, ScoreOnServer("luckylantern")));
    }

    [Theory]
    [InlineData("/leaderboard", 1, false)]
    [InlineData("/leaderboard", 2, false)]
    [InlineData("/leaderboard/PostScore", 2, false)]
    [InlineData("/leaderboard/PostScore", 2, true)]
    public void Points_that_could_not_be_sent_before_the_end_are_sent_at_the_next_start_that_can(
        string address, int failures, bool playsOn)
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        _game.ServerOptions.Faults.Path = address;
        _game.ServerOptions.Faults.Unavailable = true;
        var points = WinPoints();
        _game.Wait(1);
        // Counts from 1 because the run above has already failed once. With one failure the loop
        // is skipped; with two, the game starts once more while the server still refuses.
        for (var run = 1; run < failures; run++)
        {
            _game.Quit();
            _game.Start();
            _game.Wait(30);
            if (!playsOn)
                continue;
            _game.EnterTournament("halvenrun");
            var more = WinPoints();
            // The total must go on from the points that were never sent. If the restart had lost
            // them, the new win would begin at zero again.
            Assert.True(more > points);
            points = more;
        }
        _game.Quit();

        // Cleared only after Quit, so that the run that has just ended had no chance to send, and
        // the points must have been kept for the next start.
        _game.ServerOptions.Faults.Unavailable = false;
        _game.Start();
        _game.Wait(1);
        Assert.Equal(points, ScoreOnServer("halvenrun"));
        _game.EnterTournament("halvenrun");
        // The server's score alone is not enough: the player who enters again must also go on with
        // it.
        Assert.Equal(points, State.GetTournamentPointsModel());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Bets_for_a_jackpot_that_could_not_be_sent_count_after_the_next_start(bool comesBack)
    {
        // A jackpot of nine millions, whose round lasts for years.
        _game.AnnounceTournaments("halvenrun, 5000000, 1, 9000000, 0, 1, 0, 0, 0, yes, Hoard");
        _game.StartAsRegular();
        _game.EnterTournament("halvenrun");
        _game.Wait(10);
        _game.ServerOptions.Faults.Path = "/leaderboard/PostProgressiveScore";
        _game.ServerOptions.Faults.Unavailable = true;
        _game.Force(ForcedWinType.NoWin);
        _game.PlaySpin();
        var bets = State.GetBetScore();
        _game.ComeBackAfter(TimeSpan.Zero);
        _game.Wait(50);
        // The bets must arrive in both cases, whether the player enters the tournament again or
        // stays away from it.
        if (comesBack)
            _game.EnterTournament("halvenrun");
        _game.Wait(30);
        _game.ServerOptions.Faults.Unavailable = false;
        // The fault stays on through the restart and the waits above, so the bets had to be kept
        // until now. This wait ends as soon as none is left unsent.
        _game.Until(() => !State.TakeUnsentScores().Any());

        Assert.Equal(bets, _game.OnServer("SELECT bet FROM stakes"));
    }

    [Fact]
    public void A_last_score_pays_no_other_account()
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        _game.Wait(10);
        _game.ServerOptions.Faults.Path = "/leaderboard";
        _game.ServerOptions.Faults.Unavailable = true;
        // The win comes when the server already refuses, so the round ends with a score that
        // belongs to the first account and is still unsent.
        WinPoints();
        _game.SkipTime(TournamentDataManager._data!.endTime - WallClock.UtcNow);
        _game.Wait(5);
        var other = SaveFiles.Serialize(new PersistedData { guid = "another", numCoins = 5000, xpLevel = 20 });
        // The checksum is put in front of the serialised save. From here on the game runs under
        // the guid "another", with the old score still waiting.
        DataPersister.instance.ReplaceDataWithDownloadedSave(
            Protocol.SimpleHash.Checksum(other) + other, "another", expectedRandomId: 0, cb: null);

        _game.ServerOptions.Faults.Unavailable = false;
        _game.Wait(60);

        // Once the server answers again, the new account must have neither a score above zero
        // there nor a result to claim here.
        Assert.Equal((0L, 0),
            (_game.OnServer("SELECT COUNT(*) FROM scores WHERE guid = 'another' AND score > 0"),
                State._unclaimedTournamentResults.Count));
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Reports_name_the_rank_and_score_that_the_player_sees(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        var points = WinPoints();
        _game.Wait(10);
        // The feature "now" is only a mark, by which Standing finds this very event among those on
        // the server.
        TrackingEngine.UploadEvent(new(TrackingEventCategory.play) { feature = "now" }, sendToOurTrackingSystem: true);
        var key = TournamentDataManager._data!.key;
        _game.Wait(60);

        // Alone in the round, the player stands first, and ordinary reports count ranks from 1.
        Assert.Equal($"{key} 1 {points}", Standing("feature", "now"));
    }

    [Fact]
    public void Points_that_have_not_set_out_when_the_player_leaves_are_no_error()
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        SpewManager.instance!.SpewTournamentPoints(points: 100, amount: 1,
            start: CreditBalance.instanceTotalCredits!._coinTarget, end: null, onHitCb: null, creditBalance: null,
            delay: 5);
        // Leaves at once, while the points still wait out their delay of 5 seconds. The wait that
        // follows is longer than the delay, so their start falls into a time when the machine is
        // closed.
        _game.GoBack();
        _game.Wait(10);

        Assert.False(SpewManager.instance!.TournamentPointsFlying());
        _game.AssertNoErrors();
    }

    [Fact]
    public void Points_that_land_when_the_next_round_has_begun_are_not_shown_in_it()
    {
        Announce("halvenrun", isForDiamonds: true);
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.NoWin);
        _game.PlaySpin();
        SpewManager.instance!.SpewTournamentPoints(points: 100, amount: 1,
            start: CreditBalance.instanceTotalCredits!._coinTarget, end: null, onHitCb: null, creditBalance: null,
            delay: 6);
        // The object itself is kept, because the wait below recognises the next round by its being
        // another one.
        var round = TournamentDataManager._data!;
        _game.SkipTime(round.endTime - WallClock.UtcNow);
        // The limit of 5 seconds is shorter than the delay of 6 given to the points, so the next
        // round has begun before they set out.
        _game.Until(() => State._tournamentActive && TournamentDataManager._data != round, 5);
        // Both waits are needed, in this order. Without the first, the second would be over at
        // once, before the points had taken off.
        _game.Until(SpewManager.instance.TournamentPointsFlying);
        _game.Until(() => !SpewManager.instance.TournamentPointsFlying());

        Assert.Equal(0, State._displayedPoints);
    }

    [Fact]
    public void A_result_is_reported_as_it_was_though_the_next_round_has_begun()
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        var points = WinPoints();
        var key = TournamentDataManager._data!.key;
        _game.SkipTime(TournamentDataManager._data.endTime - WallClock.UtcNow);
        _game.See("COLLECT", 60);
        // COLLECT is clicked only when the next round is active, so that the report has two rounds
        // to choose from and must name the key noted before the jump.
        _game.Until(() => State._tournamentActive);
        _game.Click("COLLECT");
        _game.Wait(60);

        // The ranks of results count from 0.
        Assert.Equal($"{key} 0 {points}", Standing("evt", "tournament"));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_win_just_before_the_computer_falls_asleep_counts_though_it_wakes_after_the_end(
        bool isForDiamonds, bool leaves)
    {
        Announce("halvenrun", isForDiamonds);
        _game.EnterTournament("halvenrun");
        _game.Wait(10);
        WinPoints();
        // The second win is followed by no wait, so its points have hardly had time to be sent
        // when the clock jumps.
        var points = WinPoints();
        if (leaves)
            UiManager.instance.ReturnToLobby(immediately: false, onFirstLoad: false);
        _game.SkipTime(TimeSpan.FromHours(8));
        _game.See("COLLECT", 60);

        Assert.Equal((points, points), (ScoreOnServer("halvenrun"), State._finalUserScore!.score));
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Who_has_joined_on_a_clock_that_was_ahead_is_led_to_the_round_that_runs(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        WinPoints();
        var early = TournamentDataManager._data!.key;
        _game.SkipTime(TimeSpan.FromDays(-30));
        _game.Machine.SetAutoSpin(true);
        // The data may be null between two rounds, and null differs from the early key as well, so
        // this wait can end before there is a new round. The wait for an active tournament below
        // closes that gap.
        _game.TapUntil(() => TournamentDataManager._data?.key != early, 30);
        _game.Machine.SetAutoSpin(false);
        _game.TapUntil(() => _game.IsMachineAtRest && State._tournamentActive);

        Assert.NotEqual(early, TournamentDataManager._data!.key);
        var points = WinPoints();
        _game.Wait(10);
        // Asks for the exact key, because the machine now has two rounds with scores and the
        // pattern in ScoreOnServer would match both.
        Assert.Equal(points,
            _game.OnServer("SELECT score FROM scores WHERE key = $key", ("$key", TournamentDataManager._data.key)));
        Assert.Equal(points, State._currentPlayerRank!.s);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_clock_that_is_set_back_takes_nobody_out_of_his_round()
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        var key = TournamentDataManager._data!.key;
        // The server's clock is put right again, so that only the player's is behind.
        _game.SkipTime(TimeSpan.FromDays(-30));
        _game.PassTimeUnnoticed(TimeSpan.FromDays(30));
        _game.Wait(40);

        Assert.Equal(key, TournamentDataManager._data!.key);
        Assert.Equal(WinPoints(), State.GetTournamentPointsModel());
    }

    [Fact]
    public void A_list_that_has_slept_with_the_computer_brings_no_round_back()
    {
        Announce("halvenrun");
        _game.EnterTournament("halvenrun");
        WinPoints();
        var ended = TournamentDataManager._data!;
        _game.SkipTime(ended.endTime - WallClock.UtcNow);
        // The round is ended first and only then handed in again in a list, as an outdated answer
        // would do. After the wait another round must be running.
        State.EndTournamentWhenDue();
        State.GotTournaments([ended]);
        _game.Wait(30);

        Assert.NotEqual(ended.key, TournamentDataManager._data!.key);
    }

    private static long? ShownRank()
    {
        var rows = TournamentGameUiPanel.instance!.Node.GetAllBelow<TournamentSlotUi>();
        // Answers null when no row belongs to the player, or when the rows have no data yet.
        return rows.Find(row => row._data?.IsCurrentPlayer() == true)?._data!.r;
    }

    // The tournament, the rank and the score that a report names.
    private string Standing(string field, string value)
    {
        // If no event matches, Find gives an empty element and GetProperty throws, so a report
        // that never came fails the test instead of comparing as blank.
        var report = _game.EventsOnServer()
            .Find(report => report.TryGetProperty(field, out var found) && $"{found}" == value);
        return string.Join(' ',
            ((string[])["tournament_key", "tournament_rank", "tournament_score"])
                .Select(name => $"{report.GetProperty(name)}"));
    }

    // The columns are explained in tournaments.txt.
    private void Announce(string machines, bool isForDiamonds = false, bool hasRivals = false)
    {
        var diamonds = isForDiamonds ? 1 : 0;
        var rivals = hasRivals ? ", 30, 0, yes" : "";
        // Writes one line for each machine name: "halvenrun ostrelay" announces two tournaments
        // with the same terms. The rivals' columns are appended only when they are asked for.
        var rounds = machines.Split(' ')
            .Select(machine => $"{machine}, 30, 1x, 1000000, 500, 1, 0, 0, {diamonds}, no, Regatta{rivals}");
        _game.AnnounceTournaments(string.Join('\n', rounds));
        _game.StartAsRegular();
    }

    // Answers the points without those of the free spins, which begin with the win that has brought them.
    private double BeginFreeSpinsForDiamonds(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        Announce("halvenrun", isForDiamonds: true);
        _game.EnterTournament("halvenrun");
        _game.Force(ForcedWinType.Scatter);
        _game.PressSpin();
        _game.TapUntil(() => _game.Machine.IsFreeSpinning);
        // With 260 points in the model and 250 already paid by the free spins, the answer is 10.
        // Callers add the final total of the free spins, which holds those 250 again.
        return State.GetTournamentPointsModel() - _game.Machine._model!._freeSpinPayout;
    }

    private double WinPoints()
    {
        _game.Force(ForcedWinType.Win);
        _game.PlaySpin();
        // A round without points would let the comparisons that follow pass with nothing sent.
        Assert.NotEqual(0, State.GetTournamentPointsModel());
        return Math.Round(State.GetTournamentPointsModel());
    }

    /// <summary>
    /// The pattern fits all rounds of the machine, so it is meant for tests in which only one of
    /// them has a score. The answer is null when there is none.
    /// </summary>
    private object? ScoreOnServer(string machine) =>
        _game.OnServer($"SELECT score FROM scores WHERE key LIKE 't-{machine}-%'");
}
