namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    private string _freeSpinsKey = NUM_FREE_SPINS_KEY_PREFIX;

    /// <summary>Free-spin mode: from the end of the spin that won them to the first spin after the last one.</summary>
    public bool _IsFreeSpinningOrWonFreeSpins;

    public bool _isFreeSpinningOrWonFreeSpins
    {
        get => _IsFreeSpinningOrWonFreeSpins;
        set => _IsFreeSpinningOrWonFreeSpins = value;
    }

    /// <summary>Free spins left, kept in the player's record for each theme.</summary>
    public int _numFreeSpins
    {
        get => _data.genericKeyValueCollection.GetIntOrDefault(_freeSpinsKey, 0);
        set => SetNumFreeSpins(_data, _themeConfig?._id ?? "", value);
    }

    public static string NumFreeSpinsKey(string type) => NUM_FREE_SPINS_KEY_PREFIX + type;

    public static int GetNumFreeSpins(PersistedData pd, string type) =>
        pd.genericKeyValueCollection.GetIntOrDefault(NumFreeSpinsKey(type), 0);

    public static void SetNumFreeSpins(PersistedData pd, string type, int count)
    {
        if (count == 0)
            pd.genericKeyValueCollection.Remove(NumFreeSpinsKey(type));
        else
            pd.genericKeyValueCollection.Set(NumFreeSpinsKey(type), count);
    }

    /// <summary>Takes away the free spins left on every theme.</summary>
    public static void ResetFreeSpins(PersistedData pd)
    {
        foreach (var key in pd.genericKeyValueCollection.Keys.ToArray())
            if (key.StartsWith(NUM_FREE_SPINS_KEY_PREFIX, StringComparison.Ordinal))
                pd.genericKeyValueCollection.Remove(key);
    }

    /// <summary>Changes an award: both what is left and what the current spin says it won.</summary>
    public void SetFreeSpins(int freeSpins)
    {
        _numFreeSpins = freeSpins;
        if (_currentSpinResultSummary != null)
            _currentSpinResultSummary._freeSpins = freeSpins;
    }

    /// <summary>Leaves free-spin mode when no spin is left in it.</summary>
    public void DisableFreeSpinMode()
    {
        if (_IsFreeSpinningOrWonFreeSpins && _numFreeSpins + _numSpecialSpins <= 0)
            _isFreeSpinningOrWonFreeSpins = false;
    }

    /// <summary>Enters free-spin mode when spins were won; the win that brought them moves into the series' total.</summary>
    public bool EnableFreeSpinMode()
    {
        if (_numFreeSpins <= 0 || _IsFreeSpinningOrWonFreeSpins)
            return false;
        _isFreeSpinningOrWonFreeSpins = true;
        if (_lastBetAmount == 0)
            _lastBetAmount = GetBetAmount(false);
        _freeSpinTournamentPoints = 0;
        _freeSpinCnt = 0;
        _freeSpinReTriggers = 0;
        _freeSpinPayout = 0;
        if (_currentSpinResultSummary is not { } summary)
            return true;
        _freeSpinPayout = summary._totalPayout;
        if (_tdm?.VeradunStyleTournamentPoints() == true)
            _freeSpinPayout *= _tdm.GetTournamentPointsRatioVeradun();
        summary._totalPayout = 0;
        return true;
    }
}
