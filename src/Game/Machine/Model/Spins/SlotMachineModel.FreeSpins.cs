namespace Quillmarsh.Game;

public sealed partial class SlotMachineModel
{
    private const string SERIES_KEY_PREFIX = "free_spin_series_";

    // Under these the record keeps the free spins of this machine's theme.
    private string _freeSpinsKey = NUM_FREE_SPINS_KEY_PREFIX;
    private string _seriesKey = SERIES_KEY_PREFIX;

    /// <summary>
    /// Free-spin mode: from the reels' start in the spin that wins them to the first spin after the last.
    /// </summary>
    public bool _IsFreeSpinningOrWonFreeSpins;

    /// <summary>Another name for <see cref="_IsFreeSpinningOrWonFreeSpins"/>.</summary>
    public bool _isFreeSpinningOrWonFreeSpins
    {
        get => _IsFreeSpinningOrWonFreeSpins;
        set => _IsFreeSpinningOrWonFreeSpins = value;
    }

    /// <summary>The tournament that the running free spins were won in, if any: they score in no other.</summary>
    public string FreeSpinTournament { get; private set; } = "";

    /// <summary>The last spin belongs to a round that pays free spins and bonus games in diamonds.</summary>
    public bool PaysDiamonds => _currentSpinResultSummary?._paysDiamonds == true;

    /// <summary>
    /// The spin that is being decided counts in the joined tournament.
    /// Free spins count where they were won, whatever is bet by now.
    /// </summary>
    internal bool CountsInTournament
    {
        get
        {
            if (_tdm?.Key.IsNotEmpty() != true)
                return false;
            return _IsFreeSpinningOrWonFreeSpins
                ? _tdm.Key == FreeSpinTournament
                : _tdm.IsBettingInTournament(includeProgressive: false);
        }
    }

    /// <summary>Free spins left, kept in the player's record for each theme.</summary>
    public int _numFreeSpins
    {
        get => _data.genericKeyValueCollection.GetIntOrDefault(_freeSpinsKey, 0);
        set => SetNumFreeSpins(_data, _themeConfig?._id ?? "", value);
    }

    public static string NumFreeSpinsKey(string themeId) => NUM_FREE_SPINS_KEY_PREFIX + themeId;

    public static int GetNumFreeSpins(PersistedData pd, string themeId) =>
        pd.genericKeyValueCollection.GetIntOrDefault(NumFreeSpinsKey(themeId), 0);

    public static void SetNumFreeSpins(PersistedData pd, string themeId, int count)
    {
        if (count == 0)
            pd.genericKeyValueCollection.Remove(NumFreeSpinsKey(themeId));
        else
            pd.genericKeyValueCollection.Set(NumFreeSpinsKey(themeId), count);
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
            _IsFreeSpinningOrWonFreeSpins = false;
    }

    /// <summary>
    /// Enters free-spin mode when spins were won, and tells whether it did;
    /// the win that brought them moves into the series' total.
    /// </summary>
    public bool EnableFreeSpinMode()
    {
        if (_numFreeSpins <= 0 || _IsFreeSpinningOrWonFreeSpins)
            return false;
        _IsFreeSpinningOrWonFreeSpins = true;
        if (_lastBetAmount == 0)
            _lastBetAmount = GetBetAmount(dropToLowestIfOutOfRange: false);
        _freeSpinTournamentPoints = 0;
        _freeSpinCnt = 0;
        _freeSpinReTriggers = 0;
        _freeSpinPayout = 0;
        _freeSpinPayoutBefore = 0;
        FreeSpinTournament = _currentSpinResultSummary?._tournamentKey ?? "";
        if (_currentSpinResultSummary is not { } summary)
            return true;
        _freeSpinPayout = summary._totalPayout;
        if (summary._paysDiamonds)
            _freeSpinPayout *= _tdm!.GetTournamentPointsRatioVeradun();
        summary._totalPayout = 0;
        return true;
    }

    /// <summary>
    /// What an earlier visit has left of free spins, as they were won;
    /// those without a known bet get the lowest.
    /// </summary>
    public FreeSpinSeries KeptFreeSpins
    {
        get
        {
            var kept = GetFreeSpins(_data, _themeConfig!._id);
            return kept?.bet > 0 ? kept : new() { bet = _minBetAmount };
        }
    }

    /// <summary>The free spins that wait on some machine, or null.</summary>
    public static FreeSpinSeries? GetFreeSpins(PersistedData pd, string themeId) =>
        pd.genericKeyValueCollection.TryGetValue(SERIES_KEY_PREFIX + themeId, out string? series)
            ? HelperMethods.ParseJson<FreeSpinSeries>(series)
            : null;

    /// <summary>Goes on with the free spins of an earlier visit; false when none are left.</summary>
    public bool ResumeFreeSpins()
    {
        if (_numFreeSpins <= 0)
            return false;
        var kept = KeptFreeSpins;
        bool goesOnInRound = kept.tournament != "" && kept.tournament == _tdm?.Key;
        _currentSpinResultSummary = new(this)
        {
            _tournamentKey = goesOnInRound ? kept.tournament : "",
            _paysDiamonds = goesOnInRound && _tdm!.BigWinPoints > 0,
        };
        _lastBetAmount = kept.bet;
        EnableFreeSpinMode();
        _freeSpinPayout = kept.won;
        _freeSpinPayoutBefore = kept.won;
        _freeSpinCnt = kept.played;
        return true;
    }

    private void KeepFreeSpins(SpinResultSummary summary)
    {
        if (_numFreeSpins == 0)
        {
            _data.genericKeyValueCollection.Remove(_seriesKey);
            return;
        }
        // The spin that won the free spins is saved before their mode begins.
        bool hasBegun = _IsFreeSpinningOrWonFreeSpins;
        double won = hasBegun ? _freeSpinPayout : summary._totalPayout;
        _data.genericKeyValueCollection.Set(_seriesKey, HelperMethods.WriteJson(new FreeSpinSeries
        {
            bet = _lastBetAmount,
            // diamonds are in the tournament's score already
            won = summary._paysDiamonds ? 0 : won,
            played = hasBegun ? _freeSpinCnt : 0,
            tournament = hasBegun ? FreeSpinTournament : summary._tournamentKey,
        }));
    }
}
