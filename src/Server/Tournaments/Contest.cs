using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>One tournament of the schedule, played in rounds that come again and again.</summary>
internal sealed record Contest(
    string Themes, int Minutes, Contest.Amount MinBet, Contest.Amount PrizePool, double XpPool, int Level,
    float Ante, float GemsOnReels, float BigWinPoints, bool IsJackpot, string Name, int Every, int FirstMinute, bool HasRivals, double BetsBack)
{
    /// <summary>Coins, or a number of a league's middle bets.</summary>
    public readonly record struct Amount(double Number, bool InBets)
    {
        public double In(League league) => InBets ? Number * league.MiddleBet : Number;
    }

    public string Theme { get; } = Themes.Split('-')[0];

    /// <summary>Each league plays it by itself.</summary>
    public bool HasLeagues => MinBet.InBets || PrizePool.InBets;

    /// <summary>The coins that a player gets at any rank, for the features that paid him diamonds instead.</summary>
    public ulong Refund(double bets) => (ulong)Math.Round(bets * BetsBack);

    /// <summary>Reads a line of the schedule.</summary>
    public static Contest Read(string line)
    {
        var part = line.Split(',', StringSplitOptions.TrimEntries);
        if (part.Length is not (11 or 14 or 15))
            throw new FormatException("eleven, fourteen or fifteen columns were expected");
        var minutes = (int)AtLeast(1, 1);
        var isLong = part.Length >= 14;
        return new Contest(part[0], minutes, Coins(0.01, 2), Coins(0, 3), Number(4), (int)Number(5), (float)Number(6),
            (float)Number(7), (float)Number(8), Choice(9), part[10], isLong ? (int)AtLeast(1, 11) : minutes,
            isLong ? (int)Number(12) : 0, isLong && Choice(13), part.Length == 15 ? Number(14) / 100 : 0);

        double Number(int column) => double.Parse(part[column].TrimEnd('x'), CultureInfo.InvariantCulture);

        double AtLeast(double least, int column) =>
            Number(column) >= least ? Number(column) : throw new FormatException("too small: " + part[column]);

        bool Choice(int column) => part[column] is "yes" or "no"
            ? part[column] == "yes"
            : throw new FormatException("yes or no was expected: " + part[column]);

        Amount Coins(double least, int column) => new(AtLeast(least, column), part[column].EndsWith('x'));
    }
}
