using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>
/// The players whose levels give them the same bets. Between leagues bets differ
/// a thousandfold, so each plays for its own prizes.
/// </summary>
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
        if (bets.Min() <= 0)
            throw new FormatException("a bet of nothing");
        return new League(levels[0], levels[^1], bets);
    }

    /// <summary>
    /// The table as games read it. Levels whose line was skipped play with their neighbours, since a game gives
    /// a level that it can't find the highest bets.
    /// </summary>
    public static string Write(League[] leagues)
    {
        var lines = new string[leagues.Length];
        for (var i = 0; i < leagues.Length; i++)
        {
            var isLast = i == leagues.Length - 1;
            var from = i == 0 ? 1 : leagues[i].FirstLevel;
            var to = isLast ? leagues[i].LastLevel : leagues[i + 1].FirstLevel - 1;
            lines[i] = $"{from}-{to}:{string.Join(',', leagues[i].Bets)}";
        }
        return string.Join('\n', lines);
    }
}
