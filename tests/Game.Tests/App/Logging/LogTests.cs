/*
 * Checks the log files and the ConsoleLog collector: how a new run moves the old file aside, how
 * many lines are kept, how a dump is cut and how lines leave the display. Text goes in through
 * Logger or AddMessage and is read back from the files, from GetLogDump or from Displayed.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LogTests : GameTest
{
    private static string[] Lines(string file)
    {
        var path = Path.Combine(Device.Current.DataFolder, file);
        // The logger may still have the file open for writing, so the reader has to allow that in
        // its share mode.
        using var log = new StreamReader(new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
        return log.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
    }

    [Fact]
    public void Each_run_begins_a_log_and_keeps_the_one_before()
    {
        Step(2);
        Logger.LogError("first run");
        // Opening again in the same folder turns app.log into app.log.1. No time passes here, so
        // both runs show 2.00 seconds and 60 frames.
        Logger.Open(Device.Current.DataFolder);
        Logger.Log("second run");
        Engine.Log.Warning("from the engine");

        // A line tells the seconds and, in brackets, the frames of the run.
        Assert.Equal("ERROR: 2.00 (60)\tfirst run", Lines("app.log.1")[^1]);
        Assert.Equal(["2.00 (60)\tsecond run", "WARNING: 2.00 (60)\tfrom the engine"], Lines("app.log"));
        Assert.Contains("2.00 (60)\tfirst run", Log);
    }

    [Fact]
    public void The_collector_keeps_the_latest_lines_and_cuts_a_long_dump()
    {
        var collector = Add<ConsoleLog>();
        // Of the 250 lines, 51 to 250 stay, which is the latest 200.
        for (var i = 1; i <= 250; i++) Logger.Log($"line {i}.");
        Assert.DoesNotContain("line 50.", ConsoleLog.GetLogDump());
        Assert.Contains("line 51.", ConsoleLog.GetLogDump());

        collector.Clear();
        // With its line break, a letter less than what is cut.
        collector.AddMessage(new string('x', 14998));
        Assert.DoesNotContain("greater than maxSize", ConsoleLog.GetLogDump());
        // Now there are 14998 + 1 + 2 = 15001 letters, or 30002 bytes. The cut to 30000 takes a
        // letter from the front, so the end of the dump stays whole.
        collector.AddMessage("y");
        var dump = ConsoleLog.GetLogDump();
        // The size is in bytes, two for each letter.
        Assert.Contains("new size: 30000", dump);
        Assert.EndsWith("x\ny\n", dump);
        Assert.Contains("deviceId: a-", dump);
    }

    [Fact]
    public void A_screenful_of_lines_goes_from_the_display_one_by_one()
    {
        var collector = Add<ConsoleLog>();
        for (var i = 1; i <= 30; i++) collector.AddMessage($"{i}");
        collector.Display();
        // Of 30 lines the display takes the last 20, so it begins with 11.
        Assert.StartsWith("11\n12\n", collector.Displayed);
        var fading = collector.StartRoutine(collector.UnloadNextMessage());
        // One goes every five seconds.
        Step(91);
        // After 91 seconds 18 of the 20 lines have gone, at one for every five seconds.
        Assert.Equal("29\n30\n", collector.Displayed);
        // At 101 seconds the last two have gone as well, and the routine ends with the empty
        // display.
        Step(10);
        Assert.Equal(("", true), (collector.Displayed, fading.IsDone));
    }

    [Fact]
    public void A_second_collector_steps_back()
    {
        var first = Add<ConsoleLog>();
        Assert.False(Add<ConsoleLog>().Node.Active);
        Assert.Same(first, ConsoleLog.instance);
    }
}
