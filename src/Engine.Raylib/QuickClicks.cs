using System.Runtime.InteropServices;

namespace Quillmarsh.Engine.Raylib;

/// <summary>
/// Counts the left button's presses as the X server reports them. The library only tells whether the button is down
/// when it looks, and so misses a tap on a touch pad that begins and ends within one frame.
/// </summary>
internal sealed unsafe partial class QuickClicks
{
    private const int GenericEvent = 35, RawPress = 15, RawRelease = 16, AllMasterDevices = 1, LeftButton = 1;
    private const int LongsInEvent = 24;

    private readonly nint _display;
    private readonly int _extension;

    public QuickClicks()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            var display = XServer.Connect();
            if (display == 0 || XQueryExtension(display, "XInputExtension", out _extension, out _, out _) == 0)
                return;
            var major = 2;
            var minor = 2;
            if (XIQueryVersion(display, ref major, ref minor) != 0)
                return;
            Span<byte> wanted = stackalloc byte[3];
            wanted[RawPress / 8] |= 1 << RawPress % 8;
            wanted[RawRelease / 8] |= 1 << RawRelease % 8;
            fixed (byte* bits = wanted)
            {
                var mask = new EventMask { Device = AllMasterDevices, Length = wanted.Length, Bits = bits };
                XISelectEvents(display, XDefaultRootWindow(display), &mask, 1);
            }
            _display = display;
            // Sends off the requests, which were only queued so far.
            XPending(display);
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Info($"Very short clicks may be missed: {e.Message}");
        }
    }

    /// <summary>All presses since the start.</summary>
    public int Presses { get; private set; }

    public bool IsDown { get; private set; }

    public void Update()
    {
        if (_display == 0)
            return;
        var room = stackalloc long[LongsInEvent];
        while (XPending(_display) > 0)
        {
            XNextEvent(_display, room);
            var cookie = (Cookie*)room;
            if (cookie->Type != GenericEvent || cookie->Extension != _extension || XGetEventData(_display, cookie) == 0)
                continue;
            if (((RawEvent*)cookie->Data)->Button == LeftButton)
            {
                IsDown = cookie->Kind == RawPress;
                if (IsDown)
                    Presses++;
            }
            XFreeEventData(_display, cookie);
        }
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device, Length;
        public byte* Bits;
    }

    /// <summary>The fields of the X library's XGenericEventCookie that are read here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct Cookie
    {
        [FieldOffset(0)] public int Type;
        [FieldOffset(32)] public int Extension;
        [FieldOffset(36)] public int Kind;
        [FieldOffset(48)] public void* Data;
    }

    /// <summary>The field of the X library's XIRawEvent that is read here.</summary>
    [StructLayout(LayoutKind.Explicit)]
    private struct RawEvent
    {
        [FieldOffset(56)] public int Button;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int extension,
        out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, void* room);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, Cookie* cookie);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);
}
