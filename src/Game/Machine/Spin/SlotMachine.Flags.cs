namespace Quillmarsh.Game;

// What the running spin has come to.
public sealed partial class SlotMachine
{
    public bool _isSpinning { get; private set; }
    public bool _isHandlingEndOfSpin { get; private set; }
    public bool _isAutoSpinning { get; private set; }
    public bool _didQuickStop { get; private set; }

    /// <summary>The player has asked for a spin; it follows the last one's end where that is still shown.</summary>
    public bool _triedToSpin { get; set; }

    /// <summary>The player has asked for a spin on this theme.</summary>
    public bool _didSpin { get; private set; }

    /// <summary>Above 0 while a finger holds a reel; a paid spin waits for it.</summary>
    public int _spinLockout { get; set; }

    /// <summary>The reels are set by hand, so the machine never spins by itself.</summary>
    public bool _editReelMode => _model?.IsEditingReels == true;

    /// <summary>Some theme has been loaded, now or earlier.</summary>
    public bool _loaded { get; private set; }

    /// <summary>The present theme is loaded.</summary>
    public bool _themeLoaded { get; private set; }
    public bool _inFreeSpinMode { get; private set; }

    /// <summary>This spin was the last of its free spins.</summary>
    public bool _doneFreeSpinning { get; private set; }

    /// <summary>Free spins played in this series.</summary>
    public int _totalFreeSpins { get; private set; }

    /// <summary>Free spins that were left before this spin.</summary>
    public int _prevNumFreeSpins { get; set; }

    /// <summary>The total of the free spins before the last one that won, which the message line tells.</summary>
    public double _lastFreeSpinPayout { get; set; }
    public SpinResultSummary? _lastSpinResultSummary { get; private set; }

    /// <summary>The result of the last spin that paid.</summary>
    public SpinResultSummary? _lastWinResultSummary { get; private set; }
    public List<PaylineResult> _lastPaylineResults { get; private set; } = [];

    /// <summary>Coins won in this spin's bonus game.</summary>
    public double _bonusGameWinnings { get; set; }

    /// <summary>Coins of a jackpot that this spin has brought.</summary>
    public double _jackpotWinnings { get; set; }
    public bool _gotBigWin { get; private set; }
    public bool _bigWinBannerClosed { get; private set; } = true;
    public bool _inFreeSpinsStartScreen { get; private set; }
}
