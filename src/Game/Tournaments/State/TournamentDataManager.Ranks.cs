using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

// What the ranks are paid, and who stands where.
public partial class TournamentDataManager
{
    private const double PAYOUT_REQUEST_SECONDS = 15;
    private const double RANK_REQUEST_SECONDS = 60;
    private const int NEIGHBOURS = 3, FIRST_RANKS = 10, LONG_RANKING = 250;

    /// <summary>The rows of the ranking window, their ranks counted from 0; null while they are on their way.</summary>
    public LeaderboardRank[]? _leaderboardRanks;

    private double _firstPayoutTime;
    private string _tournamentRankKey = "";
    private double _nextRankRequestTime;

    /// <summary>Raised when the joined tournament's prizes have come.</summary>
    public event Action<TournamentPayoutLevel[]>? OnPayoutsUpdated;

    /// <summary>
    /// The pool of the tournament whose ranking is shown, as the sum of its prizes; null while they are on their way.
    /// </summary>
    public double? RankingPrizePool { get; private set; }

    /// <summary>The joined tournament's prizes, once they have been asked for.</summary>
    public TournamentPayoutLevel[]? GetPayouts() => _joined?.Payouts;

    /// <summary>The prize that the player's rank falls under.</summary>
    public TournamentPayoutLevel? GetCurrentPayoutLevel()
    {
        var rank = GetCurrentPlayerRank();
        return rank > 0 ? Array.Find(GetPayouts() ?? [], level => level.Includes((ulong)rank)) : null;
    }

    /// <summary>Asks for the joined tournament's prizes, unless that has just been done.</summary>
    public void GetPayoutForTournament()
    {
        if (_joined is not { } joined)
        {
            Logger.Log("No data object in GetPayoutForTournament!");
            return;
        }
        if (Time.Real < joined.NextPayoutRequest)
            return;
        if (_firstPayoutTime == 0)
            _firstPayoutTime = Time.Now;
        joined.NextPayoutRequest = Time.Real + PAYOUT_REQUEST_SECONDS;
        RemoteSaves.instance?.GetPayoutWithKeyForTournament(payouts => PayoutsReturned(joined, payouts), joined.Key);
    }

    /// <summary>
    /// Opens a tournament's ranking around the player, who stands at a rank; an empty key means the joined tournament,
    /// and -1 his rank in it.
    /// <paramref name="avoidCache"/> opens it without waiting for a free screen.
    /// </summary>
    public void ShowRankingScreen(string? key, bool avoidCache, long playerRank)
    {
        var wanted = key.IsEmpty() ? _data?.key : key;
        if (wanted == null || Time.Real < _nextRankRequestTime)
            return;
        Logger.Log("SHOWING THE TOURNAMENT RANKING SCREEN");
        if (playerRank == -1)
            playerRank = _currentPlayerRank?.r ?? _data?.yourRank ?? 0;
        _tournamentRankKey = wanted;
        RankingPrizePool = null;
        RemoteSaves.instance?.GetPayoutWithKeyForTournament(levels =>
        {
            if (wanted == _tournamentRankKey)
                RankingPrizePool = levels.Sum(level => level.NumRanks() * level.c);
        }, wanted);
        UiManager.instance.ShowTournamentRankingScreen(avoidCache);
        // Some callers count ranks from 0 and others from 1: a row too many does no harm.
        if (playerRank >= NEIGHBOURS)
            LoadRanks(above: NEIGHBOURS, below: NEIGHBOURS);
        else
            LoadRanks(above: (int)playerRank, below: FIRST_RANKS - 1 - (int)playerRank);
    }

    /// <summary>Asks for hundreds of ranks of the ranking that is shown.</summary>
    public void LoadLongRanking() => LoadRanks(LONG_RANKING, LONG_RANKING);

    private void LoadRanks(int above, int below)
    {
        var key = _tournamentRankKey;
        _leaderboardRanks = null;
        _nextRankRequestTime = Time.Real + RANK_REQUEST_SECONDS;
        RemoteSaves.instance?.GetResultsForTournament(rows =>
        {
            if (key != _tournamentRankKey)
                return;
            Logger.Log("TOURNAMENT RANKS RECEIVED");
            Array.ForEach(rows, row => row.NameGuest());
            _leaderboardRanks = rows;
            _nextRankRequestTime = 0;
        }, key, above, below);
    }

    private void PayoutsReturned(JoinedTournament joined, TournamentPayoutLevel[] payouts)
    {
        ReportLoadTime(TrackingEventSub2.top_bar, ref _firstPayoutTime);
        joined.Payouts = payouts;
        if (joined == _joined)
            OnPayoutsUpdated.Raise(payouts);
        else
            Logger.Log("Payouts returned but not updating");
    }
}
