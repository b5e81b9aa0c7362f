/*
 * Sends real clicks to a bare window, without the rest of the game, and counts how many presses
 * reach Input. The constructor opens the window, puts the mouse over it and plays some frames, so
 * that the first click finds it ready. Play then runs ten frames at a time and adds to the count
 * that the tests compare.
 */
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using static Quillmarsh.Window.Tests.X11;

namespace Quillmarsh.Window.Tests;

/// <summary>Clicks that begin and end between two frames.</summary>
public sealed class QuickClickTests : IDisposable
{
    private const int BUTTON_EVENTS = 4 | 8;

    private readonly GameWindow _window;
    private readonly nint _display = XOpenDisplay(0);
    private int _presses;

    public QuickClickTests()
    {
        World.Begin();
        const string title = "Clicked";
        _window = new GameWindow(title);
        GameInWindow.Send($"search --sync --pid {Environment.ProcessId} --name {title} mousemove --window %1 600 400");
        Play();
    }

    [Fact]
    public void A_click_on_the_game_counts()
    {
        GameInWindow.Send("click 1");
        Play();
        Assert.Equal(1, _presses);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_click_on_a_menu_over_the_game_is_not_for_the_game(bool closesWhilePressed)
    {
        var menu = XCreateSimpleWindow(_display, XDefaultRootWindow(_display), 0, 0, 1366, 768, 0, 0, 0);
        XSelectInput(_display, menu, BUTTON_EVENTS);
        XMapRaised(_display, menu);
        // Waits until the X server has handled the requests; the click comes from another process
        // and could otherwise overtake the menu.
        XSync(_display, 0);
        Play();

        // With mousedown the button is still held when the menu vanishes, so its release falls on
        // the game.
        GameInWindow.Send(closesWhilePressed ? "mousedown 1" : "click 1");
        XDestroyWindow(_display, menu);
        XSync(_display, 0);
        Play();
        GameInWindow.Send("mouseup 1");
        Play();
        Assert.Equal(0, _presses);
    }

    public void Dispose()
    {
        XCloseDisplay(_display);
        _window.Dispose();
    }

    private void Play()
    {
        for (var frame = 0; frame < 10; frame++)
        {
            // Only the change from up to down counts, so a button held over several frames is one
            // press.
            var wasDown = Input.PointerDown;
            _window.Frame();
            if (Input.PointerDown && !wasDown)
                _presses++;
        }
    }
}
