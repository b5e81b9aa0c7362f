using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>
/// Tells the desktop now and then that somebody is watching. Nothing is held, so a crash leaves nothing behind.
/// </summary>
internal sealed class ScreenWaker
{
    private const uint DisplayRequired = 2;

    // The desktop may have been waiting for a good while already.
    private static readonly TimeSpan FirstNudge = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan Interval = TimeSpan.FromSeconds(25);

    private Timer? _timer;

    public bool IsOn
    {
        get => _timer != null;
        set
        {
            if (value == IsOn)
                return;
            _timer?.Dispose();
            _timer = value ? new Timer(static _ => Nudge(), null, FirstNudge, Interval) : null;
        }
    }

    private static void Nudge()
    {
        if (OperatingSystem.IsWindows())
        {
            _ = SetThreadExecutionState(DisplayRequired);
            return;
        }
        try
        {
            using var helper = OperatingSystem.IsMacOS()
                ? Process.Start("caffeinate", "-u -t 1")
                : Process.Start("xdg-screensaver", "reset");
        }
        catch (Win32Exception)
        {
            // A desktop without that program keeps its own rules.
        }
    }

    [DllImport("kernel32")]
    private static extern uint SetThreadExecutionState(uint flags);
}
