using System.Globalization;

namespace Quillmarsh.Server;

/// <summary>
/// One tournament of the schedule, played in rounds that come again and again. Its file says what the values mean.
/// </summary>
internal sealed record Contest(
    string Themes, int Minutes, Contest.Amount MinBet, Contest.Amount PrizePool, double XpPool, int Level,
    float Ante, float GemsOnReels, float BigWinPoints, bool IsJackpot, string Name,
    int Every, int FirstMinute, bool HasRivals, double BetsBack)
{
    /// <summary>Coins, or a number of a league's middle bets.</summary>
    public readonly record struct Amount(double Number, bool InBets)
    {
        public double In(League league) => InBets ? Number * league.MiddleBet : Number;
    }

    /// <summary>The first of its machines, which names its rounds.</summary>
    public string Theme { get; } = Themes.Split('-')[0];

    /// <summary>Whether each league plays the contest by itself.</summary>
    public bool HasLeagues => MinBet.InBets || PrizePool.InBets;

    /// <summary>The coins that a player gets at any rank, for the features that paid him diamonds instead.</summary>
    public ulong Refund(double bets) => (ulong)Math.Round(bets * BetsBack);

    /// <summary>Reads a line of the schedule.</summary>
    public static Contest Read(string line)
    {
        var part = line.Split(',', StringSplitOptions.TrimEntries);
        if (part.Length is not (11 or 14 or 15))
            throw new FormatException("eleven, fourteen or fifteen columns were expected");
        var minutes = (int)NumberFrom(1, column: 1);
        var isLong = part.Length >= 14;
        return new Contest(
            Themes: part[0],
            Minutes: minutes,
            MinBet: AmountFrom(0.01, column: 2),
            PrizePool: AmountFrom(0, column: 3),
            XpPool: Number(4),
            Level: (int)Number(5),
            Ante: (float)Number(6),
            GemsOnReels: (float)Number(7),
            BigWinPoints: (float)Number(8),
            IsJackpot: Choice(9),
            Name: part[10],
            Every: isLong ? (int)NumberFrom(1, column: 11) : minutes,
            FirstMinute: isLong ? (int)Number(12) : 0,
            HasRivals: isLong && Choice(13),
            BetsBack: part.Length == 15 ? Number(14) / 100 : 0);

        double Number(int column) => double.Parse(part[column].TrimEnd('x'), CultureInfo.InvariantCulture);

        double NumberFrom(double least, int column)
        {
            var number = Number(column);
            return number >= least ? number : throw new FormatException("too small: " + part[column]);
        }

        Amount AmountFrom(double least, int column) =>
            new(NumberFrom(least, column), InBets: part[column].EndsWith('x'));

        bool Choice(int column) => part[column] switch
        {
            "yes" => true,
            "no" => false,
            _ => throw new FormatException("yes or no was expected: " + part[column]),
        };
    }
}
