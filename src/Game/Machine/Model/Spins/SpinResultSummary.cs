namespace Quillmarsh.Game;

/// <summary>All that one spin is worth, with the wins that caused it and what mechanics attach.</summary>
public sealed class SpinResultSummary
{
    public double _totalPayout;
    public double _totalXp;
    public int _freeSpins;

    /// <summary>Spins without a bet that a mechanic gives, beside the free spins.</summary>
    public int _specialSpins;
    public int _minigamePlays;

    /// <summary>What the bonus game brings that the spin has won; decided for the played spin only.</summary>
    public IBonusGameResult? _bonusGame;
    public List<PaylineResult> _freeSpinsPaylines = [];
    public List<PaylineResult> _minigamePaylines = [];

    /// <summary>The win that gives bonus experience.</summary>
    public PaylineResult? _bonusXp;

    /// <summary>
    /// The tournament round that the spin counts in, if any,
    /// and the points that it brings there beside its payout and its bonus game.
    /// </summary>
    public string _tournamentKey = "";
    public double _tournamentPoints;

    /// <summary>The tournament round pays free spins and bonus games in diamonds, not in coins.</summary>
    public bool _paysDiamonds;

    /// <summary>The diamonds of the bet and those of a big win.</summary>
    public double _betPoints;
    public double _bigWinPoints;

    /// <summary>What the bonus game has added to the round's score.</summary>
    public double _bonusGamePoints;

    /// <summary>How many diamonds the payout holds for each coin; 1 while it is in coins.</summary>
    public double _diamondsPerCoin = 1;

    /// <summary>The part of a total that is in the player's balance already.</summary>
    public double _paidBefore;

    /// <summary>What promotions have multiplied the payout by.</summary>
    public double _coinFactor = 1;

    /// <summary>The part of the payout that doesn't make a win a big one.</summary>
    public double _bigWinIgnoredPayout;

    public List<PaylineResult> _jackpotPaylines = [];
    public bool _jackpot;
    public bool[] _lockedReels = [];
    public Dictionary<string, object?> _mechanicData = [];

    /// <summary>The outcome that this spin was made to have, if any.</summary>
    public string? _forcedResult;

    public SpinResultSummary() : this(SlotMachineModel.Current)
    {
    }

    public SpinResultSummary(double payout) : this() => _totalPayout = payout;

    internal SpinResultSummary(SlotMachineModel? model) =>
        _orderedReels = model?._symbolCollectionManagerModel.GetReelsConfig();

    /// <summary>The strips that the spin was drawn from.</summary>
    public OrderedReels? _orderedReels { get; private set; }

    public bool _containsAnyWin =>
        _totalPayout > 0 || _freeSpins > 0 || _minigamePlays > 0 || _tournamentPoints > 0 || _jackpot;

    /// <summary>The spin has won free spins or a bonus game.</summary>
    internal bool HasFeature => _freeSpins != 0 || _minigamePlays != 0;

    /// <summary>The payout with what its features can be expected to bring.</summary>
    public double GetExpectedTotalPayout(SlotMachineModel model, double betAmount)
    {
        var theme = model._themeConfig!;
        double total = _totalPayout;
        if (_freeSpins > 0)
            total += _freeSpins * betAmount * OrDefault(theme._expectedWinPerFreeSpin, 1);
        if (_specialSpins > 0)
            total += _specialSpins * betAmount * OrDefault(theme._expectedWinPerSpecialSpin, 1);
        if (_minigamePlays > 0)
            total += _minigamePlays * betAmount * OrDefault(theme._expectedWinFromBonus, 10);
        return total;
    }

    /// <summary>What so many coins of the paytable have become in the payout.</summary>
    public double ToPayout(double coins) => coins * _coinFactor * _diamondsPerCoin;

    /// <summary>What an amount of the payout is worth in coins.</summary>
    public double ToCoins(double payout) => payout / _diamondsPerCoin;

    /// <summary>Keeps a mechanic's value for this spin.</summary>
    public void SetMechanicData<T>(string key, T value) => _mechanicData[key] = value;

    /// <summary>A mechanic's value for this spin; a number may be asked for as any kind of number.</summary>
    public T? GetMechanicData<T>(string key) => _mechanicData.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        var other => (T)Convert.ChangeType(other, typeof(T)),
    };

    public bool TryGetMechanicData<T>(string key, out T? value)
    {
        value = GetMechanicData<T>(key);
        return _mechanicData.ContainsKey(key);
    }

    /// <summary>Makes the record of a trial board ready for the next one. What only played spins set stays.</summary>
    internal void Clear(SlotMachineModel model)
    {
        _totalPayout = 0;
        _totalXp = 0;
        _freeSpins = 0;
        _specialSpins = 0;
        _minigamePlays = 0;
        _freeSpinsPaylines.Clear();
        _minigamePaylines.Clear();
        _bonusXp = null;
        _tournamentKey = "";
        _tournamentPoints = 0;
        _paysDiamonds = false;
        _betPoints = 0;
        _diamondsPerCoin = 1;
        _bigWinIgnoredPayout = 0;
        _jackpotPaylines.Clear();
        _jackpot = false;
        _mechanicData.Clear();
        _forcedResult = null;
        _orderedReels = model._symbolCollectionManagerModel.GetReelsConfig();
    }

    private static double OrDefault(float expected, double fallback) => expected > 0 ? expected : fallback;
}
