using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private readonly Dictionary<string, TournamentStatistic> _keyToTournamentStatistic = [];

    /// <summary>What the player has done in a tournament in this run; null when he has not joined it.</summary>
    public TournamentStatistic? GetTournamentStatistic(string key)
    {
        if (!_keyToTournamentStatistic.TryGetValue(key, out var statistic))
            return null;
        var standing = _standings.GetValueOrDefault(key) ?? new();
        (statistic.score, statistic.totalBet) = (standing.Score + (key == _data?.key ? _pendingPoints : 0), standing.Bet);
        return statistic;
    }

    /// <summary>Counts a spin in the joined tournament.</summary>
    public void AddSpin() => CreateTournamentStatistic()?.numSpins += 1;

    /// <summary>Counts a big win in it.</summary>
    public void AddBigWin() => CreateTournamentStatistic()?.numBigWins += 1;

    /// <summary>Counts what a bonus game brought in it.</summary>
    public void AddBonusGameDiamonds(double diamonds) => CreateTournamentStatistic()?.bonusGameDiamonds += diamonds;

    /// <summary>The player's rank in the joined tournament, from 1; 0 before the first leaderboard.</summary>
    public long GetCurrentPlayerRank() => _currentPlayerRank?.r ?? 0;

    /// <summary>That rank as a share of the other players; -1 when either is unknown.</summary>
    public float YourRankPercent() => _currentPlayerRank != null && NumPlayersInTournament() > 1 ? _currentPlayerRank.r / (NumPlayersInTournament() - 1f) : -1;

    /// <summary>How many play in the joined tournament.</summary>
    public int NumPlayersInTournament() => (int)(_data?.numPlayers ?? 0);

    /// <summary>A bet has been posted to the joined tournament.</summary>
    public bool HasBetInTournament() => _data != null && StandingIn(_data).Bet > 0;

    private TournamentStatistic? CreateTournamentStatistic()
    {
        if (_data?.key is { } key)
            return _keyToTournamentStatistic.GetValueOrDefault(key) ?? (_keyToTournamentStatistic[key] = new());
        Logger.Log("No data when trying to add a tournament statistic!");
        return null;
    }

    // Each wait is reported once.
    private static void ReportLoadTime(TrackingEventSub2 screen, ref double since)
    {
        if (since > 0)
            TrackingEngine.UploadEvent(new TrackingEvent(TrackingEventCategory.tournament)
            {
                sub1 = TrackingEventSub1.dialog,
                sub2 = screen,
                sub5 = "tournament_load_time",
                cnt = 1,
                val = Time.Now - since,
            }, true);
        since = 0;
    }
}
