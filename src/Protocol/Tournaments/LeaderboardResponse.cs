using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>Where a player stands after a score post.</summary>
public class LeaderboardResponse
{
    public List<LeaderboardRank>? r;
    public ulong p;
    public ulong c;
    public double e;
    public string? k;
    public ulong w;
}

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
        $"{r:N0}: score({s:N0}) guid({g}) coinPrize({p:N0}) xpPrize({x:N0})");
}

/// <summary>What a range of ranks is paid.</summary>
public class TournamentPayoutLevel
{
    public ulong[]? p;
    public ulong c;
    public ulong x;

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"[{p?[0]}-{p?[1]}] coins({c}) xp({x})");
}
