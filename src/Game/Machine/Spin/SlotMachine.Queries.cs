namespace Quillmarsh.Game;

public sealed partial class SlotMachine
{
    public SlotMachineThemeConfig? _themeConfig => _model?._themeConfig;
    public string? _themeId => _themeConfig?._id;
    public int _scatterWinCount => _model?._scatterWinCount ?? 0;
    public bool _inBonusGame => _state == State.MinigGame;
    public bool IsSpinningOrEndOfSpin => _isSpinning || _isHandlingEndOfSpin;
    public bool _isFreeSpinningOrWonFreeSpins => _model is { _IsFreeSpinningOrWonFreeSpins: true } && !_doneFreeSpinning;
    public bool IsFreeSpinning => _inFreeSpinMode;
    public bool _simulatorAnyRunning => _simulatorRunning || _simulatorAllRunning;
    public static bool shouldShowBigTextAnimation => GameSettings.instance._animationSettings._hasBigWinBanners;

    public bool IsSpecialSpinning() => _model is { _specialSpinCount: > 0 };
    public bool IsSpecialSpinningOrWonSpecialSpins() => _model is { _numSpecialSpins: > 0 } or { _specialSpinCount: > 0 };

    /// <summary>What the spin paid, in bets.</summary>
    public double GetWinRatio() => _model is { _lastBetAmount: > 0, _currentSpinResultSummary: { } summary } ? summary._totalPayout / _model._lastBetAmount : 0;

    public bool WonAnything() => _model?._currentSpinResultSummary?._containsAnyWin == true;
    public bool WonBigWin(double ratio) => GetWinRatio() >= ratio;
    public bool WonBonusGame() => _model?._currentSpinResultSummary is { _minigamePlays: > 0 };
    public bool WonFreeSpins() => _model is { _retriggerOnFinalFreeSpin: false, _numFreeSpins: > 0 } && _prevNumFreeSpins == 0;
    public bool WonMoreFreeSpins() => _prevNumFreeSpins > 0 && _lastSpinResultSummary is { _freeSpins: > 0 };
    public bool WonFeature() => _model?._currentSpinResultSummary is { _freeSpins: > 0 } ? WonFreeSpins() : WonBonusGame();

    public bool WonWithSymbol(SymbolValue symbol) =>
        WonAnything() && _model!._currentPaylineResults?.Exists(result => result._symbol == symbol) == true;

    /// <summary>Whether the longest win has exactly that many symbols.</summary>
    public bool WonXInARow(int n, bool ignoreSpecialSymbols)
    {
        if (!WonAnything() || _model!._currentPaylineResults is not { Count: > 0 } results)
            return false;
        var longest = 0;
        foreach (var result in results)
            if (!ignoreSpecialSymbols || result._symbol is not (SymbolValue.Hi_Bonus or SymbolValue.Hi_Scatter))
                longest = Math.Max(longest, result._count);
        return longest == n;
    }

    public SymbolSpriteData GetFinalBoardSymbolData(int reel, int index) => _model!._symbolCollectionManagerModel._finalBoard[reel][index];

    public string GetSpinButtonSubText() => _isAutoSpinning ? "Push to Stop" : "Hold for Auto Spin";
    public static string GetFreeSpinsText(int n) => $"{n} free spins";
    public static string GetFreeSpinResultsText(int n, double payout) => $"{payout:N0}] with [{n}] free spins[";
    public static string GetMinigamePlaysText(int n) => n == 1 ? "a free mini-game play" : $"{n} free mini-game plays";
}
