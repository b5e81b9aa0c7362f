/*
 * Checks what becomes of clicks made while the screen cannot take them, and what the back key
 * does. A click hands its own method to CacheSlotMachineButtonClick and goes on only if that
 * returns false; a kept click is called again later and passes the same check. The tests bring
 * about a change of screens, an open window or an unloaded game, and read from _done which clicks
 * went through.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class ClickTests : UiTest
{
    private readonly List<string> _done = [];

    /// <summary>
    /// Passes itself on, so that a kept click comes back through the same check. Two delegates of
    /// this method are equal, which lets a repeated click be recognised.
    /// </summary>
    private void First() => Launch("first", First);

    private void Second() => Launch("second", Second);

    private void Launch(string name, Action click)
    {
        // True means that the frame has dealt with the click, by keeping or dropping it, and the
        // caller must do nothing.
        var isKeptOrDropped = Frame.CacheSlotMachineButtonClick(click);
        if (!isKeptOrDropped)
            _done.Add(name);
    }

    [Fact]
    public void Clicks_during_a_change_of_screens_are_made_once_when_it_is_over()
    {
        Frame._inStateTransition = true;
        First();
        First();
        Second();
        Step(0.5);
        Assert.Empty(_done);
        Assert.False(UiManager.IsInLobby());
        Frame._inStateTransition = false;
        Step(0.1);
        Assert.Equal(["first", "second"], _done);
        Assert.True(UiManager.IsInLobby());
    }

    [Fact]
    public void Clicks_under_a_window_are_made_when_the_last_one_has_closed()
    {
        var lower = Open();
        var upper = Open();
        First();
        upper.Hide();
        Step(0.5);
        Assert.Empty(_done);
        lower.Hide();
        Step(0.5);
        Assert.Equal(["first"], _done);
        // A second window opens and closes to show that the click was forgotten once it was made.
        Open().Hide();
        Step(0.5);
        Assert.Equal(["first"], _done);
    }

    [Fact]
    public void Clicks_before_the_game_has_loaded_are_dropped()
    {
        Brain._fullyLoaded = false;
        First();
        // Loading is over before the step, so a click that had been kept would be made now.
        Brain._fullyLoaded = true;
        Step(0.1);
        Assert.Empty(_done);
    }

    [Fact]
    public void A_window_that_does_not_come_leaves_everything_usable()
    {
        Frame._footprint.options = "no-such-window";
        Frame.OptionsButtonPressed();
        // The lock is taken before the window is there, so it has to be released again when none
        // comes.
        Assert.True(Frame._inStateTransition);
        Step(0.2);
        Assert.False(Frame._inStateTransition);
        First();
        Assert.Equal(["first"], _done);
    }

    [Fact]
    public void No_window_opens_while_a_newer_save_is_on_its_way()
    {
        Frame._getNewestSave = true;
        Assert.False(Frame.TryShowingFullscreenWindow());
        Assert.False(Frame._inStateTransition);
    }

    [Fact]
    public void The_back_key_closes_the_window_then_asks_before_it_quits()
    {
        var window = Open();
        Frame.GoBack(lobbyFromFSW: false);
        Step(0.5);
        Assert.False(window.Exists());

        Frame.GoBack(lobbyFromFSW: false);
        Step(1);
        var question = Assert.IsType<GenericDialog>(Frame._currentFullScreenWindow);
        Assert.Equal("Quit Quillmarsh?", question._bodyText!.text);
        question.NoButtonClicked();
        Step(0.5);
        Assert.False(((QuietDevice)Device.Current).HasQuit);

        // The No has left the game running and the question can be asked again. This time the
        // answer is Yes.
        Frame.GoBack(lobbyFromFSW: false);
        Step(1);
        GenericDialog.instance!.YesButtonClicked();
        Assert.True(((QuietDevice)Device.Current).HasQuit);
    }

    [Fact]
    public void The_back_key_waits_for_a_change_of_screens()
    {
        var window = Open();
        Frame._inStateTransition = true;
        // True although nothing closes: the key counts as handled.
        Assert.True(Frame.GoBack(lobbyFromFSW: false));
        Assert.True(window.Shown());
    }
}
