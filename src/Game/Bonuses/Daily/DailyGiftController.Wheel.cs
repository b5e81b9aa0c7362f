namespace Quillmarsh.Game;

// The wheel's prize is in the record, and saved, before the wheel is seen; its window tells the balance.
public partial class DailyGiftController
{
    private const int TEST_DRAWS = 1_000_000;

    private DailyWheel? _wheel;
    private string? _wheelText;

    /// <summary>The coins on each slice, before the multipliers.</summary>
    public double[] _prizes =>
        [.. _wheel?.Multipliers.Select(multiplier => (double)(multiplier * Tuning.dailyBase)) ?? []];

    /// <summary>The slice of the last draw.</summary>
    public int _winningIndex { get; private set; }

    /// <summary>The coins of the last draw, multipliers included.</summary>
    public double _totalBonus { get; private set; }

    /// <summary>Coming back has raised the coins of the last draw.</summary>
    public bool _gotReturnBonus { get; private set; }

    private static bool UsesWheel => GameSettings.instance._useDailyWheel;

    private bool LacksWheel => UsesWheel && !ParseWeightsFile(Tuning._dailyWheelData);

    /// <summary>Takes the slices from the tuning's text, or keeps the last good ones; false without any.</summary>
    public bool ParseWeightsFile(string? data)
    {
        if (data != _wheelText)
        {
            _wheelText = data;
            _wheel = DailyWheel.Parse(data) ?? _wheel;
        }
        return _wheel != null;
    }

    /// <summary>Draws the day's prize and credits the record alone; false when none is due.</summary>
    public bool SetUpWheelDataAndGrantPrize()
    {
        if (!_IsGiftReady || !ParseWeightsFile(Tuning._dailyWheelData))
            return false;
        _gotReturnBonus = IsReturningOn(Today);
        _winningIndex = _wheel!.BagFor(Record.xpLevel, Brain.instance._rnd).Next();
        var vip = Brain.instance._vipManagerModel?.GetCurrentDailyGiftMultiplier() ?? 1;
        var returning = _gotReturnBonus ? Tuning.dailyReturningMultiplier : 1;
        _totalBonus = Math.Round(_prizes[_winningIndex] * vip * returning);
        Brain.instance._credits!.AddCredits(_totalBonus, addToView: false, CreditBalanceModel.Giver.SlotMachineWin);
        var collectedAt = ServerTimeManager.GetServerTimeUtcNow();
        Record.bcctd = collectedAt;
        CountDay(Today, _totalBonus);
        DataPersister.instance.SaveData(forceUploadSave: true, forceGetTuningData: false);
        return true;
    }

    /// <summary>For developers: logs how often each slice wins in a million draws.</summary>
    public void TestDailyWheelWeights()
    {
        if (!KnowsTime || !ParseWeightsFile(Tuning._dailyWheelData))
            return;
        var bag = _wheel!.BagFor(Record.xpLevel, Brain.instance._rnd);
        var prizes = _prizes;
        var wins = new int[prizes.Length];
        for (var draw = 0; draw < TEST_DRAWS; draw++)
            wins[bag.Next()]++;
        var lines = wins.Select((count, i) => FormattableString.Invariant(
            $"Index: {i}, Win Count: {count}, Win Rate: {(float)count / TEST_DRAWS}, Prize: {prizes[i]}\n"));
        Logger.LogError(string.Concat(lines));
    }
}
