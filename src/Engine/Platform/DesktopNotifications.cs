using System.ComponentModel;
using System.Diagnostics;

namespace Quillmarsh.Engine;

/// <summary>
/// Reminders that the desktop shows while the game runs, minimised above all. They end with the program.
/// </summary>
internal sealed class DesktopNotifications : Notifications
{
    private readonly List<Timer> _timers = [];

    public override void Schedule(Notification notification, DateTime due)
    {
        base.Schedule(notification, due);
        var wait = due.ToUniversalTime() - DateTime.UtcNow;
        // Timers cannot wait longer than some weeks, and no program runs that long.
        if (wait.TotalDays > 40)
            return;
        if (wait < TimeSpan.Zero)
            wait = TimeSpan.Zero;
        _timers.Add(new Timer(state => _ = Show(notification), null, wait, Timeout.InfiniteTimeSpan));
    }

    public override void CancelAll()
    {
        base.CancelAll();
        foreach (var timer in _timers)
            timer.Dispose();
        _timers.Clear();
    }

    private async Task Show(Notification notification)
    {
        var isSeen = IsInFront;
        Report(notification, isClick: false);
        if (isSeen)
            return;
        if (OperatingSystem.IsWindows())
            await Send(ReminderCommand.ForWindows(notification));
        else if (OperatingSystem.IsMacOS())
            await Send(ReminderCommand.ForMacOS(notification));
        else
            await ShowOnLinux(notification);
    }

    private async Task ShowOnLinux(Notification notification)
    {
        var chosen = await Send(ReminderCommand.ForLinux(notification, withAction: true));
        // Older desktops know no actions, and refuse the whole call.
        if (chosen == null)
            await Send(ReminderCommand.ForLinux(notification, withAction: false));
        else if (chosen == "default")
            Report(notification, isClick: true);
    }

    /// <summary>The action that the player chose, empty for none; null when nothing was shown.</summary>
    private static async Task<string?> Send(ProcessStartInfo command)
    {
        command.RedirectStandardOutput = true;
        command.RedirectStandardError = true;
        try
        {
            using var process = Process.Start(command)!;
            var chosen = await process.StandardOutput.ReadToEndAsync();
            await process.WaitForExitAsync();
            return process.ExitCode == 0 ? chosen.Trim() : null;
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or PlatformNotSupportedException)
        {
            return null;
        }
    }
}
