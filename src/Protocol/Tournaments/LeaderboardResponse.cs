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
