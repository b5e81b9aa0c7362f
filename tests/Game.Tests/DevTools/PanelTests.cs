/*
 * Tests the developers' panel, both through its buttons and through the DebugButtonsHandler
 * methods behind them. Most tests start the game as admin, arm an outcome or change a setting, and
 * then read the effect from the record, the model, the log or the window on show. A forced outcome
 * has to be armed before the spin that is to carry it out. ComeToRest clears away whatever a
 * button has left open, so that the next step begins from a free screen.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PanelTests : PlayedTest
{
    [Fact]
    public void A_player_has_neither_panel_nor_console()
    {
        Game.Start();
        Game.Click(LobbyTopBar.instance!._optionsButton!);
        Game.Window<OptionsScreen>();
        // Asks for the console without delay, so that its absence a second later means a refusal
        // and not that it is still to come.
        Brain.instance.StartRoutine(Brain.instance.SetupRemoteConsole(delay: 0));
        Game.Wait(1);

        Assert.Null(World.Root.GetBelow<OptionsScreenDebugButtons>(includeHidden: true));
        Assert.Null(RemoteConsole.instance);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_button_can_be_pressed_and_the_game_goes_on(bool inMachine)
    {
        Game.StartAsAdmin();
        // The texts are gathered before anything is pressed, hidden pages included, because the
        // presses can change labels or take the panel away. Each button is later found again by
        // its words.
        var buttons = Game.OpenPanel().Node.GetAllBelow<DebugButton>(includeHidden: true)
            .ConvertAll(button => button._text.text);
        // Adding or removing a button on the panel means changing this number.
        Assert.Equal(74, buttons.Count);

        // The two switches that change how a machine plays are pressed twice; the first ends in On or Off.
        string[] last = ["Server Reel Indexes: O", "Server Reel Indexes: O", "Reel Edit", "Reel Edit", "De-admin"];
        // Buttons that begin like an entry of the list are taken out and the list is put at the
        // end. "De-admin" thus comes after everything that needs an admin. The beginning "Server
        // Reel Indexes: O" fits both On and Off, so it still finds the button after the first
        // press.
        foreach (var words in buttons.Where(text => !last.Any(text.StartsWith)).Concat(last))
        {
            ComeToRest(inMachine);
            Game.PressOnPanel(words);
            Game.Wait(1);
            // Views that the button opened would lie over the next one.
            foreach (var view in World.Root.GetAllBelow<SortGroup>()
                .Where(sheet => sheet.SortingLayer == "Fade" && sheet.Node.Parent == null))
                view.Node.Destroy();
            // The log of sounds writes its lines as errors.
            var errors = Game.Errors.FindAll(error => !error.Contains("> Time: "));
            // The forced crash must log exactly one error and the other buttons none. The list is
            // emptied afterwards, so that the next button isn't blamed for it.
            Assert.True(errors.Count == (words == "Force Crash" ? 1 : 0), $"{words}: {string.Join('\n', errors)}");
            Game.Errors.Clear();
        }

        // "De-admin" came last, so panel and console must be gone by now, while the game itself
        // plays on.
        Assert.Null(Game.Panel);
        Assert.False(RemoteConsole.instance.Exists());
        Assert.Contains(Game.LogDumpsOnServer(), dump => dump.Contains("forced this crash"));
        ComeToRest(true);
        var spins = Game.Record.numSpins;
        // Set on the model directly, as the panel no longer exists. It also replaces an outcome
        // that an earlier button may have left armed.
        Model._nextSpinForcedWinOverride = new(ForcedWinType.NoWin);
        Game.PlaySpin();
        Assert.Equal(spins + 1, Game.Record.numSpins);
    }

    [Theory]
    [InlineData("halvenrun", "Win: big", BigWinText.BigWinType.Big)]
    [InlineData("ostrelay", "Win: mega", BigWinText.BigWinType.Mega)]
    [InlineData("halvenrun", "Win: epic", BigWinText.BigWinType.Epic)]
    public void A_forced_win_has_the_banner_that_its_button_names(string machine, string button,
        BigWinText.BigWinType banner)
    {
        Game.StartAsAdmin();
        Game.Enter(machine);
        // The later wish counts.
        Game.PressOnPanel("Scatter: 3+");
        Game.PressOnPanel(button);
        Game.PressSpin();
        Game.Until(() => BigWinText.instance!._isBlockingFlow);

        Assert.Equal(banner, BigWinText.GetBigWinType((float)Machine.GetWinRatio()));
        // No free spins means that the scatters asked for first were dropped in favour of the win.
        Assert.Equal(0, Model._numFreeSpins);
    }

    [Theory]
    [MemberData(nameof(PlayedGame.MachineIds), MemberType = typeof(PlayedGame))]
    public void Every_machine_has_a_big_a_mega_and_an_epic_win_to_give(string machine)
    {
        Game.StartAsRegular();
        Game.Quit();
        Game.StartAsAdmin();
        Game.Enter(machine);
        // The handler works on a bare node, so its actions can be called without opening the
        // panel.
        var actions = new Node("actions").Add<DebugButtonsHandler>();
        (Action, BigWinText.BigWinType)[] wins =
        [
            (actions.EpicWin, BigWinText.BigWinType.Epic),
            (actions.MegaWin, BigWinText.BigWinType.Mega),
            (actions.BigWin, BigWinText.BigWinType.Big),
        ];
        foreach (var (press, banner) in wins)
        {
            Game.FreeReels();
            press();
            var coins = Game.Record.numCoins;
            Game.PressSpin();
            Game.Until(() => Machine._isSpinning);
            // By this time the record has lost the bet and gained the win, though the reels still
            // turn, so the bet is added back. With a bet of 100 and a win of 2000 the coins rise
            // by 1900; plus 100 that gives 2000, a ratio of 20.
            var won = Game.Record.numCoins - coins + Model._lastBetAmount;
            Assert.Equal(banner, BigWinText.GetBigWinType((float)(won / Model._lastBetAmount)));
            Game.TapUntil(() => Game.IsMachineAtRest);
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [MemberData(nameof(PlayedGame.MachineIds), MemberType = typeof(PlayedGame))]
    public void The_other_outcomes_come_on_every_machine_or_the_button_says_why_not(string machine)
    {
        Game.StartAsRegular();
        Game.Quit();
        Game.StartAsAdmin();
        Game.Enter(machine);
        var actions = new Node("actions").Add<DebugButtonsHandler>();
        Action[] outcomes =
            [actions.WinOver2, actions.WinWithScatter2X, actions.ForceBonusGame, actions.ForceScatters];
        foreach (var press in outcomes)
        {
            Game.FreeReels();
            // Emptied before the press, so that the lines searched for below can only come from
            // this action and its spin.
            Game.Log.Clear();
            press();
            // A machine that can't give the outcome passes as long as it says so.
            if (Game.Log.Exists(line => line.Contains("No stop of this machine")))
                continue;
            Game.PressSpin();
            Game.Until(() => Machine._isSpinning);
            Assert.True(Game.Log.Exists(line => line.Contains("gotWin(True)")),
                $"{press.Method.Name}: {string.Join('\n', Game.Log)}");
            // The last one need not be played to its end.
            if (press != actions.ForceScatters)
                Game.TapUntil(() => Game.IsMachineAtRest);
        }
        Game.AssertNoErrors();
    }

    [Theory]
    [InlineData("WinWithLow1", SymbolValue.Low1)]
    // Its name says king, but it asks for Mid3 on every machine.
    [InlineData("KeepWinWithKing", SymbolValue.Mid3)]
    public void An_action_without_a_button_brings_a_win_of_its_symbol(string action, SymbolValue symbol)
    {
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        // Calls the method by its name, which is how an action without a button can be reached.
        new Node("actions").Add<DebugButtonsHandler>().Node.Send(action);
        Game.PressSpin();

        // Read without waiting for the reels, as the lines that win are settled when the spin
        // begins.
        Assert.Contains(Model._currentPaylineResults!, win => win._symbol == symbol);
    }

    [Fact]
    public void Under_the_servers_stops_a_win_button_names_the_switch_that_lets_it_work()
    {
        Game.ChooseEdition(GameGeneration.Vendrick);
        Game.StartAsAdmin();
        Game.Enter("halvenrun");
        var actions = new Node("actions").Add<DebugButtonsHandler>();
        actions.MegaWin();
        Assert.Contains(Game.Log, line => line.Contains("Switch \"Server Reel Indexes\" off"));

        // The win is not asked for again: the wish made before the switch was turned must still
        // hold for the next spin.
        actions.TogglePredefinedReelIndexes();
        Game.Type(Key.Space);
        Game.Until(() => BigWinText.instance!._isBlockingFlow);
        Assert.Equal(BigWinText.BigWinType.Mega, BigWinText.GetBigWinType((float)Machine.GetWinRatio()));
    }

    [Fact]
    public void The_question_about_notifications_comes_when_a_developer_asks_for_it()
    {
        Game.StartAsAdmin();
        Game.OpenPanel().DebugButtonPressed("AskForPush");
        Game.Window<IncentivizedPushWindow>().NoButtonOnClick();
        Game.UntilFree();

        var log = PersistedDataLog.GetLog()!;
        Assert.True(log.incPuStatus == IncentivizedPush.IncentivizedPushStatus.No && log.incPuSeenCount == 1);
        // The lobby has registered, and then the developer's request; the player's no adds nothing.
        Assert.Equal(2, Game.Log.Count(line => line.Contains("RegisterForPush! YES!")));
    }

    [Theory]
    [MemberData(nameof(PlayedGame.Editions), MemberType = typeof(PlayedGame))]
    public void Every_edition_leads_to_the_panel(GameGeneration edition)
    {
        Game.ChooseEdition(edition);
        Game.StartAsAdmin();
        Game.Wait(2);
        // the button of the options
        Game.Click(1330, 32);
        // In an edition whose options open as a sidebar the panel may be missing at first. It then
        // comes with the full options, and the transition has to end before a button can be
        // pressed.
        if (Game.Window<OptionsScreen>() is Sidebar && Game.Panel == null)
        {
            Game.Click("All options");
            Game.Until(() => Game.Panel != null && !UiManager.instance._inStateTransition);
        }
        Game.PressOnPanel("Level: +1");
        Assert.Equal(2, Game.Record.xpLevel);
        Game.AssertNoErrors();
    }

    [Fact]
    public void Pages_turn_round_and_are_remembered_and_a_detached_panel_outlasts_the_options()
    {
        Game.StartAsAdmin();
        // Going back from the first page leads round to the last one.
        Game.Click(Game.OpenPanel().Node.FindDeep("previous")!);
        Game.PressOnPanel("Detach");
        Game.UntilFree();
        // The options are closed by now, and the detached panel still works. This button is on its last page.
        Game.ClickIn(Game.Panel!.Node, "Board: chests");
        Game.PressOnPanel("Level: +1");
        Assert.Equal(2, Game.Record.xpLevel);

        // This press leaves the panel on another page, which must be the one that shows when the
        // panel is opened again after "Close".
        Game.PressOnPanel("Allow Hourly Bonus");
        Game.PressOnPanel("Close");
        Assert.Null(Game.Panel);
        // The page of the hourly bonus has six buttons on its left and five on its right.
        Assert.Equal([6, 5],
            Game.OpenPanel().Node.GetBelow<DebugPage>()!.Node.Children.ToArray().Select(side => side.ChildCount));
        // The button makes the chest due at the server's present time. The ten seconds allow for
        // the steps in between.
        Assert.Equal(ServerTimeManager.GetServerTimeUtcNow(), Game.Record.bct, TimeSpan.FromSeconds(10));
    }

    [Fact]
    public void Rating_and_winner_bonus_come_without_being_earned()
    {
        // Plays on a game of its own, made with HasBonuses, and leaves the inherited one alone.
        using var game = new PlayedGame { HasBonuses = true };
        game.StartAsAdmin();
        game.Enter("halvenrun");
        game.PressOnPanel("Review: Pop up");
        game.Window<ReviewScreen>().HideImmediately();
        game.Wait(1);
        // A level's goal is set, and brought so near that the next win reaches it.
        game.PressOnPanel("Winner Bonus: Level up");
        game.PressOnPanel("Winner Bonus: Reduce");
        game.PressOnPanel("Win: small");
        game.PressSpin();
        game.TapUntil(() => UiManager.instance._currentFullScreenWindow is WinnerBonusRewardScreen, 30);
        game.AssertNoErrors();
    }

    [Fact]
    public void Dates_that_were_never_set_stay_so()
    {
        Game.StartAsAdmin();
        var actions = Game.OpenPanel().Get<DebugButtonsHandler>()!;
        // An unset date is the earliest that DateTime can hold, so taking a day from it would
        // throw. Both actions must leave such dates as they are and move only the start date,
        // which is set, back by one day.
        Game.Record.lastDayPlayed = default;
        Game.Record.consecPromoInfo = [new() { startDate = Game.UtcNow }];
        actions.GiveReturnBonus();
        actions.ConsecDaysPromoDebug();

        Assert.Equal((default, default, Game.UtcNow.AddDays(-1)),
            (Game.Record.lastDayPlayed, Game.Record.consecPromoInfo[0].lastClaimedDate,
                Game.Record.consecPromoInfo[0].startDate));
    }

    [Fact]
    public void The_server_hands_out_a_jackpot_its_record_and_a_new_player()
    {
        Game.AnnounceTournaments();
        Game.StartAsRegular();
        Game.Quit();
        Game.StartAsAdmin();
        Game.EnterTournament("luckylantern");
        Game.Force(ForcedWinType.NoWin);
        Game.PlaySpin();
        Game.PressOnPanel("Win the jackpot");
        // The condition is a method that is asked again and again, because the server's word on
        // the jackpot comes some time after the press.
        Game.Until(TournamentDataManager.instance!.IsProgressiveWinner);

        Game.PressOnPanel("Cloud sync");
        Game.Window<CloudSyncDialog>();
        // Answers the cloud sync dialog, which would otherwise stand in the way of the next
        // button.
        ComeToRest(false);

        var former = Game.Record.guid;
        Game.PressOnPanel("New player");
        // HasGuid is asked first, since there may be no id for a while during the change.
        Game.Until(() => DataPersister.HasGuid && Game.Record.guid != former);
        Game.Wait(2);
        // The restart shows that the new player was saved and the former one does not come back.
        Game.Quit();
        Game.Start();
        Assert.Equal(1, Game.Record.xpLevel);
        Assert.NotEqual(former, Game.Record.guid);
    }

    /// <summary>
    /// Removes one obstacle a round: it answers a sync dialog by its first button in reach, or by a
    /// click on the dialog if there is none, taps through a level-up, and otherwise hides the
    /// windows. After 100 rounds of half a second it fails and names the window and the latest log
    /// lines. With inMachine it enters a machine unless the game is in one; without it, it does not
    /// leave the machine.
    /// </summary>
    private void ComeToRest(bool inMachine)
    {
        for (var rounds = 0; !IsFree(); rounds++)
        {
            Assert.True(rounds < 100,
                $"stuck at {UiManager.instance._currentFullScreenWindow}\n{string.Join('\n', Game.Log.TakeLast(20))}");
            if (UiManager.instance._currentFullScreenWindow is CloudSyncDialog choice)
                Game.Click(PlayedGame.ButtonsInReach(choice.Node).FirstOrDefault()?.Node ?? choice.Node);
            else if (ExpManager._levelingUp)
                Game.TapUntil(() => !ExpManager._levelingUp);
            else
                FullScreenWindow.HideAllWindows();
            Game.Wait(0.5);
        }
        if (inMachine && !Game.IsInMachine)
            Game.Enter("halvenrun");

        // A free frame is not enough: a level-up, a reset of the data or a wait for the newest
        // save also counts as busy.
        static bool IsFree()
        {
            var frame = UiManager.instance;
            return !ExpManager._levelingUp && frame.IsFree && !frame._isDataResetting && !frame._getNewestSave;
        }
    }
}
