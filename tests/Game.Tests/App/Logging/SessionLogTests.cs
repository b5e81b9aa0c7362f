using Quillmarsh.Engine;

namespace Quillmarsh.Game.Tests;

public class SessionLogTests
{
    private const int SPINS = 6;

    [Fact]
    public void Ordinary_sessions_leave_a_short_log_without_warnings_or_secrets()
    {
        using var game = new PlayedGame();
        game.Start();
        game.Enter("halvenrun");
        for (var spin = 0; spin < SPINS; spin++) game.PlaySpin();
        game.Type(Key.Escape);
        game.Wait(130);
        var (file, guid) = (Path.Combine(Device.Current.DataFolder, "app.log"), game.Record.guid!);
        game.Quit();
        game.Start();
        game.Quit();

        string[] lines = [.. File.ReadAllLines(file + ".1"), .. File.ReadAllLines(file)];
        Assert.All(lines, line => Assert.Matches(@"^[\d,.]+ \(\d+\)\t\S", line));
        Assert.DoesNotContain(lines, line => line.Contains(guid) || line.Contains(game.DeviceId));
        var besideSpins = lines.Where(line => !line.Contains("Spinning slot machine")).ToList();
        Assert.True(besideSpins.Count < 70, string.Join('\n', besideSpins));
    }
}
