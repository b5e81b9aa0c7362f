using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>The players whose levels give them the same bets. Between leagues bets differ a thousandfold, so each plays for its own prizes.</summary>
internal sealed record League(int FirstLevel, double MiddleBet, double GreatestBet)
{
    /// <summary>Reads a row of the table of bets.</summary>
    public static League Read(string line)
    {
        var bets = Array.ConvertAll(line[(line.IndexOf(':') + 1)..].Split(','), bet => double.Parse(bet, CultureInfo.InvariantCulture));
        return new League(int.Parse(line[..line.IndexOfAny(['-', ':'])], CultureInfo.InvariantCulture), bets[(bets.Length - 1) / 2], bets[^1]);
    }
}
