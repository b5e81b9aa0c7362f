using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>Coins that gather with each bet, in the player's record, until they are bought.</summary>
public class PiggyBankModel
{
    /// <summary>How the bank fills, as the server last said it.</summary>
    public static PiggyBankInfo? _currentLevelInfo;

    /// <summary>The next save asks how the bank fills.</summary>
    public bool _needsTuningData = true;

    public PiggyBankModel()
    {
        if (_currentLevelInfo is { } info)
            GotTuningData(info);
        DataPersister.instance.AddOnDataLoadedCallback(_ => FillToBase());
    }

    /// <summary>The server has said how the bank fills.</summary>
    public bool IsPiggyBankDataReady => _currentLevelInfo != null && TuningDataManager._data != null;

    private static PersistedData? Record => DataPersister.Existing?._data;

    /// <summary>Takes the server's rules for the bank.</summary>
    public void GotTuningData(PiggyBankInfo info)
    {
        _currentLevelInfo = info;
        _needsTuningData = false;
        FillToBase();
    }

    /// <summary>Drops in the share of a bet that belongs to the next cap; a bank beyond its last cap is full.</summary>
    public void GivePiggyBankCoinsForBet(float bet)
    {
        if (_currentLevelInfo is not { } info || Record is not { } record)
            return;
        var level = info._caps.FindIndex(cap => record.piggyBankTotal < cap);
        if (level >= 0 && level < info._betShares.Count)
            record.piggyBankTotal += info._betShares[level] * bet;
    }

    private static void FillToBase()
    {
        if (_currentLevelInfo is { } info && Record is { } record)
            record.piggyBankTotal = Math.Max(record.piggyBankTotal, info._baseAmount);
    }
}
