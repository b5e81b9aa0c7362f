using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>The tournaments that the content folder announces.</summary>
internal sealed class Schedule(string contentFolder)
{
    /// <summary>The rounds that are being played now.</summary>
    public IEnumerable<Round> Running(DateTime now) =>
        Contests().Select(contest => new Round(contest, (long)((now - DateTime.UnixEpoch).TotalMinutes / contest.Minutes)));

    /// <summary>The round with this key, past ones included; null when nobody announced it.</summary>
    public Round? Find(string key)
    {
        if (!long.TryParse(key[(key.LastIndexOf('-') + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            return null;
        return Contests().Select(contest => new Round(contest, number)).FirstOrDefault(round => round.Key == key);
    }

    /// <summary>First rank, last rank and each one's share of the pool.</summary>
    public List<(long First, long Last, double Share)> Payouts() =>
        Lines("payouts.txt").Select(line =>
        {
            var part = line.Split([',', '-'], StringSplitOptions.TrimEntries);
            return (long.Parse(part[0], CultureInfo.InvariantCulture), long.Parse(part[^2], CultureInfo.InvariantCulture),
                double.Parse(part[^1], CultureInfo.InvariantCulture) / 100);
        }).ToList();

    private IEnumerable<Contest> Contests() => Lines("tournaments.txt").Select(Contest.Read);

    private IEnumerable<string> Lines(string file) =>
        TuningFiles.Lines(Path.Combine(contentFolder, "tournaments", file)).Where(line => line.Length > 0);
}
