namespace Quillmarsh.Game;

/// <summary>
/// Lets several symbols count together as one scatter. A later <see cref="CustomScatterPayout"/> gives their win its
/// price.
/// </summary>
public sealed class CustomMultipleSymbolsScatterPayline : CustomMechanics
{
    private const int _LEAST_FREE_SPINS = 5;

    /// <summary>The symbols that count together; the first names their wins.</summary>
    public SymbolValue[] _symbols = [];
    public string _groupName = "";

    /// <summary>
    /// True counts a paying win in reels from the left, up to the first without a symbol; false, in symbols.
    /// </summary>
    public bool _payoutLeftToRight;
    public bool _awardsFreeSpins;

    /// <summary>
    /// True counts a win of free spins in reels from the left, up to the first without a symbol; false, in symbols.
    /// </summary>
    public bool _awardsFreeSpinsLeftToRight;
    public int _minimumSymbolsForPayout;
    public int _minimumSymbolsForFreeSpinsPayline;

    private readonly List<SymbolPosition> _positions = [];
    private PaylineResult? _freeSpinPayline;

    protected override void Init()
    {
        _freeSpinPayline = null;
        _model.OnBeforeDetermineBestResultOnPayline += Count;
        _model.OnPostProcessSpinResults += AwardFreeSpins;
    }

    public override void Unload()
    {
        _model.OnBeforeDetermineBestResultOnPayline -= Count;
        _model.OnPostProcessSpinResults -= AwardFreeSpins;
    }

    private void Count(SymbolSpriteData[][] board, RawSpinResults raw)
    {
        _freeSpinPayline = null;
        _positions.Clear();
        foreach (var symbol in _symbols)
            SlotMachineSpinResolverModel.GetSymbolPositions(symbol, board, _positions);
        if (_positions.Count == 0)
            return;
        if (_positions.Count >= _minimumSymbolsForPayout)
            raw._scatter.Add(NewWin(_payoutLeftToRight, payoutOnly: true));
        if (_positions.Count >= _minimumSymbolsForFreeSpinsPayline)
            _freeSpinPayline = NewWin(_awardsFreeSpinsLeftToRight, payoutOnly: false);
    }

    private PaylineResult NewWin(bool leftToRight, bool payoutOnly) =>
        ScatterWins.Make(_model, _symbols[0], leftToRight ? LeadingReels() : _positions.Count,
            _groupName, _positions, payoutOnly);

    private int LeadingReels()
    {
        // One bit for each reel that holds a symbol.
        var reels = 0;
        foreach (var position in _positions)
            reels |= 1 << position._reel;
        var count = 0;
        while ((reels & (1 << count)) != 0)
            count++;
        return count;
    }

    private void AwardFreeSpins(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        if (_freeSpinPayline is not { } win || !_awardsFreeSpins)
            return;
        summary._freeSpinsPaylines.Add(win);
        var symbolsNeeded = _model._scatterWinCount;
        var symbolsToSpare = Math.Max(win._symbolPositions.Length - symbolsNeeded, 0);
        summary._freeSpins += _LEAST_FREE_SPINS + symbolsToSpare;
    }
}
