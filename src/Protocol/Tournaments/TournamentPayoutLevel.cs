using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>What a range of ranks is paid.</summary>
public class TournamentPayoutLevel
{
    public ulong[]? p;
    public ulong c;
    public ulong x;

    /// <summary>How many ranks are paid this; 0 when the record names no range.</summary>
    public double NumRanks() => p is [var first, var last] ? last - first + 1.0 : 0;

    /// <summary>The range has that rank, which is counted from 1.</summary>
    public bool Includes(ulong rank) => p is [var first, var last] && first <= rank && rank <= last;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{string.Join('-', p ?? [])}] coins({c}) xp({x})");
}
