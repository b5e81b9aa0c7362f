/*
 * Binds the Xlib calls with which a test can act as a second client beside the game. XOpenDisplay
 * comes first, since its pointer is passed to all the others, and XCloseDisplay ends the
 * connection.
 */
using System.Runtime.InteropServices;

namespace Quillmarsh.Window.Tests;

/// <summary>The X library, for what other programs do to the game's window.</summary>
internal static class X11
{
    private const string LIBRARY = "libX11.so.6";

    /// <summary>
    /// A name of zero means the display in the DISPLAY variable; a result of zero means that no
    /// connection was made.
    /// </summary>
    [DllImport(LIBRARY)]
    public static extern nint XOpenDisplay(nint name);

    [DllImport(LIBRARY)]
    public static extern int XCloseDisplay(nint display);

    /// <summary>
    /// Requests are queued, so this is what makes sure the server has handled them before a test
    /// goes on.
    /// </summary>
    [DllImport(LIBRARY)]
    public static extern int XSync(nint display, int discard);

    [DllImport(LIBRARY)]
    public static extern nint XInternAtom(nint display, string name, int onlyIfExists);

    /// <summary>
    /// Xlib reads a whole XEvent from the array, so it has to be as long as that union, 24 elements
    /// on 64-bit systems.
    /// </summary>
    [DllImport(LIBRARY)]
    public static extern int XSendEvent(nint display, nint window, int propagate, nint mask, nint[] request);

    [DllImport(LIBRARY)]
    public static extern nint XDefaultRootWindow(nint display);

    [DllImport(LIBRARY)]
    public static extern nint XCreateSimpleWindow(nint display, nint parent, int x, int y, int width, int height,
        int border, nint borderColor, nint background);

    [DllImport(LIBRARY)]
    public static extern int XSelectInput(nint display, nint window, nint events);

    [DllImport(LIBRARY)]
    public static extern int XMapRaised(nint display, nint window);

    [DllImport(LIBRARY)]
    public static extern int XDestroyWindow(nint display, nint window);
}
