namespace Quillmarsh.Game;

/// <summary>Gives free spins for each reel that holds an exact number of one symbol.</summary>
public sealed class CustomSymbolFreeSpins : CustomMechanics
{
    public SymbolValue _symbol;
    public int _numberPerReelRequired;
    public int _freeSpinsPerSymbol;

    /// <summary>The theme shows the win itself, so none is added to the list.</summary>
    public bool _usingCustomAnimation;

    private readonly List<SymbolPosition> _fullReels = [];

    public bool _triggered { get; private set; }

    public int _freeSpins { get; private set; }

    /// <summary>Reel and row of every winning symbol, side by side.</summary>
    public List<int> _reelPositions { get; private set; } = [];
    public List<int> _symbolPositions { get; private set; } = [];

    protected override void Init() => _model.OnPostProcessSpinResults += OnPostProcessSpinResults;

    public override void Unload() => _model.OnPostProcessSpinResults -= OnPostProcessSpinResults;

    /// <summary>Whether that cell has helped to win the spins.</summary>
    public bool ContainsSymbol(int reel, int row)
    {
        for (int i = 0; i < _reelPositions.Count; i++)
            if (_reelPositions[i] == reel && _symbolPositions[i] == row)
                return true;
        return false;
    }

    public override object? SaveShownState() => (_triggered, _freeSpins, _reelPositions.ToList(), _symbolPositions.ToList());

    public override void RestoreShownState(object? state)
    {
        if (state is (bool triggered, int freeSpins, List<int> reels, List<int> rows))
            (_triggered, _freeSpins, _reelPositions, _symbolPositions) = (triggered, freeSpins, reels, rows);
    }

    private void OnPostProcessSpinResults(List<PaylineResult> results, SpinResultSummary summary, SymbolSpriteData[][] board)
    {
        _triggered = false;
        _freeSpins = 0;
        _reelPositions.Clear();
        _symbolPositions.Clear();
        _fullReels.Clear();
        for (int reel = 0; reel < board.Length; reel++)
        {
            int count = 0;
            foreach (var cell in board[reel])
                count += cell._symbolValue == _symbol ? 1 : 0;
            if (count != _numberPerReelRequired)
                continue;
            _triggered = true;
            _freeSpins += _freeSpinsPerSymbol;
            for (int row = 0; row < board[reel].Length; row++)
                if (board[reel][row]._symbolValue == _symbol)
                {
                    _reelPositions.Add(reel);
                    _symbolPositions.Add(row);
                }
            if (_numberPerReelRequired == board[reel].Length)
                _fullReels.Add(new(reel, 0));
            else
                Logger.LogError("Payline symbol positions should be fixed.");
        }
        if (!_triggered)
            return;
        if (!_usingCustomAnimation)
        {
            var win = ScatterWins.Make(_model, _symbol, _fullReels.Count, "", _fullReels, payoutOnly: false);
            summary._freeSpinsPaylines.Add(win);
            results.Add(win);
        }
        summary._freeSpins = _freeSpins;
    }
}
