using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>One row of a leaderboard.</summary>
public class LeaderboardRank
{
    /// <summary>The player's guid.</summary>
    public string? g;

    /// <summary>The player's name; empty for a guest.</summary>
    public string? n;

    /// <summary>The player's id in the social network, if there is one.</summary>
    public string? f;

    /// <summary>The score.</summary>
    public double s;

    /// <summary>The rank; the best is 0 when the server sends it.</summary>
    public long r;

    /// <summary>The coins that the rank wins.</summary>
    public ulong p;

    /// <summary>The experience that the rank wins.</summary>
    public ulong x;
    public string? guestPicture;

    /// <summary>Always false, and read by nobody.</summary>
    public bool fakeRank;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{r:N0}: score({s:N0}) coinPrize({p:N0}) xpPrize({x:N0})");
}
