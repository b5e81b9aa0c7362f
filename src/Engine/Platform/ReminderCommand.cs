using System.Diagnostics;

namespace Quillmarsh.Engine;

/// <summary>
/// The call that makes each system show a notification. Its words travel beside the script, so that none of them is
/// run.
/// </summary>
public static class ReminderCommand
{
    // Only a registered program may show a toast, so PowerShell does it in its own name.
    private const string Toast = """
        $manager = [Windows.UI.Notifications.ToastNotificationManager, Windows.UI.Notifications, ContentType = WindowsRuntime];
        $page = $manager::GetTemplateContent([Windows.UI.Notifications.ToastTemplateType]::ToastText02);
        $lines = $page.GetElementsByTagName('text');
        $null = $lines.Item(0).AppendChild($page.CreateTextNode($env:REMINDER_TITLE));
        $null = $lines.Item(1).AppendChild($page.CreateTextNode($env:REMINDER_TEXT));
        $audio = $page.CreateElement('audio');
        $audio.SetAttribute('silent', $env:REMINDER_SILENT);
        $null = $page.DocumentElement.AppendChild($audio);
        $notifier = $manager::CreateToastNotifier('{1AC14E77-02E7-4E5D-B744-2EB1AE5198B7}\WindowsPowerShell\v1.0\powershell.exe');
        $notifier.Show([Windows.UI.Notifications.ToastNotification]::new($page))
        """;

    /// <summary>Shows a notification. With an action it waits, and prints "default" when the player clicks.</summary>
    public static ProcessStartInfo ForLinux(Notification notification, bool withAction) => new("notify-send",
    [
        .. withAction ? ["--action=default=Play"] : Array.Empty<string>(),
        $"--hint=boolean:suppress-sound:{Silent(notification)}", "--", notification.Title, notification.Text,
    ]);

    /// <summary>Shows a notification, but tells of no click.</summary>
    public static ProcessStartInfo ForMacOS(Notification notification) => new("osascript",
    [
        "-e", "on run argv",
        "-e", "display notification (item 2 of argv) with title (item 1 of argv)"
            + (notification.HasSound ? " sound name \"Glass\"" : ""),
        "-e", "end run",
        "--", notification.Title, notification.Text,
    ]);

    /// <summary>Shows a notification, but tells of no click.</summary>
    public static ProcessStartInfo ForWindows(Notification notification)
    {
        var shell = Path.Combine(Environment.SystemDirectory, @"WindowsPowerShell\v1.0\powershell.exe");
        var script = Toast.ReplaceLineEndings(" ");
        return new ProcessStartInfo(shell, ["-NoProfile", "-NonInteractive", "-Command", script])
        {
            CreateNoWindow = true,
            Environment =
            {
                ["REMINDER_TITLE"] = notification.Title,
                ["REMINDER_TEXT"] = notification.Text,
                ["REMINDER_SILENT"] = Silent(notification),
            },
        };
    }

    private static string Silent(Notification notification) => notification.HasSound ? "false" : "true";
}
