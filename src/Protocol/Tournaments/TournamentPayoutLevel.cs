using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>What a range of ranks is paid.</summary>
public class TournamentPayoutLevel
{
    public ulong[]? p;
    public ulong c;
    public ulong x;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{p?[0]}-{p?[1]}] coins({c}) xp({x})");
}
