/*
 * Plays whole games through PlayedGame and reads the tournament screens' own fields to see what
 * the player would see. Where a test needs a schedule, it announces it as a line of text before
 * the game starts, then enters the lobby or a machine, moves the time on, clicks or types, and
 * asserts. Waiting lets the game run, while SkipTime moves the clock so that rounds end without
 * being played through. A few tests spawn a template and feed it by hand, with no tournament
 * announced. The static shortcuts reach the game's current instances, so they are of use only once
 * the game has made them.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class TournamentScreenTests : IDisposable
{
    // The columns are explained in tournaments.txt.
    private const string REGATTA = "halvenrun, 30, 1x, 500x, 500, 1, 0, 0, 0, no, Regatta";
    /// <summary>
    /// Adds three columns: a round every 30 minutes, which is as long as a round lasts, so that one
    /// follows another without a gap, and a closing yes that brings rivals into the ranking.
    /// </summary>
    private const string WITH_RIVALS = REGATTA + ", 30, 0, yes";

    /// <summary>The height of a digit on a jackpot's drum.</summary>
    private const int DIGIT = 56;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no game, clock or schedule is
    /// carried from one case to the next.
    /// </summary>
    private readonly PlayedGame _game = new();

    /// <summary>
    /// These three look the instance up at each use, so they follow a panel that is made anew. The
    /// tests that ask whether a panel exists at all go to the instance itself.
    /// </summary>
    private static TournamentDataManager State => TournamentDataManager.instance!;
    private static TournamentLobbySideBar Bar => TournamentLobbySideBar.instance!;
    private static TournamentGameUiPanel Panel => TournamentGameUiPanel.instance!;

    /// <summary>
    /// Sorted from the top of the screen to the bottom, as Y grows upwards. The query runs again
    /// whenever it is read, so after a spin it gives the new order, and Last() is the lowest row.
    /// </summary>
    private static IEnumerable<TournamentSlotUi> Rows =>
        Panel._rankingSection.Node.GetAllBelow<TournamentSlotUi>().OrderByDescending(row => row.Node.Position.Y);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_side_bar_shows_four_tournaments_locks_by_level_and_follows_the_schedule()
    {
        // Each cup lasts two minutes longer than the one before, and wants one level more.
        var cups = Enumerable.Range(1, 5)
            .Select(n => $"halvenrun, {2 * n}, 1x, 9x, 0, {n}, 0, 0, 0, no, Cup {n}, 60, 0, no\n");
        // The Pot stands first in the schedule and runs for ten hours, yet the side bar is
        // expected to leave it out, as it lists the cups only.
        _game.AnnounceTournaments("ostrelay, 600, 1x, 9x, 0, 1, 0, 0, 0, yes, Pot\n" + string.Concat(cups));
        _game.Start();
        // A new list comes every 15 seconds.
        _game.Wait(16);
        Assert.Equal(["Cup 1", "Cup 2", "Cup 3", "Cup 4"], Bar._expanded.Nodes.Select(node => node._themeName!.Text));
        // The player is at level 1, which is enough for Cup 1 but not for Cup 2. The tag for a
        // tournament that has just started is expected on the open one and not on the locked one.
        Assert.Equal([(false, true), (true, false)],
            Bar._expanded.Nodes.Take(2).Select(node => (node._lockedArea!.Active, node._justStartedTag!.Active)));

        // 16 + 110 = 126 seconds have been played by then, just over the two minutes of Cup 1, so
        // that Cup 5 gets the place that falls free.
        _game.Wait(110);

        Assert.Equal(["Cup 2", "Cup 3", "Cup 4", "Cup 5"], Bar._expanded.Nodes.Select(node => node._themeName!.Text));
        // As if the computer had slept.
        _game.SkipTime(TimeSpan.FromMinutes(2));
        // With the two minutes skipped, about 248 seconds have passed. Cup 2 ended at 240 and Cup
        // 3 runs until 360, and no sixth cup is there to fill the list.
        _game.Wait(2);
        Assert.Equal(["Cup 3", "Cup 4", "Cup 5"], Bar._expanded.Nodes.Select(node => node._themeName!.Text));
        // Cups 3 to 5 still run on this machine but want higher levels, and the Pot belongs to
        // another one. So the player enters without joining anything, even when progressive
        // tournaments are counted.
        _game.EnterByCard("halvenrun");
        Assert.False(Bar._panel.Active || TournamentGameUiPanel.instance.Exists());
        Assert.False(State.TournamentActive(includeProgressive: true));
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_side_bar_stays_out_of_a_machine_though_it_is_clicked_on_its_way_out()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        // A click on the tile counts only once the bar has come to rest; before that it would not
        // test a bar on its way out.
        _game.Until(() => Bar._panel.Active && !Bar._locked);
        _game.Click(_game.Tile("halvenrun").Node);
        var x = Bar._panel.Position.X;
        // The bar leaves to the left, so a falling X shows that it has set off. The next click
        // then lands on a moving bar, which must neither unfold nor stay.
        _game.Until(() => Bar._panel.Position.X < x);

        _game.Click(20, 240);
        _game.Until(() => _game.IsInMachine);
        _game.Wait(1);

        // A click block left behind would be as bad as the panel, since it would catch the clicks
        // meant for the machine.
        Assert.False(Bar._panel.Active || Bar._clickBlock.BlocksPointer);
    }

    [Fact]
    public void An_open_list_whose_last_tournament_has_ended_can_be_closed_without_the_server()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        OpenList();
        // Without the server no new list can replace the old one, so the bar has to notice by the
        // clock alone that the 30 minutes are over.
        _game.StopServer();
        _game.SkipTime(TimeSpan.FromHours(1));

        // Beside the list.
        _game.Click(900, 400);
        _game.Wait(1);

        Assert.False(Bar._panel.Active || Bar._clickBlock.BlocksPointer);
    }

    [Fact]
    public void A_tournament_is_no_way_into_a_machine_that_wants_keys()
    {
        _game.AnnounceTournaments(REGATTA.Replace("halvenrun", "millwend"));
        _game.Start();
        OpenList();
        var node = Bar._expanded.Nodes[0];
        // Called directly because the button is hidden while the machine is locked. The call must
        // not start a download either.
        node.EnterButtonClicked();
        Assert.Equal((true, false, false),
            (node._lockedArea!.Active, node._enterButton!.Node.Active, node._waitingForDownload));

        _game.Click(node.Node);
        Assert.Equal((true, "Unlock Millwend first"), (node._hint!.Node.Active, node._hint._label.Text));

        Brain.instance._keyManager!.UnlockTheme("millwend", null);
        // The variable still holds the row of the unfolded list. Once the bar is folded, that row
        // too must have taken in the unlocking, though it is out of sight.
        Bar.ShowCollapsed(force: false);

        Assert.Equal((false, true), (node._lockedArea.Active, node._enterButton.Node.Active));
    }

    [Fact]
    public void Joining_from_the_side_bar_fetches_the_machine_raises_the_bet_and_leaves_everything_as_it_was()
    {
        _game.AnnounceTournaments(REGATTA.Replace("halvenrun", "ostrelay"));
        _game.Start();
        // Marks the machine as one that has yet to be fetched, so that the click has to begin a
        // download before it can lead inside.
        UiManager.GetThemeLobbyConfig("ostrelay")!._dlSlot = true;
        // Both positions are taken before the panel makes the machine move aside, as the measure
        // for the last assertion.
        var home = _game.Machine.Node.Position;
        var backdrop = CameraLocator.instance!._reelsUnderlay!.Node.Position;
        OpenList();

        _game.Click(Bar._expanded.Nodes[0]._enterButton!.Node);
        Assert.True(_game.Lobby._themeIsDownloading);
        _game.See("CHOOSE YOUR BET");
        // The bet has been raised to the least that counts, and the machine makes room for the panel.
        Assert.Equal((300, home.X + 72), (_game.Machine._model!.GetBetAmount(false), _game.Machine.Node.Position.X));
        // 200 is below the 300 that qualifies, so the choice is accepted but the panel covers
        // itself with a reminder. One step up in the bet takes it away again.
        _game.Click("200");
        _game.UntilFree();
        _game.Wait(1);
        Assert.Equal("Bet 300 or higher to qualify for TOURNAMENT BONUSES!", Panel._overlayText.Text);
        _game.Machine.BetIncrease();
        _game.Until(() => !Panel._overlay.Active, 1);
        Panel._prizePoolSlideout.Toggle();
        // The key must close only the slideout: the machine stays at rest and the player is not
        // sent back to the lobby.
        _game.Type(Key.Escape);
        _game.Wait(1);
        Assert.Equal((false, true), (Panel._prizePoolSlideout.Node.Active, _game.IsMachineAtRest));

        _game.GoBack();
        _game.Until(() => Bar._panel.Active && !Bar._locked);
        // The tournament belongs to ostrelay, so this machine has no panel to make room for. A
        // shift of 72 left over from the other one would show here, on the reels or on their
        // backdrop.
        _game.Enter("halvenrun");
        Assert.Equal((home, backdrop),
            (_game.Machine.Node.Position, CameraLocator.instance._reelsUnderlay.Node.Position));
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_closes_the_choice_of_bets_keeps_the_bet_that_he_had(bool byKey)
    {
        _game.AnnounceTournaments(REGATTA.Replace("halvenrun", "ostrelay"));
        _game.Start();
        _game.Enter("ostrelay");
        // Moves the bet away from its first value, so that the test follows a bet that the player
        // chose himself.
        _game.Machine.BetDecrease();
        var bet = _game.Machine._model!.GetBetAmount(false);
        _game.GoBack();
        OpenList();
        _game.Click(Bar._expanded.Nodes[0]._enterButton!.Node);
        _game.See("CHOOSE YOUR BET");
        // Proves that the tournament has really changed the bet; otherwise the comparison after
        // closing would hold without anything being restored.
        Assert.NotEqual(bet, _game.Machine._model.GetBetAmount(false));

        // Relies on the close button being the last button in the window's tree.
        var closeButton = _game.Window<TournamentBetInterstitial>().Node.GetAllBelow<Button>()[^1];
        if (byKey)
            _game.Type(Key.Escape);
        else
            _game.Click(closeButton.Node);
        _game.UntilFree();
        Assert.Equal(bet, _game.Machine._model.GetBetAmount(false));

        _game.GoBack();
        // Leaving and coming back shows that the old bet was also kept for the machine, not just
        // put back on the display.
        _game.Enter("ostrelay");
        Assert.Equal(bet, _game.Machine._model.GetBetAmount(false));
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void One_window_greets_a_player_and_none_opens_over_his_first_spin(GameGeneration edition)
    {
        _game.ChooseEdition(edition);
        _game.AnnounceTournaments(REGATTA);
        _game.HasHelp = true;
        _game.Start();
        _game.Until(() => Bar._collapsed.Nodes.Count > 0 && _game.IsInLobby);
        Bar._collapsed.Nodes[0].EnterButtonClicked();
        _game.Click(_game.Window<TournamentBetInterstitial>()._betButtons[^1].GetBelow<Button>()!.Node);
        _game.UntilFree();

        _game.Force(ForcedWinType.NoWin);
        _game.PressSpin();
        // Thirty looks in three seconds also catch a window that opens and closes again in
        // between.
        for (var passed = 0; passed < 30; passed++)
        {
            _game.Wait(0.1);
            Assert.Null(UiManager.instance._currentFullScreenWindow);
        }
        // Without a spin that counted, the checks above would prove nothing.
        Assert.Equal(1, _game.Record.numSpins);
    }

    [Fact]
    public void The_panel_comes_when_the_lobby_has_gone_and_leaves_with_all_that_it_shows()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        OpenList();
        Bar._expanded.Nodes[0].EnterButtonClicked();
        _game.Until(() => TournamentGameUiPanel.instance.Exists());
        // The position is the middle of the panel, so half its width is added to get its right
        // edge. A panel 100 wide, for example, is out once its middle lies left of -221.
        var side = Panel._tournamentParent;
        // The screen's left edge lies at -171.
        bool IsOut() => side.Position.X + side.Box!.Width / 2 < -171;
        _game.Until(() => !IsOut());
        // Checked at the first moment that any of the panel can be seen: the lobby must not still
        // be there in the middle of the change.
        Assert.False(UiManager.instance._inStateTransition && _game.Lobby.Node.Active);
        Assert.NotEqual("0", Panel._tournamentPrizePool.Text);
        _game.Click(_game.Window<TournamentBetInterstitial>()._betButtons[0].GetBelow<Button>()!.Node);
        _game.UntilFree();

        _game.Click(LobbyTopBar.instance!._backButton!.Node);
        _game.Until(IsOut, 1);
        // The amount must still be there when the panel is out of sight; emptied sooner, it would
        // show a zero while sliding away.
        Assert.NotEqual("0", Panel._tournamentPrizePool.Text);
    }

    [Fact]
    public void Between_two_rounds_the_panel_counts_down_to_the_next()
    {
        // Every hour there is a round of 20 minutes.
        _game.AnnounceTournaments(REGATTA.Replace("30", "20") + ", 60, 0, no");
        _game.StartAsRegular();
        _game.AwaitTournament("halvenrun");
        _game.EnterTournament("halvenrun");
        var next = TournamentDataManager._data!.startTime.AddHours(1);

        // Skips just what is left of the round, whatever time starting and entering have taken.
        _game.SkipTime(TournamentDataManager._data.endTime - WallClock.UtcNow);
        _game.Until(() => Panel._intermission!.ActiveInTree);
        _game.Wait(1);
        // The wait is a little under 40 minutes. TimeSpan.Parse takes two parts for hours and
        // minutes, so the timer has to show three, as in 00:39:58.
        Assert.Equal((next - WallClock.UtcNow).TotalSeconds,
            TimeSpan.Parse(Panel._nextTime!._timerText!.text).TotalSeconds, 1.0);

        _game.SkipTime(next - WallClock.UtcNow);
        _game.Until(() => State._tournamentActive && !Panel._intermission!.Active, 3);
    }

    [Fact]
    public void The_server_may_name_the_bets_on_offer()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        // What is no bet of the machine leaves its button as it was.
        TuningDataManager._data!.tourneyBetInterstitialValues = new() { ["halvenrun"] = "many-7-200-100" };
        OpenList();
        _game.Click(Bar._expanded.Nodes[0]._enterButton!.Node);

        var labels = _game.Window<TournamentBetInterstitial>()._betAmountsText;
        var bets = _game.Machine._model!._betAmounts;
        // The four parts of the setting go to the four buttons in turn. "many" is no number and 7
        // is no bet of the machine, so the first two keep the highest and the middle bet, while
        // 200 and 100 are taken over.
        Assert.Equal([$"{bets[^1]:N0}", $"{bets[State.GetMidBetIndex()]:N0}", "200", "100"],
            labels.Select(label => label.Text));
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_guest_who_is_offered_no_bets_may_log_in_on_his_way()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        // With the choice of bets turned off, the enter button leads to a window that offers the
        // login instead.
        TuningDataManager._data!.showTourneyBetInterstitial = false;
        OpenList();
        _game.Click(Bar._expanded.Nodes[0]._enterButton!.Node);

        _game.Click("LOG IN");
        _game.Window<LoginWindow>();
        _game.AssertNoErrors();
    }

    [Fact]
    public void An_edition_may_show_its_tournaments_on_the_cards()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start(() =>
        {
            // Changes the loaded template and not a spawned bar, so that the bar made from it
            // during the start already carries the setting.
            var bar = Assets.Load<Template>("tournament-side-bar")!.Get<TournamentLobbySideBar>()!;
            bar._showTournamentsOnCards = true;
        });
        _game.Until(() => _game.Tile("halvenrun")._tournamentNode.Exists());
        Assert.False(Bar._panel.Active);

        _game.Click(_game.Tile("halvenrun")._tournamentNode!.Child(0));

        _game.See("CHOOSE YOUR BET");
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_card_shows_the_present_round_as_soon_as_the_player_returns_to_the_lobby()
    {
        _game.ChooseEdition(GameGeneration.Brisbow);
        _game.AnnounceTournaments(REGATTA);
        _game.StartAsRegular();
        _game.Until(() => _game.Tile("halvenrun")._tournamentNode.Exists());
        _game.Enter("dunescope");
        // A round lasts 30 minutes, so the one that the card showed when the player left is over
        // by now.
        _game.SkipTime(TimeSpan.FromMinutes(30));
        _game.Wait(2);
        _game.GoBack();

        // Read without a wait after the return, since a plate that catches up only later would
        // show an old round for a moment.
        var plate = _game.Tile("halvenrun")._tournamentNode!.GetBelow<TournamentSideBarNode>()!;
        Assert.Equal(State._tournaments[0].key, plate._data!.key);
    }

    [Fact]
    public void The_players_row_overtakes_the_others_and_the_reels_still_turn_without_garbage()
    {
        _game.AnnounceTournaments(WITH_RIVALS);
        // By then the rivals have points, so that the player starts below them.
        _game.SkipTime(TimeSpan.FromMinutes(3));
        _game.StartAsRegular();
        _game.EnterTournament("halvenrun");
        _game.Until(() => Rows.Count() == 5);
        // Keeps the row itself, not its place, so that it can be followed while it climbs.
        var own = Rows.Last();
        Assert.Equal("YOU", own._name.Text);

        // The highest bet and a big win bring enough points in one spin to pass the rivals.
        _game.Machine.BetMax();
        _game.Force(ForcedWinType.BigWinOver50);
        _game.PlaySpin();
        _game.Until(() => own._data!.r <= 3);
        _game.Wait(1);

        Assert.Equal($"{State.GetCurrentScore():N0}", own._coinsText.Text);
        // Read from top to bottom, the ranks must rise one by one, which shows that the rows have
        // moved to where their data puts them.
        Assert.Equal([1, 2, 3, 4, 5], Rows.Select(row => row._data!.r));

        // A symbol that comes for the first time needs memory, so that some spins may pass before one needs hardly any.
        var allocating = int.MaxValue;
        // Stops at the first spin in which at most 4 of 20 frames allocate, and gives up after
        // ten. The starting value lets the loop run at least once.
        for (var spin = 0; spin < 10 && allocating > 4; spin++)
        {
            _game.Force(ForcedWinType.NoWin);
            _game.PressSpin();
            // Gives the spin time to get going, so that the frames measured are those of turning
            // reels.
            _game.Wait(0.3);
            allocating = Enumerable.Range(0, 20).Count(_ => AllocatesInAFrame());
            _game.TapUntil(() => _game.IsMachineAtRest);
            // Meanwhile the score goes out, and the ranking that answers it is shown.
            _game.Wait(8);
        }
        Assert.InRange(allocating, 0, 4);
    }

    [Fact]
    public void Two_games_on_one_server_see_each_other_in_the_ranking()
    {
        _game.AnnounceTournaments(REGATTA);
        var names = new List<string>();
        foreach (var win in (ForcedWinType[])[ForcedWinType.Win, ForcedWinType.BigWin])
        {
            _game.Quit();
            // With its files gone and another device id, the next game counts as a new player on
            // the same server, where the first one's score remains.
            _game.DeleteGameFiles();
            _game.DeviceId = win.ToString();
            _game.Start();
            _game.EnterTournament("halvenrun");
            _game.Force(win);
            _game.PlaySpin();
            _game.Wait(10);
            // Must be read before the next pass deletes the record that holds the guid.
            names.Add(TournamentDataManagerModel.GetGuestName(_game.Record.guid));
        }

        State.ShowRankingScreen("", avoidCache: false, playerRank: -1);
        _game.See("ALL PRIZES");

        // The second game had the bigger win, so its player stands above the first. His own entry
        // reads YOU, which is why names[1] is not looked for.
        Assert.Equal(["TOP PRIZES", "YOU", names[0], "ALL PRIZES"],
            TournamentRankingScreen.instance!._contentPanel.GetItems().Select(entry => entry.GetName()));
    }

    [Fact]
    public void A_long_ranking_shows_every_entry_in_its_place_with_a_few_rows()
    {
        const int ROW_HEIGHT = 43;
        // The view is 516 units high, room for 12 rows of 43.
        const int HALF_VIEW = 258;
        _game.Start();
        var window = Assets.Load<Template>("tournament-ranking")!.Spawn().Get<TournamentRankingScreen>()!;
        var list = window._contentPanel;
        // Turned on by hand, as the entries here do not come from a server's answer.
        window._loadedSection.Active = true;
        var entries = Enumerable.Range(0, 200)
            .Select(rank => new RankingEntry(new Protocol.LeaderboardRank { r = rank, n = "Namesake" })).ToList();
        entries.ForEach(entry => list.AddItem(entry));
        // An entry that is already in the list is turned down with null.
        Assert.Null(list.AddItem(entries[0]));
        _game.Wait(1);

        // Goes down, to the very end, part of the way back and to the top, so that rows are reused
        // in both directions.
        foreach (var index in (int[])[60, 199, 120, 0])
        {
            list.ScrollTo(ROW_HEIGHT * index, duration: 0.3f, cb: null);
            _game.Wait(0.5);
            // An entry in view has one of the few rows lent to it. Ranks count from 0, so entry 60
            // must show 61.
            var row = Assert.IsType<TournamentRankSlot>(entries[index]._poolItem);
            Assert.Equal($"{index + 1}", row._rank._number.Text);
            // The last entry cannot be scrolled to the top, so it is enough that the row lies
            // somewhere in view.
            Assert.InRange(list.Node.ToLocal(row.Node.Position).Y, -HALF_VIEW, HALF_VIEW);
        }
        // After all the scrolling there are still no more rows than the pool holds, for 200
        // entries.
        Assert.Equal(list._poolSize, list.Content!.ChildCount);
    }

    [Fact]
    public void The_screens_that_nothing_opens_show_what_they_are_given()
    {
        _game.Start();
        var slider = Assets.Load<Template>("payouts")!.Spawn().Get<TournamentPayoutSlider>()!;
        _game.Wait();
        var up = slider.Node.Position.Y;
        var height = slider.Node.Box!.Height;
        slider.SlideIn();
        // Each level begins a rank later; all end at the 20th.
        slider.UpdatePayoutInfo([.. Enumerable.Range(1, 30)
            .Select(rank => new Protocol.TournamentPayoutLevel { p = [(ulong)rank, 20] })]);
        _game.Wait(0.5);
        // It came down with ten rows, and then grew to the 25 that it shows at most, by 20 units for each.
        Assert.Equal((310, 610, up - 310), (height, slider.Node.Box.Height, slider.Node.Position.Y));
        // Level 19 spans the ranks 19 to 20, while level 20 begins and ends at the same rank and
        // so shows a single number.
        Assert.Equal(["19-20", "20"], slider.Node.GetAllBelow<PrizePoolRow>()[18..20].Select(row => row._rank.Text));
        // True means that the slider has used the key to go up. Once it is up it answers false,
        // leaving the key to others.
        Assert.True(slider.BackButtonPressed());
        _game.Wait(0.5);
        // It goes up by its whole height, which has grown by 300 since it came down.
        Assert.Equal((false, up + 300), (slider.BackButtonPressed(), slider.Node.Position.Y));
        slider.Node.Destroy();

        var sign = Assets.Load<Template>("jackpot-sign")!.Spawn().Get<ProgressiveWinnerSlider>()!;
        var hidden = sign._sign.Position.Y;
        sign.SlideIn();
        // A second call while the sign is on its way must not add to its path: it still comes down
        // by 250 in all.
        sign.SlideIn();
        _game.Wait(0.6);
        // In each of its two rows of twelve bulbs, every other one is lit.
        Assert.Equal((hidden - 250, 12),
            (sign._sign.Position.Y, sign.Node.GetAllBelow<CasinoLight>().Count(bulb => bulb._on!.Node.Active)));
        Assert.Contains(sign.Node.GetAllBelow<Particles>(), stars => stars.Count > 0);
        sign.Node.Destroy();

        Assets.Load<Template>("tournament-history")!.Spawn();
        _game.See(ServerWait.REQUEST_TIMEOUT_TEXT);
        // Handed over directly after the request has timed out; the window must still take it. The
        // rank counts from 0, so 11 reads as 12th.
        State.TournamentScoresReturned([new() { key = "t-halvenrun-1", rank = 11 }]);
        _game.See("12th");
        _game.Type(Key.Escape);
        _game.UntilFree();

        Assets.Load<Template>("tournament-unlock")!.Spawn();
        _game.Click("PLAY ON");
        _game.UntilFree();
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_blind_of_prizes_fills_itself_in_a_tournament_and_leads_to_ranking_and_login()
    {
        _game.AnnounceTournaments(WITH_RIVALS);
        _game.StartAsRegular();
        _game.EnterTournament("halvenrun");
        var slider = Assets.Load<Template>("payout-slider")!.Spawn().Get<TournamentPayoutSlider>()!;
        _game.Wait(2);
        // Until it is pulled down, the blind holds one row that stands in for the prizes.
        Assert.Equal("LOADING", Assert.Single(slider.Node.GetAllBelow<PrizePoolRow>())._coins.Text);

        slider.SlideIn();
        _game.Wait(2);
        Assert.Equal((State.GetPayouts()!.Length, "YOU"),
            (slider.Node.GetAllBelow<PrizePoolRow>().Count, slider._playerSlot._name.Text));

        slider.ShowRankingScreen();
        _game.See("ALL PRIZES");
        _game.Type(Key.Escape);
        _game.UntilFree();
        slider.FacebookButtonClicked();
        _game.Window<LoginWindow>();
        _game.AssertNoErrors();
    }

    [Theory]
    [InlineData(0, 0, "      $0")]
    [InlineData(4520, 0, "   $4520")]
    [InlineData(5000, 1234, "   $6234")]
    [InlineData(9_999_999, 1, "10000000")]
    [InlineData(99_999_999, 1, "        ")]
    public void A_counter_rolls_to_its_digits(double amount, double added, string drums)
    {
        _game.Start();
        var counter = Assets.Load<Template>("jackpot-counter")!.Spawn().Get<JackpotCounter>()!;

        counter.SetAmount(amount, animTime: 0);
        // The first amount appears at once and only the addition rolls, for two seconds; the wait
        // is slightly longer so that the drums have stopped.
        counter.AddToCounter(added, animTime: 2);
        _game.Wait(2.1);

        // The drums are kept from the lowest digit up, so they are reversed for reading. The
        // dollar sign sits left of the first digit: eight digits leave no drum for it, and nine
        // blank the drums and go to the overflow text.
        Assert.Equal(drums, string.Concat(counter._digits.Reverse().Select(Shown)));
        Assert.Equal(drums.Trim() == "" ? "100,000,000" : "", counter._overflow!.Text);

        static string Shown(JackpotCounterDigit drum)
        {
            // One digit is 56 units, so y = 504 reads as 9, and 560 as 0 again.
            if (drum._digitText.Active)
                return $"{MathF.Round(drum.y / DIGIT) % 10}";
            return drum._dollarSign!.Active ? "$" : " ";
        }
    }

    [Theory]
    [InlineData(false, -1)]
    [InlineData(true, 1)]
    public void A_drum_goes_from_seven_to_two_by_way_of_nine_whichever_way_it_rolls(bool turned, int upwards)
    {
        _game.Start();
        var drum = Assets.Load<Template>("jackpot-drum")!.Spawn().Get<JackpotCounterDigit>()!;
        drum.ScrollToDigit(7, animTime: 0, forceCycle: false);
        if (turned)
            drum.ToggleScrollDirection();

        drum.ScrollToDigit(2, animTime: 1, forceCycle: false);
        _game.Wait(0.4);
        // From 7 by way of 9 and 0 to 2 is five digits in one second, so after 0.4 seconds two
        // have passed. The short way back would be at 5 by then.
        Assert.Equal(upwards * 9 * DIGIT, drum.y, 1.0);
        _game.Wait(0.7);
        // Past 9 the drum counts from 0 again: it ends at 2 × 56 = 112 units and not at 12 × 56.
        Assert.Equal(upwards * 2 * DIGIT, drum.y, 1.0);
    }

    [Theory]
    [InlineData(0, 9.99f)]
    [InlineData(19.99f, 4.99f)]
    public void The_offer_beside_a_result_goes_by_the_best_purchase(float highest, float offered)
    {
        var packages = Array.ConvertAll([4.99f, 9.99f, 19.99f, 49.99f],
            price => new Protocol.IAPPackageData { dollarPrice = price, baseCreditAmount = price });
        // The choice needs just the packages and the highest price paid so far, so no game is
        // started. Here, whoever has paid nothing is offered the second cheapest, and whoever has
        // paid 19.99 the cheapest.
        Assert.Equal(offered, TournamentResultsSlideout.ChoosePackage(packages, highest)!.dollarPrice);
    }

    [Fact]
    public void The_back_key_folds_the_list_instead_of_asking_to_quit()
    {
        _game.AnnounceTournaments(REGATTA);
        _game.Start();
        OpenList();
        _game.Type(Key.Escape);
        _game.Wait(1);
        Assert.Equal((false, true), (Bar.IsExpanded, _game.IsInLobby));
    }

    private void OpenList()
    {
        // Works only in the lobby with a tournament to show, as the bar stays away otherwise. The
        // half seconds let the bar come to rest before and after it unfolds, so that this click
        // and the caller's next one hit what they aim at.
        _game.Until(() => Bar._panel.Active && !Bar._locked);
        _game.Wait(0.5);
        _game.Click(50, 240);
        _game.Until(() => Bar.IsExpanded);
        _game.Wait(0.5);
    }

    private bool AllocatesInAFrame()
    {
        // Counts the bytes allocated on this thread only, and just around one frame, so that what
        // the test itself allocates between frames stays out. A single byte is enough for true.
        var before = GC.GetAllocatedBytesForCurrentThread();
        _game.Wait();
        return GC.GetAllocatedBytesForCurrentThread() > before;
    }
}
