using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>The tournaments that the content folder announces.</summary>
internal sealed class Schedule(GameServerOptions options)
{
    // Anybody can ask for a key with any number, and far beyond this there are no more dates.
    private const double MostMinutes = 1e9;

    private readonly Table<Contest> _contests = new(options.TournamentsFile, Contest.Read, options.Log);
    private readonly Table<League> _leagues = new(League.FileIn(options.ContentFolder), League.Read, options.Log);
    private readonly Table<Payout> _payouts = new(
        Path.Combine(options.ContentFolder, "tournaments", "payouts.txt"), Payout.Read, options.Log);

    /// <summary>A range of ranks, counted from 1, and each one's share of the pool.</summary>
    public sealed record Payout(long First, long Last, double Share)
    {
        public static Payout Read(string line)
        {
            // "first-last, percent", or "rank, percent"
            var part = Array.ConvertAll(line.Split(',', '-'),
                number => double.Parse(number, CultureInfo.InvariantCulture));
            return new Payout(First: (long)part[0], Last: (long)part[^2], Share: part[^1] / 100);
        }
    }

    public Contest[] Contests => options.HasTournaments ? _contests.Rows : [];

    public Payout[] Payouts => _payouts.Rows;

    /// <summary>
    /// The leagues that play a contest, rising; where all play together, the bets of the highest are possible.
    /// </summary>
    public League[] LeaguesOf(Contest contest) => contest.HasLeagues ? _leagues.Rows : [.. _leagues.Rows.TakeLast(1)];

    /// <summary>The round of a contest that is being played now, in each league; none between two rounds.</summary>
    public Round[] Running(Contest contest, DateTime now)
    {
        var minutes = (now - DateTime.UnixEpoch).TotalMinutes - contest.FirstMinute;
        var number = (long)(minutes / contest.Every);
        var rounds = Array.ConvertAll(LeaguesOf(contest), league => new Round(contest, league, number));
        var isRunning = rounds.Length > 0 && now < rounds[0].End;
        return isRunning ? rounds : [];
    }

    /// <summary>The round with this key, past ones included; null when nobody announced it.</summary>
    public Round? Find(string key)
    {
        var digits = key[(key.LastIndexOf('-') + 1)..];
        if (!long.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            return null;
        var theme = Tournament.GetThemeFromKey(key);
        return Contests.Where(contest => contest.Theme == theme && (double)number * contest.Every < MostMinutes)
            .SelectMany(contest => LeaguesOf(contest).Select(league => new Round(contest, league, number)))
            .FirstOrDefault(round => round.Key == key);
    }

    /// <summary>The tournament's round with this key; null also for a jackpot's, which ranks nobody.</summary>
    public Round? FindTournament(string key)
    {
        var round = Find(key);
        return round?.Contest.IsJackpot == false ? round : null;
    }

    /// <summary>A file of rows, read again only when it has changed.</summary>
    private sealed class Table<T>(string file, Func<string, T> read, Action<string>? log)
    {
        private DateTime _written;
        private T[] _rows = [];

        public T[] Rows
        {
            get
            {
                var written = File.GetLastWriteTimeUtc(file);
                if (written != _written)
                {
                    _rows = TuningFiles.Rows(file, read, log);
                    _written = written;
                }
                return _rows;
            }
        }
    }
}
