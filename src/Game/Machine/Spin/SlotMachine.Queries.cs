namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    public SlotMachineThemeConfig? _themeConfig => _model?._themeConfig;
    public string? _themeId => _themeConfig?._id;
    public int _scatterWinCount => _model?._scatterWinCount ?? 0;
    public bool _inBonusGame => _state == State.MinigGame;
    public bool IsSpinningOrEndOfSpin => _isSpinning || _isHandlingEndOfSpin;

    public bool _isFreeSpinningOrWonFreeSpins =>
        _model?._IsFreeSpinningOrWonFreeSpins == true && !_doneFreeSpinning;

    /// <summary>No spin runs, and no free spins are left of a series.</summary>
    public bool IsAtRest => !IsSpinningOrEndOfSpin && !IsFreeSpinning;
    public bool IsFreeSpinning => _inFreeSpinMode;
    public static bool shouldShowBigTextAnimation => GameSettings.instance._animationSettings._hasBigWinBanners;

    /// <summary>The running spin was given by a mechanic.</summary>
    public bool IsSpecialSpinning() => _model?._specialSpinCount > 0;

    public bool IsSpecialSpinningOrWonSpecialSpins() => _model?._numSpecialSpins > 0 || IsSpecialSpinning();

    /// <summary>What the spin paid, in bets.</summary>
    public double GetWinRatio()
    {
        var bet = _model?._lastBetAmount ?? 0;
        var summary = _model?._currentSpinResultSummary;
        return bet > 0 && summary != null ? summary.ToCoins(summary._totalPayout) / bet : 0;
    }

    /// <summary>Coins, free spins or a bonus game.</summary>
    public bool WonAnything() => _model?._currentSpinResultSummary?._containsAnyWin == true;

    /// <summary>The spin paid at least so many bets.</summary>
    public bool WonBigWin(double ratio) => GetWinRatio() >= ratio;
    public bool WonBonusGame() => _model?._currentSpinResultSummary?._minigamePlays > 0;

    /// <summary>A paid spin has won free spins.</summary>
    public bool WonFreeSpins() => _prevNumFreeSpins == 0 && _model?._numFreeSpins > 0;

    /// <summary>A free spin has won more free spins; known once the reels have stopped.</summary>
    public bool WonMoreFreeSpins() => _prevNumFreeSpins > 0 && _lastSpinResultSummary?._freeSpins > 0;

    /// <summary>Free spins begin, or a bonus game. A spin with both counts by its free spins.</summary>
    public bool WonFeature() =>
        _model?._currentSpinResultSummary?._freeSpins > 0 ? WonFreeSpins() : WonBonusGame();

    /// <summary>Some win of the spin is one of that symbol.</summary>
    public bool WonWithSymbol(SymbolValue symbol) =>
        WonAnything() && _model!._currentPaylineResults?.Exists(result => result._symbol == symbol) == true;

    /// <summary>Whether the longest win has exactly that many symbols.</summary>
    public bool WonXInARow(int n, bool ignoreSpecialSymbols)
    {
        var results = _model?._currentPaylineResults;
        if (!WonAnything() || results == null || results.Count == 0)
            return false;
        var longest = 0;
        foreach (var result in results)
            if (!ignoreSpecialSymbols || result._symbol is not (SymbolValue.Hi_Bonus or SymbolValue.Hi_Scatter))
                longest = Math.Max(longest, result._count);
        return longest == n;
    }

    /// <summary>A cell of the board that the model has drawn.</summary>
    public SymbolSpriteData GetFinalBoardSymbolData(int reel, int index) =>
        _model!._symbolCollectionManagerModel._finalBoard[reel][index];

    /// <summary>The hint at the spin button.</summary>
    public string GetSpinButtonSubText() => _isAutoSpinning ? "Push to Stop" : "Hold for Auto Spin";

    public static string GetFreeSpinsText(int n) => $"{n} free spins";
}
