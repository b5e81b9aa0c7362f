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
        var wins = TuningFiles.Rows(Path.Combine(contentFolder, "winners.txt"), Read, log);
        var last = now.Ticks / _gap.Ticks;
        for (var turn = last; wins.Length > 0 && turn > last - MostAtOnce && turn * _gap.Ticks > since.Ticks; turn--)
        {
            var win = wins[(int)(turn % wins.Length)];
            win.win = (ulong)(win.win * (0.6 + new Random((int)turn).NextDouble() * 0.8) / 50) * 50;
            win.timestamp = new DateTime(turn * _gap.Ticks, DateTimeKind.Utc);
            yield return win;
        }
    }

    private static WinNotif Read(string line) =>
        line.Split(',', StringSplitOptions.TrimEntries) is [var name, var machine, var kind, var coins]
        && Enum.TryParse<NotifType>(kind, out var type) && ulong.TryParse(coins, out var win)
            ? new() { fbId = "house-" + name, name = name, machine = machine, type = type, win = win }
            : throw new FormatException("name, machine, kind, coins were expected");
}
