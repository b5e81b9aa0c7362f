using System.ComponentModel;
using System.Diagnostics;

namespace Quillmarsh.Engine;

/// <summary>Reminders that the desktop shows while the game runs, minimised above all. They end with the program.</summary>
internal sealed class DesktopNotifications
{
    private readonly Dictionary<int, Timer> _planned = [];

    public void Schedule(int id, string title, string text, DateTime due)
    {
        var wait = due.ToUniversalTime() - DateTime.UtcNow;
        // Timers cannot wait longer than some weeks, and no program runs that long.
        if (wait.TotalDays > 40)
            return;
        lock (_planned)
        {
            if (_planned.Remove(id, out var older))
                older.Dispose();
            _planned[id] = new Timer(_ => Show(title, text), null, wait > TimeSpan.Zero ? wait : TimeSpan.Zero, Timeout.InfiniteTimeSpan);
        }
    }

    public void Cancel()
    {
        lock (_planned)
        {
            foreach (var timer in _planned.Values)
                timer.Dispose();
            _planned.Clear();
        }
    }

    private static void Show(string title, string text)
    {
        try
        {
            using var process = Process.Start("notify-send", ["--", title, text]);
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            Log.Info($"the desktop shows no notifications: {title}");
        }
    }
}
