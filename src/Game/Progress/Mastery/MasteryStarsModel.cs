using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The stars that a player earns on each machine with the best win there.</summary>
public static class MasteryStarsModel
{
    private static List<(double Win, double Coins)>? _goals;

    /// <summary>Raised when the goals or the stars on some machine have changed.</summary>
    public static event Action? _onChanged;

    /// <summary>For each star the win that earns it and the coins that come with it.</summary>
    public static IReadOnlyList<(double Win, double Coins)> Goals
    {
        get
        {
            if (_goals == null)
            {
                _goals = [];
                ProgressTuning.Follow(GotTuningData);
                DataPersister.instance.AddOnDataLoadedCallback(_ => _onChanged.Raise());
            }
            return _goals;
        }
    }

    private static PersistedData? Record => DataPersister.Existing?._data;

    /// <summary>The player's best win on a machine.</summary>
    public static double GetHighestWin(string themeId) =>
        Record?.highestWinForTheme.GetValueOrDefault(themeId.ToLowerInvariant()) ?? 0;

    /// <summary>How many stars the player's best win on a machine has earned.</summary>
    public static int GetStars(string themeId)
    {
        var best = GetHighestWin(themeId);
        return Goals.Count(goal => goal.Win <= best);
    }

    /// <summary>
    /// Counts a win and pays for the stars that it earns;
    /// true when the stars will slide in to show it.
    /// </summary>
    public static bool CheckForMasteryStars(double totalWin, string themeId)
    {
        if (!GameSettings.instance._useMasteryStars || Record is not { } record || totalWin <= GetHighestWin(themeId))
            return false;
        var before = GetStars(themeId);
        record.highestWinForTheme[themeId.ToLowerInvariant()] = totalWin;
        var after = GetStars(themeId);
        var coins = Goals.Take(before..after).Sum(goal => goal.Coins);
        if (coins <= 0)
            return false;
        var slides = MasteryStarsView.instance.OrNull()?.PrepareSlider(coins) == true;
        var prize = TreasurePrizeDefinitions.Of(TreasurePrizeType.CoinVariableAmount);
        prize?.Book(coins, TrackingEventSub2.wins);
        if (!slides)
            prize?.Show(coins);
        Brain.instance.SaveSoon();
        TrackingEngine.UploadEvent(new(TrackingEventCategory.collect, TrackingEventType.mastery_stars)
        {
            val = after,
            coin_source = (ulong)coins,
        }, sendToOurTrackingSystem: true);
        _onChanged.Raise();
        return slides;
    }

    private static void GotTuningData(TuningData tuning)
    {
        var goals = ProgressTuning.Pairs(tuning._masteryStarsData);
        if (goals.Count > 0)
            _goals = goals;
        _onChanged.Raise();
    }
}
