using System.Runtime.InteropServices;

namespace Quillmarsh.Engine.Raylib;

/// <summary>
/// The X server, through which the library opens every window on Linux, also under Wayland. A connection of our own
/// shows whether there is one, and keeps it from starting anew between two windows.
/// </summary>
internal static partial class XServer
{
    /// <summary>
    /// A new connection, or 0. It is never closed, since a server resets itself when its last client leaves.
    /// </summary>
    public static nint Connect() => NativeLibrary.TryLoad("libX11.so.6", out _) ? XOpenDisplay(0) : 0;

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);
}
