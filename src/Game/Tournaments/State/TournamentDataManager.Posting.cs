using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const double TOURNAMENT_POST_SCORE_UPDATE_TIME = 2.5;
    private const double SEND_SCORE_TIME = 37;
    private const double END_OF_TOURNAMENT_UPDATE_TIME = 5;
    private const double SECONDS_OF_DOUBT = 10;
    private const double SECONDS_BETWEEN_LEADERBOARDS = 1.5;

    /// <summary>The last leaderboard of the joined tournament, its ranks counted from 1.</summary>
    public LeaderboardResponse? _response;

    /// <summary>The player's row in it.</summary>
    public LeaderboardRank? _currentPlayerRank;

    /// <summary>The coins that the player's present rank would win.</summary>
    public ulong _currentWinnings;

    private (double Score, double Bet)? _lastSent;
    private double _lastSentScoreTime;
    private double? _waitingTime;
    private double _lastUpdateScore;
    private bool _newResponse;
    private bool _updateLeaderboard;
    private double _nextUiTime;

    // Only a post brings a leaderboard, so an unchanged score is posted again after these seconds.
    private double _forceUpdateTime => _tournamentEndingMode ? END_OF_TOURNAMENT_UPDATE_TIME : SEND_SCORE_TIME;

    /// <summary>Posts score and bets of the joined tournament; unchanged ones only when forced or final.</summary>
    public void PostTournamentScore(bool postFinalScore, bool forceSendSameScore)
    {
        if (_data is not { key: { } key } tournament)
        {
            Logger.LogError("SendTournamentScore: bad");
            return;
        }
        var standing = StandingIn(tournament);
        standing.Score = Math.Round(standing.Score + _pendingPoints);
        standing.Bet += _pendingBet;
        _pendingPoints = _pendingBet = 0;
        if (standing.Score > 0)
        {
            PersistedDataLog.GetLog()?.playedTournament = true;
            _keyToEndTime.TryAdd(key, tournament.endTime);
        }
        if (_lastSent == (standing.Score, standing.Bet) && !postFinalScore && !forceSendSameScore)
            return;
        (_lastSent, _lastSentScoreTime) = ((standing.Score, standing.Bet), Time.Now);
        if (postFinalScore)
        {
            Logger.Log("POSTING THE FINAL SCORE: " + standing.Score);
            (_awaitedKey, _finalUserScore, _finalScoreTime) = (key, null, Time.Now);
            _keyToEndTime.TryAdd(key, tournament.endTime);
            PostFinalScore(key);
        }
        else
            RemoteSaves.instance?.PostTournamentScore(TournamentScoreResponse, key, standing.Score, standing.Bet,
                tournament.IsProgressiveTournament() ? response => ProgressiveTournamentResponseReturned(key, response) : null);
    }

    /// <summary>Takes in a leaderboard, unless it is another tournament's or older than the last.</summary>
    public void TournamentScoreResponse(LeaderboardResponse response)
    {
        if (_awaitingFinalResponse || ProgressiveTournamentActive())
            return;
        if (_data is not { key: { } key } tournament || response.k != key || response.r is not { Count: > 0 } rows || rows.Contains(null!))
        {
            Logger.LogWarning($"TournamentScoreResponse: no leaderboard of {_data?.key} in the answer for {response.k}");
            return;
        }
        var own = rows.Find(row => row.IsCurrentPlayer());
        if (own?.s < _lastUpdateScore)
        {
            Logger.Log("Old update came before the latest update! Throwing it away");
            return;
        }
        (tournament.numPlayers, tournament.prizePool) = (response.c, response.p);
        if (own != null)
        {
            _updateLeaderboard |= _currentPlayerRank != null && _lastUpdateScore >= own.s;
            (_currentPlayerRank, _lastUpdateScore) = (own, own.s);
            own.s = GetTournamentPointsModel();
            if (DataPersister.instance._data!.fbUserId is { Length: > 0 } socialId)
                own.f = socialId;
        }
        foreach (var row in rows)
        {
            row.r++;
            NameGuest(row);
        }
        (_response, _newResponse, _currentWinnings) = (response, true, response.w);
        SetTournamentEndingMode(response);

        // The server can only bring an end forward, and clocks differ a little.
        var end = WallClock.UtcNow.AddSeconds(response.e);
        if (response.e <= 0 || end.AddSeconds(SECONDS_OF_DOUBT) >= tournament.endTime)
            return;
        tournament.endTime = end;
        if (_keyToEndTime.ContainsKey(key))
            _keyToEndTime[key] = end;
        TournamentGameUiPanel.instance.OrNull()?.UpdateTime(end);
    }

    private static void NameGuest(LeaderboardRank row)
    {
        if (row.guestPicture.IsEmpty())
            row.guestPicture = TournamentDataManagerModel.GetGuestPictureName(row.g);
        row.n = AccountRules.Shown(row.n);
        if (row.n.IsEmpty())
            row.n = TournamentDataManagerModel.GetGuestName(row.g);
    }

    // Goes to the plain address for a jackpot too, since it is the leaderboard that is wanted.
    private void PostFirstScore()
    {
        var standing = StandingIn(_data!);
        (_lastSent, _lastSentScoreTime) = ((standing.Score, standing.Bet), Time.Now);
        RemoteSaves.instance?.PostTournamentScore(TournamentScoreResponse, _data!.key!, standing.Score, standing.Bet, null);
    }

    private void PostWhenDue()
    {
        if (_pendingPoints == 0 && _pendingBet == 0)
        {
            if (Time.Now > _lastSentScoreTime + _forceUpdateTime)
                PostTournamentScore(false, true);
        }
        else if (Time.Now > (_waitingTime ??= Time.Now + TOURNAMENT_POST_SCORE_UPDATE_TIME))
        {
            _waitingTime = null;
            PostTournamentScore(false, false);
        }
    }

    private void ShowResponseWhenDue()
    {
        if (!_newResponse || Time.Now < _nextUiTime || SpewManager.instance?.TournamentPointsFlying() == true)
            return;
        // With nothing on its way, what is shown catches up with what promotions have added.
        var hasCaughtUp = IsMachineAtRest && !SlotMachine.IsCountingUp();
        if (hasCaughtUp)
            _displayedPoints = GetTournamentPointsModel();
        TournamentGameUiPanel.instance.OrNull()?.CacheResponse(_response!, _updateLeaderboard || hasCaughtUp);
        (_newResponse, _updateLeaderboard, _nextUiTime) = (false, false, Time.Now + SECONDS_BETWEEN_LEADERBOARDS);
    }
}
