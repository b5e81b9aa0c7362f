using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class TournamentDataManager
{
    private const double TIME_BETWEEN_CHECK_ENDED_TOURNAMENTS = 10;
    private const double TOURNAMENT_RESULTS_SCREEN_TIMER = 5;
    private const double MINUTES_TO_WAIT_FOR_A_RESULT = 4;

    /// <summary>The results window is up, or on its way.</summary>
    public static bool _showingResults;

    /// <summary>Final results that wait to be shown and paid, by their tournament's key.</summary>
    public readonly Dictionary<string, TournamentUserScore> _unclaimedTournamentResults = [];

    private double _checkTournamentEndForGiftsTime;
    private double _tryShowTournamentResultsScreenTime = TOURNAMENT_RESULTS_SCREEN_TIMER;

    /// <summary>When the last score went out; the wait for its result is reported.</summary>
    private double _finalScoreTime;
    private JoinedTournament? _ended;

    /// <summary>The last score of the tournament that has just ended is on its way.</summary>
    public bool _awaitingFinalResponse => _ended != null;

    /// <summary>The newest final result that has not been shown.</summary>
    public TournamentUserScore? _finalUserScore { get; private set; }

    /// <summary>Past results, the newest first; null until somebody has handed them over.</summary>
    public TournamentUserScore[]? _tournamentHistory { get; private set; }

    private static bool IsMachineAtRest => SlotMachine.instance?.IsAtRest == true;

    /// <summary>Takes the results that came with prize gifts, each in place of one that waits for its round.</summary>
    public void TournamentGiftsReceived(Dictionary<string, TournamentUserScore> results)
    {
        foreach (var (key, result) in results)
            _unclaimedTournamentResults[key] = result;
    }

    /// <summary>Takes past results for the history.</summary>
    public void TournamentScoresReturned(TournamentUserScore[] scores)
    {
        if (scores.Length == 0)
            Logger.LogWarning("No tournament scores returned!");
        _tournamentHistory = scores;
    }

    /// <summary>Opens the results of a tournament that has ended; false when none waits or can be shown now.</summary>
    public bool TryShowTournamentResults()
    {
        if (_showingResults)
            return false;
        foreach (var (key, result) in _unclaimedTournamentResults.ToArray())
        {
            if (!result.final)
                Logger.LogError("Server sent back a tournament gift that isn't final! : " + result);
            else if (result.coinPrize + result.xpPrize == 0 || result.ClaimableGifts().Count > 0)
                return UiManager.instance.ShowTournamentResultsScreen(result);
            else
            {
                // Paid already, or its gifts are missing; in that case the server sends it again with them.
                Logger.Log("no claimable gifts! " + key);
                _unclaimedTournamentResults.Remove(key);
            }
        }
        return false;
    }

    /// <summary>A result has been shown; when the flag says that it was final, it is not asked for again.</summary>
    public void RemoveTournamentFromCheckingList(string? key, bool removeKeyToEndDate)
    {
        if (key == null)
            return;
        if (removeKeyToEndDate)
            _allJoined.GetValueOrDefault(key)?.HasResult = true;
        _unclaimedTournamentResults.Remove(key);
        if (_finalUserScore?.key == key)
            _finalUserScore = null;
    }

    /// <summary>Whole seconds until the first tournament ends that the player has scored in; -1 without one.</summary>
    public int SecondsUntilNotif()
    {
        var next = _allJoined.Values.Where(joined => joined.AwaitsResult).MinBy(joined => joined.Data.endTime);
        return next != null ? (int)(next.Data.endTime - WallClock.UtcNow).TotalSeconds : -1;
    }

    private void PostFinalScore(JoinedTournament ended)
    {
        _checkTournamentEndForGiftsTime = Time.Now + TIME_BETWEEN_CHECK_ENDED_TOURNAMENTS;
        RemoteSaves.instance?.PostTournamentScoreFinal(FinalTournamentScoreResponse, ended.Key,
            Math.Round(ended.Own.score), ended.Own.totalBet);
    }

    private void FinalTournamentScoreResponse(TournamentUserScore result)
    {
        var key = result.key;
        if (!result.final || key == null)
        {
            Logger.Log("FINAL TOURNAMENT RESPONSE RETURNED BUT IS NOT FINAL " + key);
            // The computer's clock was set forward, and the round goes on.
            // One that is still joined waits for its last spin to end, and is asked about again after that.
            if (_ended != null && _ended.Key == key && _ended != _joined)
            {
                _ended.IsOver = false;
                _ended = null;
            }
            return;
        }
        ReportLoadTime(TrackingEventSub2.result, ref _finalScoreTime);
        if (_allJoined.TryGetValue(key, out var ended))
            StopWaitingFor(ended);
        _unclaimedTournamentResults[key] = result;
        _finalUserScore = result;
    }

    private void StopWaitingFor(JoinedTournament ended)
    {
        ended.HasResult = true;
        if (_ended == ended)
            _ended = null;
    }

    // The joined tournament sends its own last score, with the points that still wait.
    private void PostFinalScoresWhenDue()
    {
        if (Time.Now < _checkTournamentEndForGiftsTime)
            return;
        foreach (var joined in _allJoined.Values)
        {
            var minutesOver = (WallClock.UtcNow - joined.Data.endTime).TotalMinutes;
            if (!joined.AwaitsResult || minutesOver < 0 || joined == _joined)
                continue;
            // Once even if the computer has slept longer than we wait for a result: its last points may not be out.
            PostFinalScore(joined);
            if (minutesOver >= MINUTES_TO_WAIT_FOR_A_RESULT)
                StopWaitingFor(joined);
        }
    }

    private void ShowResultsWhenDue()
    {
        if (Time.Now < _tryShowTournamentResultsScreenTime || UiManager.instance._inStateTransition)
            return;
        var state = UiManager.instance._state;
        var isFree = state == UiState.Lobby || state == UiState.SlotMachine && IsMachineAtRest;
        if (!isFree)
            return;
        _tryShowTournamentResultsScreenTime = Time.Now + TOURNAMENT_RESULTS_SCREEN_TIMER;
        TryShowTournamentResults();
    }
}
