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

    /// <summary>The ends of the tournaments that the player has scored in and has no result of.</summary>
    private readonly Dictionary<string, DateTime> _keyToEndTime = [];
    private double _nextFinalPostTime;
    private double _nextResultsTime = TOURNAMENT_RESULTS_SCREEN_TIMER;

    /// <summary>Takes the results that came with prize gifts.</summary>
    public void TournamentGiftsReceived(Dictionary<string, TournamentUserScore> results)
    {
        foreach (var (key, result) in results)
            _unclaimedTournamentResults.TryAdd(key, result);
    }

    /// <summary>Opens the results of a tournament that has ended; false when none waits or the edition has no window for them.</summary>
    public bool TryShowTournamentResults()
    {
        foreach (var result in _unclaimedTournamentResults.Values)
            if (result.final)
                return UiManager.instance.ShowTournamentResultsScreen(result);
        return false;
    }

    private void PostFinalScore(string key)
    {
        _nextFinalPostTime = Time.Now + TIME_BETWEEN_CHECK_ENDED_TOURNAMENTS;
        if (_standings.TryGetValue(key, out var standing))
            RemoteSaves.instance?.PostTournamentScoreFinal(GotFinalScore, key, standing.Score, standing.Bet);
    }

    private void GotFinalScore(TournamentUserScore result)
    {
        if (result is not { final: true, key: { } key })
        {
            Logger.Log("FINAL TOURNAMENT RESPONSE RETURNED BUT IS NOT FINAL " + result.key);
            return;
        }
        _keyToEndTime.Remove(key);
        _unclaimedTournamentResults[key] = result;
    }

    private void PostFinalScoresWhenDue()
    {
        if (Time.Now < _nextFinalPostTime)
            return;
        foreach (var (key, end) in _keyToEndTime)
        {
            var minutesOver = (WallClock.Now - end).TotalMinutes;
            if (minutesOver >= MINUTES_TO_WAIT_FOR_A_RESULT)
                _keyToEndTime.Remove(key);
            else if (minutesOver >= 0)
                PostFinalScore(key);
        }
    }

    private void ShowResultsWhenDue()
    {
        var atRest = UiManager.instance is { _parentState: UiState.Lobby }
            || UiManager.instance._state == UiState.SlotMachine && SlotMachine.instance is { IsSpinningOrEndOfSpin: false };
        if (Time.Now < _nextResultsTime || !atRest)
            return;
        _nextResultsTime = Time.Now + TOURNAMENT_RESULTS_SCREEN_TIMER;
        TryShowTournamentResults();
    }
}
