namespace Quillmarsh.Protocol;

/// <summary>Where a player stands after a score post.</summary>
public class LeaderboardResponse
{
    /// <summary>The rows around the player's own.</summary>
    public List<LeaderboardRank>? r;

    /// <summary>The prize pool now.</summary>
    public ulong p;

    /// <summary>How many play.</summary>
    public ulong c;

    /// <summary>Seconds until the tournament ends; -101 refuses a device that is not the player's.</summary>
    public double e;

    /// <summary>The tournament's key.</summary>
    public string? k;

    /// <summary>The coins that the player's rank would win now.</summary>
    public ulong w;
}
