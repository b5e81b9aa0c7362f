/*
 * Tests reminders and the keep-awake nudge by installing shell scripts under the names of the real
 * programs, in a folder that becomes the whole PATH. Each script appends its arguments to the file
 * "calls", and Calls reads them back, one line for each run. Programs run beside the test, so
 * Until polls for the expected state. Tests that need a script return early on systems other than
 * Linux.
 */
namespace Quillmarsh.Engine.Tests;

/// <summary>Puts scripts in place of the desktop's programs; each writes down how it was called.</summary>
public sealed class DesktopHelperTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmarsh-desktop-").FullName;
    private readonly string? _path = Environment.GetEnvironmentVariable("PATH");
    private readonly Computer _computer;

    public DesktopHelperTests()
    {
        _computer = new Computer(_folder);
        // PATH belongs to the whole process, so the old value is kept and put back in Dispose.
        Environment.SetEnvironmentVariable("PATH", _folder);
    }

    private string[] Calls
    {
        get
        {
            var file = Path.Combine(_folder, "calls");
            return File.Exists(file) ? File.ReadAllLines(file) : [];
        }
    }

    public void Dispose()
    {
        // Ends the request first, so that no nudge is still wanted when the real PATH is back and
        // the folder goes.
        _computer.KeepsAwake = false;
        Environment.SetEnvironmentVariable("PATH", _path);
        Directory.Delete(_folder, true);
    }

    // On the first desktop the player clicks; the second is an older one that refuses actions.
    [Theory]
    [InlineData("echo default", 1, "shown Chest, clicked Chest")]
    [InlineData("case $1 in --action*) exit 1;; esac", 2, "shown Chest")]
    public void A_reminder_is_shown_when_it_is_due_unless_it_was_cancelled(string desktop, int calls, string expected)
    {
        if (!Install("notify-send", desktop))
            return;
        var service = _computer.Notifications;
        var heard = new List<string>();
        service.Received += notification => heard.Add("shown " + notification.Title);
        service.Clicked += notification => heard.Add("clicked " + notification.Title);

        // Due before the one that is expected, so it would be heard first if cancelling failed.
        service.Schedule(new(1, "Cancelled", ""), DateTime.Now.AddSeconds(0.3));
        service.CancelAll();
        service.Schedule(new(2, "Next year", ""), DateTime.Now.AddYears(1));
        service.Schedule(new(3, "Chest", "--is full"), DateTime.Now.AddSeconds(0.4));
        // The older desktop takes two calls: the one with --action is written down and refused,
        // then a second goes without it.
        Until(() =>
        {
            service.Deliver();
            return Calls.Length == calls && string.Join(", ", heard) == expected;
        });

        // The text begins with dashes, so a lone "--" must come before the title to keep it from
        // being read as an option.
        Assert.All(Calls, call => Assert.EndsWith(" -- Chest --is full", call));
    }

    [Fact]
    public void With_the_game_in_front_a_reminder_reaches_the_game_alone()
    {
        if (!Install("notify-send", ""))
            return;
        var service = _computer.Notifications;
        var heard = 0;
        service.Received += _ => heard++;
        service.IsInFront = true;
        service.Schedule(new(1, "Chest", "", Badge: 1), DateTime.Now);
        Until(() =>
        {
            service.Deliver();
            return heard == 1;
        });
        // Leaves a script that was started after all the time to write its call.
        Thread.Sleep(200);

        Assert.Equal((0, 0), (Calls.Length, service.Badge));
    }

    [Fact]
    public void A_reminders_words_never_become_part_of_a_script()
    {
        var reminder = new Notification(1, "-e \" & (do shell script \"quack\")", "'; $(quack) #");

        var mac = ReminderCommand.ForMacOS(reminder).ArgumentList;
        // Title and text travel as arguments of their own after "--"; the words before them, the
        // script among them, must be free of reminder text.
        Assert.Equal(["--", reminder.Title, reminder.Text], mac.TakeLast(3));
        Assert.DoesNotContain(mac.SkipLast(2), word => word.Contains("quack"));

        var windows = ReminderCommand.ForWindows(reminder);
        Assert.DoesNotContain(windows.ArgumentList, word => word.Contains("quack"));
        // Here the words go in environment variables, and the last argument refers to them by
        // name.
        Assert.All([reminder.Title, reminder.Text], text =>
        {
            var variable = windows.Environment.Single(pair => pair.Value == text).Key;
            Assert.Contains("$env:" + variable, windows.ArgumentList[^1]);
        });
    }

    [Fact]
    public void The_screen_is_kept_awake_while_the_game_asks_for_it()
    {
        if (!Install("xdg-screensaver", ""))
            return;
        // taken back before its first nudge, which then never comes
        _computer.KeepsAwake = true;
        _computer.KeepsAwake = false;
        // the machine says so in every frame, which must not put the nudge off
        Until(() =>
        {
            _computer.KeepsAwake = true;
            return Calls.Length > 0;
        });
        Thread.Sleep(100);
        Assert.Equal(["reset"], Calls);
    }

    private static void Until(Func<bool> condition) =>
        Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(30)));

    // Other systems have other programs.
    private bool Install(string program, string script)
    {
        if (!OperatingSystem.IsLinux())
            return false;
        var file = Path.Combine(_folder, program);
        // The call is logged before the script's own part, so a script that exits with an error
        // still leaves a line.
        File.WriteAllText(file, $"#!/bin/sh\necho \"$*\" >>'{_folder}/calls'\n{script}\n");
        File.SetUnixFileMode(file, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        return true;
    }
}
