/*
 * Drives full-screen windows through opening, hiding and closing, and checks them together with
 * the shared frame that tracks the current one. The tests open windows with the inherited Open,
 * move time on with Step, and then read the frame's state, backdrop and transition flag. Open can
 * return before the way in has ended (wait: false) and can change a window before it shows
 * (prepare). A test that reads an end state must first step past the transition, since a window on
 * its way in refuses to hide.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class WindowTests : UiTest
{
    [Fact]
    public void A_second_window_takes_the_focus_and_gives_it_back()
    {
        var openings = 0;
        // The handler is in place before the first window opens, yet the count ends at 1: a window
        // that opens over nothing doesn't raise the event.
        FullScreenWindow._onOtherWindowOpening += _ => openings++;
        var first = Open();
        var second = Open();
        Assert.Equal(UiState.FullScreenWindow, Frame._state);
        Assert.Same(second, Frame._currentFullScreenWindow);

        second.Hide();
        Step(0.5);
        Assert.False(second.Exists());
        Assert.Same(first, Frame._currentFullScreenWindow);
        Assert.Equal(["lost focus", "gained focus"], first.Told);
        // The first window has a backdrop too, so the screen must stay dark when the second one
        // goes.
        Assert.True(Frame._blackStatus);
        Assert.Equal(UiState.FullScreenWindow, Frame._state);
        Assert.Equal(1, openings);

        first.Hide();
        Step(0.5);
        Assert.Null(Frame._currentFullScreenWindow);
        Assert.Equal(UiState.Lobby, Frame._state);
        Assert.False(Frame._blackStatus);
        Assert.False(Frame._inStateTransition);
    }

    [Fact]
    public void A_window_without_a_backdrop_leaves_that_of_the_one_below()
    {
        Open();
        // Set in prepare, so that the window comes in without a backdrop. Its going must then not
        // clear the one that belongs to the window below.
        Open(prepare: window => window._showBlackLayer = false).Hide();
        Step(0.5);
        Assert.True(Frame._blackStatus);
    }

    [Fact]
    public void The_lower_window_can_go_first()
    {
        var lower = Open();
        var upper = Open();
        var closed = 0;
        FullScreenWindow._onOtherWindowClosed += () => closed++;
        lower.Hide();
        Step(0.5);
        Assert.Same(upper, Frame._currentFullScreenWindow);
        // The current window is still the upper one, so no closing is told yet. The count reaches
        // 1 when that goes too.
        Assert.Equal(0, closed);
        upper.Hide();
        Step(0.5);
        Assert.Null(Frame._currentFullScreenWindow);
        Assert.Equal(1, closed);
    }

    [Fact]
    public void A_window_that_is_on_its_way_cannot_be_hidden_but_can_be_closed_at_once()
    {
        var window = Open(wait: false);
        var closings = 0;
        window.AddOnCloseCallback(() => closings++);
        Step(0.2);
        // At 0.2 seconds the way in still runs, and even the override that gets past Busy is
        // refused.
        window.Hide(overrideAdvance: true);
        Assert.True(window.Shown());
        Assert.True(Frame._inStateTransition);
        window.HideOrHideImmediately(runPendingActions: true);
        Assert.False(Frame._inStateTransition);
        Assert.Equal(1, closings);
        // Gives a transition that was not really broken off the time to finish and run the
        // callback twice.
        Step(1);
        Assert.False(window.Exists());
        Assert.Equal(1, closings);
    }

    [Fact]
    public void A_busy_window_refuses_the_player_but_not_its_own_code()
    {
        var window = Open(prepare: w => w.Busy = true);
        window.Hide();
        Step(0.5);
        Assert.True(window.Shown());
        window.Hide(overrideAdvance: true);
        Step(0.5);
        Assert.False(window.Exists());
    }

    [Fact]
    public void Buttons_wake_up_when_the_window_nearly_stands_and_sleep_when_it_goes()
    {
        var window = Open(wait: false, prepare: w => w._showTime = 1);
        var button = window.Node.GetBelow<SpriteButton>()!;
        // Switched off by hand, so that the true read later must come from the window: still off
        // at 0.7 of its 1 second, on by 0.95.
        button.Enabled = false;
        Step(0.7);
        Assert.False(button.Enabled);
        Step(0.25);
        Assert.True(button.Enabled);
        // Brings the time to 1.25 seconds, past the end of the way in, so that Hide is accepted.
        Step(0.3);
        window.Hide();
        Assert.False(button.Enabled);
    }

    [Fact]
    public void A_window_grows_from_the_button_that_opened_it_and_shrinks_back_to_it()
    {
        // The start lies 412 left of the middle at x 512, so an x from 100 to 300 shows a window
        // in the half of its way nearer the button.
        FullScreenWindow._sExpandFromPosition = new Node("opener") { Position = new Vector3(100, 700, 0) };
        var window = Open(wait: false);
        Step(0.15);
        Assert.InRange(window.Node.Position.X, 100, 300);
        Step(0.7);
        Assert.Equal(new Vector2(512, 384), new Vector2(window.Node.Position.X, window.Node.Position.Y));
        window.Hide();
        Step(0.25);
        Assert.InRange(window.Node.Position.X, 100, 300);
        Assert.Null(FullScreenWindow._sExpandFromPosition);
    }

    [Fact]
    public void All_windows_can_be_closed_at_once()
    {
        var closed = new List<string>();
        foreach (var name in new[] { "a", "b", "c" })
            Open(name).AddOnCloseCallback(() => closed.Add(name));
        FullScreenWindow.HideAllWindows();
        // The callbacks run in the order of opening, not from the top window down.
        Assert.Equal(["a", "b", "c"], closed);
        Assert.Empty(FullScreenWindow._windows);
        Assert.Empty(FullScreenWindow._windowsForHiding);
        Assert.Equal(UiState.Lobby, Frame._state);
    }

    [Fact]
    public void A_parked_window_can_be_shown_again_and_again()
    {
        var window = Open(prepare: w => w._showImmediately = false);
        Assert.False(window.Node.Active);
        for (var time = 0; time < 2; time++)
        {
            // A fresh flag for each round, so the callback handed to Show has to run the second
            // time as well.
            var closed = false;
            window.Show(() => closed = true);
            Step(0.7);
            Assert.Same(window, Frame._currentFullScreenWindow);
            window.Hide();
            Step(0.5);
            Assert.True(closed);
            Assert.False(window.Node.Active);
        }
    }

    [Fact]
    public void A_click_beside_a_window_closes_it_and_one_on_it_does_not()
    {
        var window = Open();
        window.Node.AddBox().Size = new Vector2(400, 300);
        window.Node.Add<Blocker>();
        Click(new Vector2(512, 384));
        // Long enough for a closing window to be gone, so its existence afterwards means that the
        // click did not close it.
        Step(0.5);
        Assert.True(window.Exists());
        // A box 400 wide about the middle reaches from x 312 to 712, so 900 lies beside it.
        Click(new Vector2(900, 600));
        Step(0.5);
        Assert.False(window.Exists());
    }

    [Theory]
    [InlineData(TransitionType.slide, false)]
    [InlineData(TransitionType.flip, true)]
    [InlineData(TransitionType.none, false)]
    public void Every_way_in_ends_in_the_middle_and_only_a_flip_leaves_the_backdrop_to_the_next_window(
        TransitionType way, bool staysDark)
    {
        var window = Open(prepare: w => w._transitionIn = way);
        // Size is checked along with place, so a way in that ends squeezed or shrunken fails here.
        Assert.Equal((new Vector2(512, 384), Vector3.One), (window.Node.Position.AsVector2(), window.Node.LocalScale));
        window._transitionOut = way;
        window.Hide();
        Step(0.5);
        Assert.Equal((false, false, staysDark), (window.Exists(), Frame._inStateTransition, Frame._blackStatus));
    }

    [Fact]
    public void A_window_that_comes_before_the_frame_is_taken_in_when_that_is_there()
    {
        // Kept in a local, because the static instance is cleared while the window opens and must
        // get this same frame back.
        var frame = Frame;
        UiManager.instance = null!;
        var window = Open(wait: false);
        Step(0.1);
        UiManager.instance = frame;
        Step(0.7);
        Assert.Equal((window, true, false),
            (frame._currentFullScreenWindow, frame._blackStatus, frame._inStateTransition));
    }
}
