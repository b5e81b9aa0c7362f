namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    /// <summary>The English ending of a rank: st, nd, rd or th.</summary>
    public static string GetEndingForRank(long rank)
    {
        if (rank <= 0 || rank % 100 is 11 or 12 or 13) return "th";
        return (rank % 10) switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" };
    }

    /// <summary>A rank with its ending; from 1,000 on the ending appears only when asked for.</summary>
    public static string GetEndedRank(long rank, bool addEndingEvenForHugeRanks = false) =>
        rank >= 1000 && !addEndingEvenForHugeRanks ? rank.ToString("N0") : rank + GetEndingForRank(rank);
}
