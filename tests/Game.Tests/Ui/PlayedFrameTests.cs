/*
 * Plays the frame around the machines: the options and their switches, the back key, the side
 * menu, the music and the balance in the top bar. Each test starts its own PlayedGame and disposes
 * it, and reaches the windows through OpenOptions or static instances. After a click or key the
 * tests mostly wait for a condition with a time limit, since windows come and go over several
 * frames.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public sealed class PlayedFrameTests : IDisposable
{
    private readonly PlayedGame _game = new();

    public PlayedFrameTests() => _game.Start();

    /// <summary>
    /// The test device only notes that the game wanted to quit, so a test can go on and ask for it.
    /// </summary>
    private static bool HasQuit => ((QuietDevice)Device.Current).HasQuit;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_switches_work_at_once_and_stand_the_same_after_a_restart()
    {
        var options = OpenOptions();
        _game.Click(options._musicToggle!.Node);
        _game.Click(options._notificationsToggle!._toggleButton!.Node);
        _game.Click(options._soundEffectToggle!.Node);
        // The sound is switched twice and ends where it began, while music and notifications are
        // switched once. That gives the true, false, false expected after the restart.
        _game.Click(options._soundEffectToggle.Node);
        _game.Wait(0.3);
        Assert.False(AudioPlayer.instance!.GetGroupEnabled(AudioPlayer.SoundGroup.Music));
        _game.Quit();

        _game.Start();
        // The screen is fetched again, since the earlier one belongs to the run that has ended.
        options = OpenOptions();
        Assert.Equal((true, false, false),
            (options._soundEffectToggle!._isOn, options._musicToggle!._isOn, options._notificationsToggle!._isOn));
        Assert.False(AudioPlayer.instance!.GetGroupEnabled(AudioPlayer.SoundGroup.Music));
        _game.AssertNoErrors();
    }

    [Fact]
    public void The_back_key_leads_out_of_question_options_machine_and_game()
    {
        _game.Enter("halvenrun");
        OpenOptions();
        _game.Click("QUIT");
        _game.See("Quit Quillmarsh?");
        // Each press takes away one layer: the question, the options, then the machine. Only in
        // the lobby does the key ask about quitting, and even then the game ends only with the
        // click on the button.
        _game.Type(Key.Escape);
        _game.See("OPTIONS");
        _game.Type(Key.Escape);
        _game.UntilFree();
        Assert.Equal(UiState.SlotMachine, UiManager.instance._state);
        _game.Type(Key.Escape);
        _game.Until(UiManager.IsInLobby);
        Assert.False(HasQuit);
        _game.Type(Key.Escape);
        _game.Click("Quit");
        Assert.True(HasQuit);
        _game.AssertNoErrors();
    }

    [Fact]
    public void A_click_beside_a_question_does_not_reach_the_window_under_it()
    {
        var options = OpenOptions();
        _game.Click("QUIT");
        _game.See("Quit Quillmarsh?");
        // The close button lies under the question, so this click must not get through to it. The
        // options have to be there still, and the same click closes them once nothing lies above.
        _game.Click(options.Node.Find("close")!);
        _game.See("OPTIONS", seconds: 1);
        _game.Wait(0.1);
        _game.Click(options.Node.Find("close")!);
        _game.UntilFree();
    }

    [Fact]
    public void A_window_that_is_destroyed_while_open_gives_the_screen_back()
    {
        var options = OpenOptions();
        var closed = false;
        options.AddOnCloseCallback(() => closed = true);
        // The window goes without Hide, so the frame has to notice the loss itself: run the
        // callback, return to the lobby and take the backdrop away. Opening the options again
        // shows that clicks get through.
        options.Node.Destroy();
        _game.Until(() => closed && UiManager.IsInLobby() && !UiManager.instance.IsBackdropVisible, seconds: 1);
        OpenOptions();
    }

    [Fact]
    public void The_side_menu_shows_one_page_at_a_time_and_leads_from_a_machine_to_the_lobby()
    {
        // The frame takes the menu's template name from here, so it is set before the menu is
        // asked for.
        UiManager.instance._footprint.globalSidebar = "side-menu";
        _game.Enter("halvenrun");
        LobbyTopBar.instance.SidebarButtonPressed();
        _game.Wait(1);
        var menu = Assert.IsType<Sidebar>(UiManager.instance._currentFullScreenWindow);
        // Twice, since a second click must not switch the page off.
        _game.Click(menu._pages[1]._toggle!.Node);
        _game.Click(menu._pages[1]._toggle!.Node);
        // One pair for each page: the first is hidden with its toggle off, the second visible with
        // its toggle on.
        Assert.Equal([(false, false), (true, true)],
            menu._pages.Select(page => (page._root!.Active, page._toggle!.IsOn)));
        _game.Click("LOBBY");
        _game.Until(UiManager.IsInLobby, seconds: 2);
        _game.AssertNoErrors();
    }

    [Fact]
    public void Music_that_is_switched_on_in_a_machine_is_the_machine_s()
    {
        _game.Enter("halvenrun");
        var options = OpenOptions();
        // The first click switches the music off and the second on again; the wait lets each
        // change finish.
        for (var click = 0; click < 2; click++)
        {
            _game.Click(options._musicToggle!.Node);
            _game.Wait(2);
        }
        var music = AudioPlayer.instance!._musicAudioSource!;
        Assert.Equal((_game.Machine._themeConfig!._music!._audioClip, true),
            (music.Clip, music.IsPlaying && music.Volume > 0));
    }

    [Fact]
    public void The_balance_goes_to_its_place_for_each_screen_and_shrinks_for_a_tournament()
    {
        var bar = LobbyTopBar.instance;
        var balance = LobbyTopBar.instance._creditBalance!.Node;
        // This mark keeps the balance's present position, so the way back can be compared exactly.
        bar._creditBalanceLobbyPos = new Node("lobby") { Position = balance.Position };
        var place = new Node("machine")
        {
            Position = balance.Position with { X = 300 },
            LocalScale = new(0.5f),
        };
        bar._creditBalanceGamePos = place;
        // Machine and tournament share one mark, so both calls lead to X 300, and the scale of 0.5
        // is expected along with it.
        bar._creditBalanceTournamentPos = place;
        bar.SetupForSlots(immediately: false);
        bar.SetupTournamentMode();
        _game.Wait(0.5);
        Assert.Equal((300, 0.5f), (balance.Position.X, balance.LocalScale.X));
        bar.SetupForLobby(immediately: false);
        bar.EndTournamentMode();
        _game.Wait(0.5);
        Assert.Equal((bar._creditBalanceLobbyPos.Position, 1), (balance.Position, balance.LocalScale.X));
    }

    /// <summary>
    /// Waits until the window is seen before reading its instance, so callers can use the switches
    /// straight away.
    /// </summary>
    private OptionsScreen OpenOptions()
    {
        _game.Click(LobbyTopBar.instance._optionsButton!);
        _game.See("OPTIONS", seconds: 2);
        return OptionsScreen.instance!;
    }
}
