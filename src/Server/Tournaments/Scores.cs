using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// Players' scores by round: in the database, and in order in memory. Only the database's thread comes here.
/// </summary>
internal sealed class Scores(Func<DateTime> utcNow)
{
    // No machine pays more than this many bets in the long run, nor more than that many at once.
    private const double MostReturn = 10, GreatestWin = 5000;

    private static readonly TimeSpan Kept = TimeSpan.FromMinutes(30);

    private readonly Dictionary<string, Board> _boards = [];

    /// <summary>The ranking of a round.</summary>
    public Board Of(Sql sql, Round round)
    {
        // A round with the same key is another one when its line in the schedule has changed.
        if (_boards.TryGetValue(round.Key, out var board) && board.Round == round)
            return board;
        foreach (var (key, old) in _boards)
        {
            if (old.Round.End + Kept < utcNow())
                _boards.Remove(key);
        }
        board = new Board(round);
        var rows = sql.Rows("SELECT guid, score, bet FROM scores WHERE key = $1 ORDER BY score DESC, guid", round.Key);
        foreach (var row in rows)
            board.Put(new((string)row[0]!, (double)row[1]!, (double)row[2]!));
        // Anybody can name a round that is still to come, and there is no end of them.
        if (round.Start <= utcNow())
            _boards[round.Key] = board;
        return board;
    }

    /// <summary>Reads the rankings anew from now on.</summary>
    public void Forget() => _boards.Clear();

    /// <summary>
    /// Takes a score as far as it can be true. An older one that arrives late
    /// takes nothing back, and none changes a result.
    /// </summary>
    public void Post(Sql sql, Round round, LeaderboardScore score)
    {
        var now = utcNow();
        var board = Of(sql, round);
        var old = board.Of(score.g!);
        // A computer may have slept since the end: who took part is heard until somebody has been told how it ended.
        var isHeardLate = old != null && now >= round.End
            && sql.One<long>("SELECT 1 FROM results WHERE key = $1", round.Key) != 1;
        if (!round.IsOpen(now) && !isHeardLate)
            return;
        var close = round.End + Round.Doubt;
        var time = (now < close ? now : close) - round.Start;
        // For a game whose clock is ahead, the round began that much earlier.
        var bet = Math.Max(old?.Bet ?? 0, Math.Min(score.b, round.MostBets(time + Round.Doubt)));
        var points = Math.Max(old?.Score ?? 0, Math.Min(score.s, MostPoints(round, bet)));
        var entry = new Board.Entry(score.g!, points, bet);
        if (entry == old
            || sql.One<long>("SELECT 1 FROM results WHERE key = $1 AND guid = $2", round.Key, score.g) == 1)
            return;
        sql.Run("""
            INSERT INTO scores (key, guid, score, bet) VALUES ($1, $2, $3, $4)
            ON CONFLICT (key, guid) DO UPDATE SET score = $3, bet = $4
            """, round.Key, entry.Guid, entry.Score, entry.Bet);
        board.Put(entry);
    }

    /// <summary>A row as a player sees it; only the reader's own carries a guid.</summary>
    public static LeaderboardRank Row(Sql sql, int rank, Board.Entry entry, string? reader)
    {
        var row = new LeaderboardRank { g = entry.Guid, s = entry.Score, r = rank, n = "", f = "" };
        if (entry.IsRival)
            return row;
        (row.n, row.f) = Players.Face(sql, entry.Guid);
        row.g = Players.NameFor(reader, entry.Guid);
        row.guestPicture = Guests.PictureName(entry.Guid);
        return row;
    }

    private static double MostPoints(Round round, double bets)
    {
        var coins = MostReturn * bets + GreatestWin * Math.Min(bets, round.League.GreatestBet);
        // A win as large as the round's least bet makes 100 points.
        var ofCoins = Math.Floor(coins * 100 / Math.Max(1, round.MinBet));
        var ofBigWins = round.Contest.BigWinPoints > 0 ? TournamentPoints.OfBigWin(bets) : 0;
        return ofCoins + ofBigWins;
    }
}
