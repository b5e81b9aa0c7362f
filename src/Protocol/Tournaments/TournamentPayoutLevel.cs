using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>What a range of ranks is paid.</summary>
public class TournamentPayoutLevel
{
    public ulong[]? p;
    public ulong c;
    public ulong x;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{string.Join('-', p ?? [])}] coins({c}) xp({x})");
}
