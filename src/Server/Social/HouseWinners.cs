using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Made-up wins of the house's guests, one every few minutes, the same for all who ask.</summary>
internal sealed class HouseWinners(string contentFolder, Action<string>? log)
{
    private const int MostAtOnce = 3;

    private static readonly TimeSpan _gap = TimeSpan.FromMinutes(5);

    /// <summary>The latest wins between two times, the newest first.</summary>
    public IEnumerable<WinNotif> Between(DateTime since, DateTime now)
    {
        var wins = TuningFiles.Rows(Path.Combine(contentFolder, "winners.txt"), Read, log);
        if (wins.Length == 0)
            yield break;
        var last = now.Ticks / _gap.Ticks;
        for (var turn = last; turn > last - MostAtOnce; turn--)
        {
            var ticks = turn * _gap.Ticks;
            if (ticks <= since.Ticks)
                yield break;
            var win = wins[(int)(turn % wins.Length)];
            // each time a little more or less, in steps of 50 coins
            var share = 0.6 + new Random((int)turn).NextDouble() * 0.8;
            win.win = (ulong)(win.win * share / 50) * 50;
            win.timestamp = new DateTime(ticks, DateTimeKind.Utc);
            yield return win;
        }
    }

    private static WinNotif Read(string line)
    {
        var columns = line.Split(',', StringSplitOptions.TrimEntries);
        if (columns is not [var name, var machine, var kind, var coins]
            || !Enum.TryParse<NotifType>(kind, out var type)
            || !ulong.TryParse(coins, out var win))
            throw new FormatException("name, machine, kind, coins were expected");
        return new() { fbId = "house-" + name, name = name, machine = machine, type = type, win = win };
    }
}
