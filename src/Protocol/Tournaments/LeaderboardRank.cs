using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>One row of a leaderboard.</summary>
public class LeaderboardRank
{
    public string? g;
    public string? n;
    public string? f;
    public double s;
    public long r;
    public ulong p;
    public ulong x;
    public string? guestPicture;
    public bool fakeRank;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{r:N0}: score({s:N0}) coinPrize({p:N0}) xpPrize({x:N0})");
}
