using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The server's table of levels. The round is looked at whenever table or record
// arrives, since a reward may have been due at the end of the last run.
public static partial class WinnerBonusModel
{
    private static (string? Text, WinnerBonusData[] Levels) _table = (null, []);

    private static event Action? OnWinnerBonusDataLoaded;

    /// <summary>Coins to win, coins paid for that, and the paid spins of a round at this level.</summary>
    private readonly record struct WinnerBonusData(double goal, double reward, int spins);

    /// <summary>There are a record and a table with a level in it.</summary>
    public static bool Ready => DataPersister.Existing?._data != null && _allLevelsData.Length > 0;

    private static WinnerBonusData[] _allLevelsData
    {
        get
        {
            var text = TuningDataManager._data?._winnerBonusData;
            if (text != _table.Text)
                _table = (text, [.. Read(text ?? "")]);
            return _table.Levels;
        }
    }

    /// <summary>Begins to follow record and table.</summary>
    public static void Init()
    {
        DataPersister.instance.AddOnDataLoadedCallback(_ =>
        {
            // A reward that waits to be shown belongs to the record before this one.
            WinnerBonusView._gotReward = false;
            OnDataArrived();
        });
        TuningDataManager.instance?.AddOnGotTuningDataCallback(_ => OnDataArrived());
    }

    /// <summary>Calls whenever record or table have arrived between spins, and at once when both are there.</summary>
    public static void AddOnWinnerBonusDataLoadedCallback(Action callback)
    {
        OnWinnerBonusDataLoaded += callback;
        if (Ready)
            callback();
    }

    /// <summary>Calls no longer when record or table arrive.</summary>
    public static void RemoveOnWinnerBonusDataLoadedCallback(Action callback) => OnWinnerBonusDataLoaded -= callback;

    private static void OnDataArrived()
    {
        // A spin under way is counted already, and has still to show what it has won.
        if (SlotMachine.instance.OrNull()?.IsSpinningOrEndOfSpin == true)
            return;
        UpdateWinnerBonus(coinAmount: 0);
        OnWinnerBonusDataLoaded.Raise();
    }

    private static IEnumerable<WinnerBonusData> Read(string text)
    {
        foreach (Match line in Line().Matches(text))
        {
            if (!long.TryParse(line.Groups[1].Value, out var goal)
                || !long.TryParse(line.Groups[2].Value, out var reward)
                || !int.TryParse(line.Groups[3].Value, out var spins))
                continue;
            if (goal > 0 && spins > 0)
                yield return new(goal, reward, spins);
        }
    }

    [GeneratedRegex("([0-9]+),([0-9]+),([0-9]+)")]
    private static partial Regex Line();
}
