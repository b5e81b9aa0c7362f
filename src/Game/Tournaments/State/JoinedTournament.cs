using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>A tournament that the player has joined, now or before, and how he stands in it.</summary>
public sealed partial class JoinedTournament
{
    /// <summary>Longer than the time between two posts, so that a leaderboard always comes within it.</summary>
    private const double ENDING_SECONDS = 60;

    private const double SECONDS_OF_DOUBT = 10;

    /// <summary>His score and bets, whether the server knows them yet or not, and what else he has done.</summary>
    public readonly TournamentStatistic Own = new();

    public JoinedTournament(Tournament tournament, LeaderboardScore? unsent)
    {
        Data = tournament;
        Own.score = unsent?.s ?? 0;
        Own.totalBet = unsent?.b ?? 0;
        CatchUp(tournament);
    }

    /// <summary>The tournament as it was listed when he joined it; each leaderboard renews its numbers.</summary>
    public Tournament Data { get; set; }

    public string Key => Data.key!;

    /// <summary>The last leaderboard, its ranks counted from 1.</summary>
    public LeaderboardResponse? Leaderboard { get; private set; }

    /// <summary>The player's row in the last leaderboard.</summary>
    public LeaderboardRank? Row => Leaderboard?.r!.Find(row => row.IsCurrentPlayer());

    /// <summary>The last leaderboard has not been shown.</summary>
    public bool IsLeaderboardNew { get; set; }

    /// <summary>What the ranks are paid, once somebody has asked.</summary>
    public TournamentPayoutLevel[]? Payouts { get; set; }

    public double NextPayoutRequest { get; set; }

    /// <summary>The server has named him the winner of this jackpot.</summary>
    public ProgressiveTournamentResponse? JackpotWin { get; set; }

    // A player among the leaders sees more often who is about to overtake him.
    private bool IsLeaderNearTheEnd
    {
        get
        {
            var secondsLeft = Leaderboard?.e ?? 0;
            if (secondsLeft <= 0 || secondsLeft > ENDING_SECONDS)
                return false;
            var players = Leaderboard!.c;
            var leaders = players switch { <= 20 => 0.25, <= 50 => 0.2, <= 100 => 0.15, _ => 0.1 };
            return players == 0 || (double?)Row?.r / players < leaders;
        }
    }

    /// <summary>Hears what the server has. Where that is more, it was won on another device.</summary>
    public void CatchUp(Tournament listed)
    {
        _confirmed = (listed.yourScore, listed.yourBet);
        Own.score = Math.Max(Own.score, listed.yourScore);
        Own.totalBet = Math.Max(Own.totalBet, listed.yourBet);
    }

    /// <summary>Takes in a leaderboard; false when it is none, or older than the last.</summary>
    public bool Take(LeaderboardResponse response)
    {
        var rows = response.r;
        if (response.k != Key || rows == null || rows.Count == 0 || rows.Contains(null!))
            return false;
        var own = rows.Find(row => row.IsCurrentPlayer());
        if (own?.s < Row?.s)
            return false;
        Data.numPlayers = response.c;
        Data.prizePool = response.p;
        if (own != null && DataPersister.instance._data!.fbUserId.IsNotEmpty())
            own.f = DataPersister.instance._data.fbUserId;
        foreach (var row in rows)
        {
            row.r++;
            row.NameGuest();
        }
        Leaderboard = response;
        IsLeaderboardNew = true;

        // The server can only bring an end forward, and clocks differ a little.
        var end = WallClock.UtcNow.AddSeconds(response.e);
        if (response.e > 0 && end.AddSeconds(SECONDS_OF_DOUBT) < Data.endTime)
            Data.endTime = end;
        return true;
    }
}
