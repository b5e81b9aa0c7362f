using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>What a range of ranks is paid.</summary>
public class TournamentPayoutLevel
{
    /// <summary>The first rank and the last, counted from 1.</summary>
    public ulong[]? p;

    /// <summary>The coins for each of them.</summary>
    public ulong c;

    /// <summary>The experience for each of them.</summary>
    public ulong x;

    /// <summary>How many ranks are paid this; 0 when the record names no range.</summary>
    public double NumRanks() => p is [var first, var last] ? last - first + 1.0 : 0;

    /// <summary>The range has that rank.</summary>
    public bool Includes(ulong rank) => p is [var first, var last] && first <= rank && rank <= last;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{string.Join('-', p ?? [])}] coins({c}) xp({x})");
}
