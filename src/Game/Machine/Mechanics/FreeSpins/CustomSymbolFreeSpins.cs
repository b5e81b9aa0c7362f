namespace Quillmarsh.Game;

/// <summary>Gives free spins for each reel that holds an exact number of one symbol.</summary>
public sealed class CustomSymbolFreeSpins : CustomMechanics
{
    public SymbolValue _symbol;
    public int _numberPerReelRequired;

    /// <summary>For each reel that holds the required number.</summary>
    public int _freeSpinsPerSymbol;

    /// <summary>The theme shows the win itself, so none is added to the list.</summary>
    public bool _usingCustomAnimation;

    private readonly List<SymbolPosition> _fullReels = [];

    public bool _triggered { get; private set; }

    public int _freeSpins { get; private set; }

    /// <summary>The reel of every winning symbol; its row stands at the same place of the other list.</summary>
    public List<int> _reelPositions { get; } = [];

    /// <summary>The row of every winning symbol.</summary>
    public List<int> _symbolPositions { get; } = [];

    protected override void Init() => _model.OnPostProcessSpinResults += OnPostProcessSpinResults;

    public override void Unload() => _model.OnPostProcessSpinResults -= OnPostProcessSpinResults;

    /// <summary>Whether a cell has helped to win the spins.</summary>
    public bool ContainsSymbol(int reel, int row)
    {
        for (int i = 0; i < _reelPositions.Count; i++)
            if (_reelPositions[i] == reel && _symbolPositions[i] == row)
                return true;
        return false;
    }

    private void OnPostProcessSpinResults(List<PaylineResult> results, SpinResultSummary summary,
        SymbolSpriteData[][] board)
    {
        if (IsSeen)
        {
            _reelPositions.Clear();
            _symbolPositions.Clear();
        }
        _fullReels.Clear();
        int reels = 0;
        for (int reel = 0; reel < board.Length; reel++)
        {
            int count = 0;
            foreach (var cell in board[reel])
                if (cell._symbolValue == _symbol)
                    count++;
            if (count != _numberPerReelRequired)
                continue;
            reels++;
            for (int row = 0; row < board[reel].Length; row++)
                if (IsSeen && board[reel][row]._symbolValue == _symbol)
                {
                    _reelPositions.Add(reel);
                    _symbolPositions.Add(row);
                }
            // The win names a reel by its top cell, which is right only where every cell has counted.
            if (_numberPerReelRequired == board[reel].Length)
                _fullReels.Add(new(reel, 0));
            else
                Logger.LogError("Payline symbol positions should be fixed.");
        }
        int freeSpins = reels * _freeSpinsPerSymbol;
        if (IsSeen)
        {
            _triggered = reels > 0;
            _freeSpins = freeSpins;
        }
        if (reels == 0)
            return;
        if (!_usingCustomAnimation)
        {
            var win = ScatterWins.Make(_model, _symbol, _fullReels.Count, groupName: "", _fullReels,
                payoutOnly: false);
            summary._freeSpinsPaylines.Add(win);
            results.Add(win);
        }
        summary._freeSpins = freeSpins;
    }
}
