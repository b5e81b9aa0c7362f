using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Lets all counters of a jackpot count together.</summary>
public class JackpotCounterManager : Component
{
    public static JackpotCounterManager? instance;

    /// <summary>Where a cabinet shows what it takes to win.</summary>
    public static TextBoxProxy? _cabinetDescription;

    /// <summary>
    /// What counters show in the place of the server's pool,
    /// from the news that the player has won it until he sees it.
    /// </summary>
    public readonly Dictionary<string, double> _blockUpdateKeys = [];

    private readonly Dictionary<string, CounterContainer> _counterList = [];
    private bool _showingWin;
    private double _lastSync;

    /// <summary>Raised when a view has been attached.</summary>
    public event Action<JackpotCounter>? OnSet;

    /// <summary>
    /// Attaches a view to a jackpot.
    /// One that does not count yet begins at the given pool, or at the listed one when that is below 0.
    /// </summary>
    public void SetCounter(string key, JackpotCounter counter, double customPrizePool)
    {
        if (key.IsEmpty())
        {
            Logger.Log("JackpotCounterManager.SetCounter Error: null tourney!!");
            return;
        }
        var tournaments = TournamentDataManager.instance!;
        var jackpot = Container(key);
        if (jackpot._animCor == null)
        {
            var pool = customPrizePool >= 0 ? customPrizePool : tournaments.GetPrizePool(key);
            StartCounting(jackpot, Math.Max(0, pool));
        }
        jackpot._counters.RemoveAll(attached => !attached.Exists());
        if (!jackpot._counters.Contains(counter))
            jackpot._counters.Add(counter);
        counter.SetAmount(jackpot._currentAmount, animTime: 0);
        if (tournaments.ProgressiveTournamentActive())
        {
            if (GameSettings.instance._isBrisbow && _cabinetDescription.Exists())
                counter._description = _cabinetDescription;
            counter.SetText(tournaments.GetProggressiveDescription());
        }
        OnSet.Raise(counter);
    }

    /// <summary>Holds a jackpot at the amount that was won; 0 lets a new list start it again.</summary>
    public void SetWin(string? key, double win)
    {
        _showingWin = win != 0;
        _blockUpdateKeys.Remove(key ?? "");
        if (!_counterList.TryGetValue(key ?? "", out var jackpot))
            return;
        jackpot.Reset(win);
        jackpot._animCor?.Stop();
        jackpot._animCor = null;
        if (!_showingWin)
            TournamentDataManager.instance!.LoadTournaments(resetFirstLoad: false);
    }

    /// <summary>What the counters of a jackpot show; 0 for an unknown one.</summary>
    public double GetCounterShowAmount(string key) => _counterList.GetValueOrDefault(key)?._currentAmount ?? 0;

    protected override void OnCreated()
    {
        instance = this;
        TournamentDataManager.TournamentsUpdated += TournamentsUpdated;
    }

    protected override void OnDestroyed() => TournamentDataManager.TournamentsUpdated -= TournamentsUpdated;

    private static IEnumerator Count(CounterContainer jackpot)
    {
        while (true)
        {
            jackpot.Step();
            // Frame by frame, since every wait would be garbage and this goes on for the whole run.
            var next = Time.Now + CounterContainer.INTERVAL;
            while (Time.Now < next)
                yield return null;
        }
    }

    private void TournamentsUpdated(Tournament[] tournaments)
    {
        foreach (var tournament in tournaments)
            if (tournament.IsProgressiveTournament() && !_showingWin)
                UpdatePrizePool(tournament);
        foreach (var (key, jackpot) in _counterList.ToArray())
        {
            if (Array.Exists(tournaments, tournament => tournament.key == key))
                continue;
            _counterList.Remove(key);
            jackpot._animCor?.Stop();
            jackpot._counters.ForEach(counter => counter.OrNull()?.Node.DestroyNow());
        }
        _lastSync = Time.Real;
        SaveData();
    }

    private void UpdatePrizePool(Tournament tournament)
    {
        var jackpot = Container(tournament.key!);
        var pool = _blockUpdateKeys.GetValueOrDefault(tournament.key!, tournament.prizePool);
        jackpot._themeId = tournament.supportedThemes;
        // Somebody has won it, and the next answer may say that it was the player.
        if (jackpot.FallsTo(pool) && TournamentDataManager.instance!.AwaitsAnswerOf(tournament.key!))
            return;
        if (jackpot._animCor != null)
            jackpot.SetPrizePool(pool, (int)(Time.Real - _lastSync));
        else
            StartCounting(jackpot, pool);
    }

    private CounterContainer Container(string key)
    {
        if (_counterList.TryGetValue(key, out var known))
            return known;
        var jackpot = new CounterContainer();
        _counterList[key] = jackpot;
        return jackpot;
    }

    private void StartCounting(CounterContainer jackpot, double pool)
    {
        jackpot.Reset(pool);
        jackpot._animCor = StartRoutine(Count(jackpot));
    }

    // The lobby shows these until the next run's first list is in.
    private void SaveData()
    {
        if (PersistedDataLog.GetLog() is not { } log)
            return;
        log.jackpotAmounts = [];
        log.jackpotThemeToKey = [];
        foreach (var (key, jackpot) in _counterList)
            if (jackpot._themeId.IsNotEmpty() && log.jackpotThemeToKey.TryAdd(jackpot._themeId, key))
                log.jackpotAmounts[jackpot._themeId] = jackpot._currentAmount;
    }
}
