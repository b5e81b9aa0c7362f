namespace Quillmarsh.Game;

/// <summary>When a player who leaves a machine is reminded of the tournament that goes on.</summary>
public static class TournamentIsntOverScreen
{
    /// <summary>The player's present rank would win something.</summary>
    public static bool ShouldShow() => TournamentDataManager.instance is { _currentWinnings: > 0 };
}
