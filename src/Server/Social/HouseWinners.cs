using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Made-up wins of the house's guests, one every few minutes, the same for all who ask.</summary>
internal sealed class HouseWinners(string contentFolder, Action<string>? log)
{
    private const int MostAtOnce = 3;

    private static readonly TimeSpan _gap = TimeSpan.FromMinutes(5);

    /// <summary>The latest wins of that time, the newest first.</summary>
    public IEnumerable<WinNotif> Between(DateTime since, DateTime now)
    {
        var wins = Read();
        var last = now.Ticks / _gap.Ticks;
        for (var turn = last; wins.Count > 0 && turn > last - MostAtOnce && turn * _gap.Ticks > since.Ticks; turn--)
        {
            var win = wins[(int)(turn % wins.Count)];
            win.win = (ulong)(win.win * (0.6 + new Random((int)turn).NextDouble() * 0.8) / 50) * 50;
            win.timestamp = new DateTime(turn * _gap.Ticks, DateTimeKind.Utc);
            yield return win;
        }
    }

    private List<WinNotif> Read()
    {
        var file = Path.Combine(contentFolder, "winners.txt");
        List<WinNotif> wins = [];
        foreach (var line in File.Exists(file) ? TuningFiles.Lines(file) : [])
            if (line.Split(',', StringSplitOptions.TrimEntries) is [var name, var machine, var kind, var coins]
                && Enum.TryParse<NotifType>(kind, out var type) && ulong.TryParse(coins, out var win))
                wins.Add(new() { fbId = "house-" + name, name = name, machine = machine, type = type, win = win });
            else
                log?.Invoke($"game server: winners.txt: skipped \"{line}\"");
        return wins;
    }
}
