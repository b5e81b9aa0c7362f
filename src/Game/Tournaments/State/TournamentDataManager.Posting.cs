using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const double SECONDS_BETWEEN_LEADERBOARDS = 1.5;

    // What earlier runs could not send, until it is confirmed or its tournament is joined again.
    private readonly Dictionary<string, LeaderboardScore> _unsentBefore = [];

    private double _nextUiTime;

    /// <summary>The last leaderboard of the joined tournament, its ranks counted from 1.</summary>
    public LeaderboardResponse? _response => _joined?.Leaderboard;

    /// <summary>The player's row in the joined tournament's last leaderboard.</summary>
    public LeaderboardRank? _currentPlayerRank => _joined?.Row;

    /// <summary>The coins that the player's present rank would win.</summary>
    public ulong _currentWinnings => _response?.w ?? 0;

    /// <summary>Posts score and bets of the joined tournament; unchanged ones only when forced or final.</summary>
    public void PostTournamentScore(bool postFinalScore, bool forceSendSameScore)
    {
        if (_joined == null)
            Logger.LogError("SendTournamentScore: bad");
        else if (postFinalScore)
        {
            _joined.MarkPosted();
            Logger.Log("POSTING THE FINAL SCORE: " + _joined.Own.score);
            _joined.IsOver = true;
            _ended = _joined;
            _finalUserScore = null;
            _finalScoreTime = Time.Now;
            PostFinalScore(_joined);
        }
        else if (forceSendSameScore || !_joined.IsPosted)
            _joined.Post();
    }

    /// <summary>
    /// For each tournament that the player has scored or bet in,
    /// the newest score that the server has not confirmed, ready to be posted.
    /// </summary>
    public IEnumerable<LeaderboardScore> TakeUnsentScores() =>
        _allJoined.Values.Select(joined => joined.GetUnsent()).OfType<LeaderboardScore>()
            .Concat(_unsentBefore.Values.Select(score => RemoteSaves.NewScore(score.k!, score.s, score.b)));

    /// <summary>Takes in a leaderboard, unless it is another tournament's or older than the last.</summary>
    public void TournamentScoreResponse(LeaderboardResponse response)
    {
        if (_joined is not { } joined || joined.IsOver || joined.Data.IsProgressiveTournament())
            return;
        if (joined.Take(response))
            TournamentGameUiPanel.instance.OrNull()?.UpdateTime(joined.Data.endTime);
        else
            Logger.LogWarning($"TournamentScoreResponse: no new leaderboard of {joined.Key}"
                + $" in the answer for {response.k}");
    }

    private void PostAgain(LeaderboardScore score)
    {
        _unsentBefore[score.k!] = score;
        void Confirm() => _unsentBefore.Remove(score.k!);
        var isJackpot = GetTournamentTypeForKey(score.k) == "progressive";
        RemoteSaves.instance?.PostTournamentScore(_ => Confirm(), score.k!, score.s, score.b,
            progressiveCb: isJackpot ? _ => Confirm() : null);
    }

    private void ShowResponseWhenDue(JoinedTournament joined)
    {
        if (!joined.IsLeaderboardNew || Time.Now < _nextUiTime
            || SpewManager.instance?.TournamentPointsFlying() == true)
            return;
        // With nothing on its way, what is shown catches up with what promotions have added.
        var hasCaughtUp = IsMachineAtRest && !SlotMachine.IsCountingUp();
        if (hasCaughtUp)
            _displayedPoints = joined.Own.score;
        // A leaderboard with more points than have landed would give away a win.
        var panel = TournamentGameUiPanel.instance.OrNull();
        if (panel?.HasLeaderboard == true && joined.Row?.s >= _displayedPoints + 1)
            return;
        panel?.UpdateUi(joined.Leaderboard);
        joined.IsLeaderboardNew = false;
        _nextUiTime = Time.Now + SECONDS_BETWEEN_LEADERBOARDS;
    }
}
