using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class JoinedTournament
{
    private const double TOURNAMENT_POST_SCORE_UPDATE_TIME = 2.5;
    private const double SEND_SCORE_TIME = 37;
    private const double END_OF_TOURNAMENT_UPDATE_TIME = 5;

    private (double Score, double Bet) _confirmed;
    private double _postTime;
    private double? _waitingTime;

    /// <summary>Score and bets as they were last posted.</summary>
    public (double Score, double Bet) Posted { get; private set; }

    /// <summary>Nothing has been won or bet since the last post.</summary>
    public bool IsPosted => Posted == (Own.score, Own.totalBet);

    /// <summary>The server has not yet answered the last post.</summary>
    public bool AwaitsAnswer => _confirmed != Posted;

    /// <summary>The last score has gone out, though spins that began in it may still be played.</summary>
    public bool IsOver { get; set; }

    /// <summary>The final result is known, or no longer expected.</summary>
    public bool HasResult { get; set; }

    /// <summary>The server will tell how it ended for the player.</summary>
    public bool AwaitsResult => !HasResult && (IsOver || Own.score > 0);

    /// <summary>
    /// Posts what is new some seconds after it began to gather;
    /// only a post brings a leaderboard, so an unchanged score goes out now and then too.
    /// </summary>
    public void PostWhenDue()
    {
        if (IsPosted)
        {
            var pause = IsLeaderNearTheEnd ? END_OF_TOURNAMENT_UPDATE_TIME : SEND_SCORE_TIME;
            if (Time.Now > _postTime + pause)
                Post();
            return;
        }
        _waitingTime ??= Time.Now + TOURNAMENT_POST_SCORE_UPDATE_TIME;
        if (Time.Now > _waitingTime)
            Post();
    }

    /// <summary>
    /// Posts score and bets. The first post to a jackpot, which has no leaderboard,
    /// only tells that the player has come, unless there are bets to count.
    /// </summary>
    public void Post(bool isFirst = false)
    {
        MarkPosted();
        var posted = Posted;
        void HearScore(LeaderboardResponse response)
        {
            _confirmed = posted;
            TournamentDataManager.instance!.TournamentScoreResponse(response);
        }
        void HearJackpot(ProgressiveTournamentResponse response)
        {
            _confirmed = posted;
            TakeJackpot(response);
        }
        var onlyTellsOfPlayer = isFirst && _confirmed == posted;
        var asksForJackpot = Data.IsProgressiveTournament() && !onlyTellsOfPlayer;
        RemoteSaves.instance?.PostTournamentScore(HearScore, Key, posted.Score, posted.Bet,
            asksForJackpot ? HearJackpot : null);
    }

    /// <summary>The newest score, ready to be posted, unless the server has confirmed it or told the result.</summary>
    public LeaderboardScore? GetUnsent() =>
        HasResult || _confirmed == (Own.score, Own.totalBet)
            ? null
            : RemoteSaves.NewScore(Key, Math.Round(Own.score), Own.totalBet);

    /// <summary>Notes that score and bets go out as they are now, the score as a whole number.</summary>
    public void MarkPosted()
    {
        Own.score = Math.Round(Own.score);
        Posted = (Own.score, Own.totalBet);
        _postTime = Time.Now;
        _waitingTime = null;
        if (Own.score > 0)
            PersistedDataLog.GetLog()?.playedTournament = true;
    }

    // The first announcement of a win is kept: a later one would not know that the gift has been taken.
    private void TakeJackpot(ProgressiveTournamentResponse response)
    {
        if (response.g is not { } gift)
            JackpotWin = null;
        else if (JackpotWin?.g!.giftGuid != gift.giftGuid && !TournamentDataManager.IsTaken(gift))
        {
            JackpotWin = response;
            JackpotCounterManager.instance!._blockUpdateKeys[Key] = gift.quantity;
        }
    }
}
