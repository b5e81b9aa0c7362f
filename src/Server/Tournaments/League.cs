using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>The players whose levels give them the same bets. Between leagues bets differ a thousandfold, so each plays for its own prizes.</summary>
internal sealed record League(int FirstLevel, int LastLevel, double[] Bets)
{
    public double MiddleBet => Bets[(Bets.Length - 1) / 2];

    public double GreatestBet => Bets[^1];

    /// <summary>The table of bets, one league a line.</summary>
    public static string FileIn(string contentFolder) => Path.Combine(contentFolder, "tuning", "betAmounts.txt");

    public static League Read(string line)
    {
        var part = line.Split(':');
        var levels = Array.ConvertAll(part[0].Split('-'), level => int.Parse(level, CultureInfo.InvariantCulture));
        var bets = Array.ConvertAll(part[1].Split(','), bet => (double)ulong.Parse(bet, CultureInfo.InvariantCulture));
        return bets.Min() > 0 ? new League(levels[0], levels[^1], bets) : throw new FormatException("a bet of nothing");
    }

    /// <summary>
    /// The table as games read it. Levels whose line was skipped play with their neighbours, since a game gives
    /// a level that it can't find the highest bets.
    /// </summary>
    public static string Write(League[] leagues) => string.Join('\n', leagues.Select((league, i) =>
        $"{(i == 0 ? 1 : league.FirstLevel)}-{(i + 1 < leagues.Length ? leagues[i + 1].FirstLevel - 1 : league.LastLevel)}:{string.Join(',', league.Bets)}"));
}
