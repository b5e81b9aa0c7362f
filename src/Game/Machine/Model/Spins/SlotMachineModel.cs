namespace Quillmarsh.Game;

/// <summary>
/// The rules' side of the machine on screen: theme, bets, spins and what they bring.
/// It never waits and draws nothing.
/// </summary>
public sealed partial class SlotMachineModel
{
    /// <summary>Free spins that a scatter win gives; each scatter more than it needs adds one.</summary>
    public const int FREE_SPINS = 5;

    /// <summary>Plays of the theme's bonus game that a win of bonus symbols gives.</summary>
    public const int MINIGAME_PLAYS = 1;
    public const int MAX_REELS = 5;
    public const string NUM_FREE_SPINS_KEY_PREFIX = "num_free_spins_";

    private int _numSpecialSpinsLeft;

    public SlotMachineSpinResolverModel _spinResolver;
    public SymbolCollectionManagerModel _symbolCollectionManagerModel;
    public SlotMachineThemeConfig? _themeConfig;
    public ReelsConfig? _reelsConfig;

    /// <summary>The player's record; one of the model's own until the real one is loaded.</summary>
    public PersistedData _data = new();

    /// <summary>What the last paid spin cost, also while the spins that it won go on.</summary>
    public double _lastBetAmount;

    /// <summary>The experience that the last bet has brought.</summary>
    public double _lastBetAmountXp;

    /// <summary>What the stars or gems laid over the board brought: experience, or a tournament's points.</summary>
    public double _lastBetAmountStarsXp;

    public double _freeSpinPayout;

    /// <summary>The part of the free spins' payout that was paid in an earlier visit.</summary>
    public double _freeSpinPayoutBefore;
    public double _freeSpinTournamentPoints;
    public double _freeSpinXp;

    /// <summary>Free spins played in the running series.</summary>
    public int _freeSpinCnt;

    /// <summary>How often free spins were won in the series, the first time included.</summary>
    public int _freeSpinReTriggers;

    /// <summary>Special spins played in the running series: free ones that a mechanic gives.</summary>
    public int _specialSpinCount;
    public double _specialSpinPayout;
    public double _specialSpinTournamentPoints;
    public double _specialSpinXp;

    /// <summary>The spin has been shown to its end, so a new level may come.</summary>
    public bool _readyForLevelUp;
    public bool _gotBigWin;

    public SpinResultSummary? _currentSpinResultSummary;

    /// <summary>The played spin's wins: a list of its own, whatever is resolved later.</summary>
    public List<PaylineResult>? _currentPaylineResults;

    public SpinType _spinType;

    /// <summary>The model of the one machine that exists.</summary>
    public static SlotMachineModel? Current { get; private set; }

    /// <summary>Tools and tests give no brain; the model then keeps a record and random numbers of its own.</summary>
    public SlotMachineModel(Brain? brain = null)
    {
        _brain = brain;
        _spinResolver = new SlotMachineSpinResolverModel(this);
        _symbolCollectionManagerModel = new SymbolCollectionManagerModel(this);
        Current = this;
        if (brain != null)
            Join(brain);
    }

    public enum SpinType
    {
        None = 0,
        Paid = 1,
        FreeSpin = 2,
        Special = 3,
    }

    /// <summary>A new level would interrupt neither a spin nor a series of free spins.</summary>
    internal bool IsFreeForLevelUp => _readyForLevelUp && _numFreeSpins == 0;

    /// <summary>Special spins left.</summary>
    public int _numSpecialSpins
    {
        get => _numSpecialSpinsLeft;
        set => _numSpecialSpinsLeft = Math.Max(value, 0);
    }

    /// <summary>How many scatters win free spins now.</summary>
    public int _scatterWinCount => _IsFreeSpinningOrWonFreeSpins
        ? _themeConfig!._scatterWinCountFreeSpins
        : _themeConfig!._scatterWinCount;

    public bool _hasScatters =>
        Array.Exists(_symbolCollectionManagerModel._symbols, symbol => symbol._value == SymbolValue.Hi_Scatter);

    public bool _hasMiniGame => _themeConfig?._genericMiniGamePrefab != null;

    /// <summary>Spins played in the player's life.</summary>
    public int _numSpins
    {
        get => _data.numSpins;
        set => _data.numSpins = value;
    }
}
