/*
 * Follows an exception from the client to the log dump on the server, whether it is thrown in a
 * delayed call, logged on another thread or reported as fatal. A fatal one is first written to
 * crash.log and is sent by the next start.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class LogDumpTests
{
    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void The_lines_before_an_exception_reach_the_server_from_any_thread_even_when_it_ends_the_run(
        bool isFatal, bool isElsewhere)
    {
        using var game = new PlayedGame();
        game.Start();
        var exception = new InvalidOperationException("the heron fell over");
        Logger.Log("the last thing that happened");
        if (isElsewhere)
        {
            var thread = new Thread(() =>
            {
                // The handler is called directly, as a truly unhandled exception would end the
                // test process.
                if (isFatal) ConsoleLog.instance!.OnUnresolvedException(this, new(exception, isTerminating: true));
                else Logger.LogException(exception);
            });
            thread.Start();
            thread.Join();
        }
        else
            HelperMethods.CallAfterDelay(() => throw exception, 0);
        if (isFatal)
        {
            // It names the player, and others may use the folder too.
            var crash = new FileInfo(Path.Combine(Device.Current.DataFolder, "crash.log"));
            // Elsewhere than on Windows, owner read and write must be the file's whole mode.
            Assert.True(OperatingSystem.IsWindows()
                || crash.UnixFileMode == (UnixFileMode.UserRead | UnixFileMode.UserWrite));
            game.Quit();
            game.Start();
        }
        game.Wait(2);

        // Assert.Single also makes sure that the exception isn't sent twice.
        var dump = Assert.Single(game.LogDumpsOnServer());
        Assert.Contains("the last thing that happened", dump);
        Assert.Contains("the heron fell over", dump);
    }
}
