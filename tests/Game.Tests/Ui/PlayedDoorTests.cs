/*
 * Plays a started game and checks that windows, spins and records from the server do not get in
 * each other's way. Each test has its own PlayedGame, started in the constructor and disposed at
 * the end, while Frame reads the current UiManager from its static instance. Records go in through
 * GotExistingGuidSoShowDialogAndLoadExistingSave, and a test that follows the loading to its end
 * waits until _getNewestSave is false again. Coins or bets noted before the critical step are
 * compared afterwards, to tell which record is in force.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

/// <summary>The ways between lobby, machine and windows, and server records that arrive on them.</summary>
public sealed class PlayedDoorTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public PlayedDoorTests() => _game.Start();

    private static UiManager Frame => UiManager.instance;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_machine_that_is_entered_without_a_slide_can_be_played()
    {
        Frame.HideLobbyAndLoadSlotMachine(UiManager.GetThemeLobbyConfig("halvenrun")!, immediately: true,
            tryEnterTournament: false, currentDownload: null);
        // The button is pressed only after the theme has loaded and the frame has left its
        // transition; either one alone could still be pending.
        _game.Until(() => _game.Machine._themeLoaded && !Frame._inStateTransition, seconds: 2);
        _game.Wait(0.4);
        _game.PressSpin();
        _game.Until(() => _game.Machine.IsSpinningOrEndOfSpin, seconds: 1);
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_options_asked_for_in_a_spin_come_after_it_and_cost_nothing()
    {
        _game.Enter("halvenrun");
        _game.Deal();
        _game.Type(Key.Space);
        _game.Wait(0.3);
        // Noted after the spin has begun, so its own bet is already included. Any further spin
        // during the three seconds below would raise the number and fail the test.
        var bet = _game.Record.totalCoinsBet;
        _game.Click(LobbyTopBar.instance._optionsButton!);
        // The click during the spin may only be remembered. See then waits for the window to come
        // by itself, without a second click.
        Assert.False(OptionsScreen.instance.Exists());
        _game.See("OPTIONS");
        _game.Wait(3);
        Assert.Equal(bet, _game.Record.totalCoinsBet);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_server_record_gets_through_to_a_player_with_free_spins_left()
    {
        _game.Enter("halvenrun");
        // The copy is taken before the free spins are set, so the five exist only in the running
        // machine and not in the record that replaces ours.
        var theirs = _game.RecordAsServerSendsIt();
        _game.Machine._model!._numFreeSpins = 5;
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave(_game.Record.guid, autoLoadSave: false, theirs,
            _game.Record.rid);
        _game.Click("OK");
        _game.Until(() => !Frame._getNewestSave && UiManager.IsInLobby(), seconds: 10);

        // The new record has no free spins. A machine that still played them would take a bet.
        _game.Enter("halvenrun");
        _game.Wait(3);
        Assert.Equal(0, _game.Record.totalCoinsBet);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_spoiled_server_record_costs_nothing_that_was_won_while_it_waited()
    {
        // Without its last nine characters the record is incomplete and can't be loaded as it
        // stands.
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave(_game.Record.guid, autoLoadSave: false,
            _game.RecordAsServerSendsIt()[..^9], _game.Record.rid);
        // The coins arrive between the record and the click on OK. Going back to a state kept from
        // before the question would lose these 500.
        Brain.instance._credits!.AddCredits(500, addToView: true);
        var coins = _game.Record.numCoins;
        _game.Click("OK");
        _game.Until(() => !Frame._getNewestSave && UiManager.IsInLobby(), seconds: 10);
        Assert.Equal(coins, _game.Record.numCoins);
    }

    [Fact]
    public void An_unreadable_server_record_that_had_to_wait_leaves_the_bars_working()
    {
        _game.Enter("halvenrun");
        // The player has logged in to fetch an old record. What comes is a checksum and a torn text.
        UiManager._facebookConnectedCloudSync = 2;
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave("someone", autoLoadSave: false, "123456789012{ broken",
            expectedRandomId: 0);
        // No button is clicked here: the failed load has to end by itself, and the options button
        // must answer afterwards.
        _game.Until(() => !Frame._getNewestSave, seconds: 5);

        _game.Click(LobbyTopBar.instance._optionsButton!);
        _game.See("OPTIONS", seconds: 2);
    }

    [Fact]
    public void A_window_that_is_open_while_the_lobby_comes_back_is_closed_by_the_back_key()
    {
        _game.Enter("halvenrun");
        Frame.OptionsButtonPressed();
        _game.See("OPTIONS");
        // The lobby is shown over the machine while the options are still open, so the one press
        // of the back key below has to find and close that window.
        Frame.ShowLobby(immediately: true, onFirstLoad: false);
        _game.Wait();

        _game.Type(Key.Escape);
        _game.Until(() => _game.IsInLobby, seconds: 2);
    }

    [Theory]
    [InlineData("")]
    [InlineData("no such window")]
    [InlineData("options")]
    public void The_end_of_a_spin_never_waits_for_a_window_that_did_not_come(string window)
    {
        // Three ways for a window to stay away: no name, a name without a template, and a template
        // that exists but is held back by _getNewestSave.
        Frame._footprint.newGameUnlockedScreen = window;
        Frame._footprint.rateUs = window;
        // The one that exists may not open, since a newer record is on its way.
        Frame._getNewestSave = window == "options";

        Frame.ShowNewGameUnlocked(UiManager.GetThemeLobbyConfig("ostrelay")!);
        Frame.ShowReviewScreen(popUpReview: true, delay: 0);
        _game.Wait(1);

        // Both flags must be set although neither window opened, because the end of a spin waits
        // for them.
        Assert.True(NewGameUnlockedScreen._finished && ReviewScreen._finished && _game.IsInLobby);
    }

    [Fact]
    public void A_held_spin_button_that_leads_to_a_waiting_server_record_starts_no_automatic_spins()
    {
        // Such a lobby comes back at once, while the button is still held.
        GameSettings.instance._asset._useInfiniteLobby._value = true;
        _game.Enter("halvenrun");
        _game.Force(ForcedWinType.NoWin);
        _game.PressSpin();
        // The record comes while the spin is still running, so it has to wait for the end of it.
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave(_game.Record.guid, autoLoadSave: false,
            _game.RecordAsServerSendsIt(), _game.Record.rid);

        // The spin button.
        _game.Press(1266, 670);
        _game.Wait(1.5);
        // Both halves count: the lobby must have come back, and the press held for 1.5 seconds
        // must not have switched on automatic spins.
        Assert.Equal((UiState.Lobby, false), (Frame._parentState, _game.Machine._isAutoSpinning));
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_message_line_shows_one_text_at_a_time()
    {
        _game.Enter("halvenrun");
        var controls = Frame._slotMachineUi!;
        // Single throws unless exactly one of the two lines is active, so each call also checks
        // that the other line has been switched off.
        string Shown() => new[] { controls._xPaysY!, controls._youWonX! }.Single(line => line.Node.Active).text;

        Frame.ShowTextXPaysY(3, "Heron", 1500, paylineId: 0);
        Assert.Equal("3 x Heron pays 1,500.", Shown());
        Frame.ShowTextXPaylinesWinsY(2, 3000);
        Assert.Equal("2 paylines win 3,000!", Shown());
        Frame.ShowFreeSpinsRemaining(4);
        // Despite its name, it brings the line of the last win back.
        Frame.ShowTextJackpotLevel();
        Assert.Equal("2 paylines win 3,000!", Shown());

        // The fourth call expects the first hint again, which shows that the rotation starts over
        // after three.
        foreach (var hint in (string[])["Playing", "Level up", "Bigger bets", "Playing"])
        {
            Frame.ShowMessageRotation();
            Assert.StartsWith(hint, Shown());
        }
    }

    [Fact]
    public void A_server_record_that_needs_no_question_takes_the_place_of_ours_at_once()
    {
        // The guid is handed over below, so the test waits until there is one.
        _game.Until(() => DataPersister.HasGuid);
        var theirs = _game.RecordAsServerSendsIt();
        // Noted before the 500 coins are added. Finding the old number again at the end proves
        // that the server's copy has replaced ours, for our own record would show 500 more.
        var coins = _game.Record.numCoins;
        Brain.instance._credits!.AddCredits(500, addToView: true);
        Frame.GotExistingGuidSoShowDialogAndLoadExistingSave(_game.Record.guid, autoLoadSave: true, theirs,
            expectedRandomId: 0);
        _game.Until(() => !Frame._getNewestSave && _game.IsInLobby);
        Assert.Equal(coins, _game.Record.numCoins);
    }

    [Fact]
    public void Thanks_and_a_delayed_rating_come_and_give_the_lobby_back()
    {
        Frame.ShowIAPPostPurchase(finalCoinAmount: 5000, finalVipPoints: 12);
        _game.See("+5,000", 4);
        _game.Type(Key.Escape);
        _game.UntilFree();
        Frame._footprint.rateUs = "rate";
        Frame.ShowReviewScreen(popUpReview: true, delay: 1);
        // The window is hidden without an answer, which must count as finished too; otherwise the
        // wait below runs out.
        _game.Window<ReviewScreen>().Hide();
        _game.Until(() => ReviewScreen._finished && _game.IsInLobby, 3);
        _game.AssertNoErrors();
    }
}
