namespace Quillmarsh.Game;

/// <summary>Reads a theme's reels-and-paytable text and turns boards into wins by it.</summary>
public sealed partial class SlotMachineSpinResolverModel
{
    public const int MIN_WTP_MATCH_COUNT = 2;
    public const int MIN_ISLAND_MATCH_COUNT = 4;

    private readonly SlotMachineModel _slotMachineModel;
    private SubstitutionData __substitutionData = new();

    /// <summary>A resolution runs; only then may a win's payout be changed.</summary>
    public bool _isProcessingResults;

    /// <summary>The result list, which every resolution empties and fills again.</summary>
    public List<PaylineResult> _winningSpinResults = [];

    public RawSpinResults _rawSpinResults = new();
    public List<PaylineResult> _scatterSpinResults = [];
    public ProcessPaylineData _processPaylineData = new();
    public int _symbolsPerPayline;

    public SlotMachineSpinResolverModel(SlotMachineModel model) => _slotMachineModel = model;

    public enum ProcessAlgorithm
    {
        PayLines = 0,
        WaysToPay = 1,
        IslandPays = 2,
    }

    public ScatterMatchData _scatterMatchData { get; set; } = new();

    public SubstitutionData _substitutionData
    {
        get => __substitutionData;
        set
        {
            __substitutionData = value;
            _matcher.Forget();
        }
    }

    /// <summary>Makes the working records for the loaded layout.</summary>
    public void SetupForProcessSpinResult()
    {
        _symbolsPerPayline = _slotMachineModel._reelsConfig?._NumReels ?? 0;
        _winningSpinResults = [];
        _rawSpinResults = new();
        _scatterSpinResults = [];
        _processPaylineData = new()
        {
            _symbols = new SymbolValue[_symbolsPerPayline],
            _originalSymbols = new SymbolValue[_symbolsPerPayline],
        };
        ForgetSpares();
        _matcher.Forget();
    }

    /// <summary>Drops what was remembered about rows and rules after mechanics may have changed them.</summary>
    public void RulesChanged() => _matcher.Forget();

    /// <summary>True when that symbol may stand for the other on that reel.</summary>
    public bool CanSubstitute(SymbolValue src, SymbolValue trg, int reelId)
    {
        foreach (var rule in __substitutionData._symbols)
            if (rule._symbol == src && !rule._except.Contains(trg) && rule.AppliesTo(reelId))
                return true;
        return false;
    }

    /// <summary>True when that symbol may stand for any of the others on that reel.</summary>
    public bool CanSubstitute(SymbolValue src, List<SymbolValue> trg, int reelId)
    {
        foreach (var symbol in trg)
            if (CanSubstitute(src, symbol, reelId))
                return true;
        return false;
    }

    /// <summary>Adds candidates to a payline.</summary>
    public void AddToWins(int paylineIndex, List<PaylineResult> results)
    {
        if (results.Count > 0)
            CandidatesOf(_rawSpinResults._paylines, paylineIndex).AddRange(results);
    }

    /// <summary>Adds one candidate to a payline and gives all that the line has.</summary>
    public List<PaylineResult> AddToWins(int paylineIndex, PaylineResult result)
    {
        var candidates = CandidatesOf(_rawSpinResults._paylines, paylineIndex);
        candidates.Add(result);
        return candidates;
    }

    /// <summary>The win that counts on each payline, in the order of the lines.</summary>
    public List<PaylineResult> SelectBestPaylines(List<List<PaylineResult>> paylinesWins)
    {
        var best = new List<PaylineResult>();
        AppendBest(paylinesWins, best);
        return best;
    }

    /// <summary>Puts free-spin wins first and the others by what they pay.</summary>
    public void SortWinnings(ref List<PaylineResult> winnings)
    {
        if (winnings.Count > 1)
            winnings.Sort(SortResults);
    }

    public static int SortResults(PaylineResult a, PaylineResult b)
    {
        bool scatterA = a._symbol == SymbolValue.Hi_Scatter, scatterB = b._symbol == SymbolValue.Hi_Scatter;
        if (scatterA || scatterB)
            return scatterB.CompareTo(scatterA);
        return b._payOut.CompareTo(a._payOut);
    }

    private static List<PaylineResult> CandidatesOf(List<List<PaylineResult>> lines, int paylineIndex)
    {
        while (lines.Count <= paylineIndex)
            lines.Add([]);
        return lines[paylineIndex];
    }

    private void BeginResolution(SymbolSpriteData[][] board)
    {
        _isProcessingResults = true;
        ReuseWins();
        _winningSpinResults.Clear();
        _scatterSpinResults.Clear();
        GetScatterResults(board, _scatterMatchData, _slotMachineModel, _scatterSpinResults);
        _rawSpinResults._scatter = _scatterSpinResults;
        foreach (var line in _rawSpinResults._paylines)
            if (line.Count > 0)
                line.Clear();
    }

    private List<PaylineResult> EndResolution(SymbolSpriteData[][] board)
    {
        _slotMachineModel.InvokeDetermineBestResultOnPayline(board, _rawSpinResults);
        _winningSpinResults.AddRange(_rawSpinResults._scatter);
        AppendBest(_rawSpinResults._paylines, _winningSpinResults);
        SortWinnings(ref _winningSpinResults);
        _isProcessingResults = false;
        return _winningSpinResults;
    }

    private static void AppendBest(List<List<PaylineResult>> lines, List<PaylineResult> into)
    {
        for (int i = 0; i < lines.Count; i++)
        {
            PaylineResult? best = null;
            foreach (var win in lines[i])
                if (win._match != PaylineResultMatchType.None && (best == null || IsBetter(win, best)))
                    best = win;
            if (best == null)
                continue;
            best._paylineId = i;
            if (best._symbolPositions.Length == 0)
                Logger.LogError("symbols positions are missed somewhere");
            into.Add(best);
        }
    }

    private static bool IsBetter(PaylineResult win, PaylineResult best) =>
        (win._isSpecialCombination && !best._isSpecialCombination) || win._payOut > best._payOut;
}
