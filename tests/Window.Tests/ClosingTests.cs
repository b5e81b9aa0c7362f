using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;
using static Quillmarsh.Window.Tests.X11;

namespace Quillmarsh.Window.Tests;

public class ClosingTests
{
    private const int CLIENT_MESSAGE = 33;

    [Fact]
    public void The_first_request_closes_the_window_however_often_it_looks_for_input_before_the_next_frame()
    {
        World.Begin();
        const string title = "Closing";
        using var window = new GameWindow(title);
        // While it waits so long for the next frame, the window looks for input many times.
        Time.TargetRate = 5;
        window.Frame();

        var id = GameInWindow.Send($"search --sync --pid {Environment.ProcessId} --name {title}");
        AskToClose((nint)ulong.Parse(id));
        window.Frame();
        Assert.True(window.IsClosing);
    }

    // What a window manager sends when the player clicks the cross.
    private static void AskToClose(nint window)
    {
        var display = XOpenDisplay(0);
        // An XClientMessageEvent in words of eight bytes: its type, the window, and a message in items of 32 bits.
        var request = new nint[24];
        request[0] = CLIENT_MESSAGE;
        request[4] = window;
        request[5] = XInternAtom(display, "WM_PROTOCOLS", 0);
        request[6] = 32;
        request[7] = XInternAtom(display, "WM_DELETE_WINDOW", 0);
        XSendEvent(display, window, 0, 0, request);
        XCloseDisplay(display);
    }
}
