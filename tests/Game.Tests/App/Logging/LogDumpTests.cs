namespace Quillmarsh.Game.Tests;

public class LogDumpTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_lines_before_an_exception_reach_the_server_even_when_it_ends_the_run(bool isFatal)
    {
        using var game = new PlayedGame();
        game.Start();
        var exception = new InvalidOperationException("the heron fell over");
        Logger.Log("the last thing that happened");
        if (isFatal)
        {
            var thread = new Thread(() => ConsoleLog.instance!.OnUnresolvedException(this, new(exception, true)));
            thread.Start();
            thread.Join();
            game.Quit();
            game.Start();
        }
        else
            HelperMethods.CallAfterDelay(() => throw exception, 0);
        game.Wait(2);

        var dump = Assert.Single(game.LogDumpsOnServer());
        Assert.Contains("the last thing that happened", dump);
        Assert.Contains("the heron fell over", dump);
    }
}
