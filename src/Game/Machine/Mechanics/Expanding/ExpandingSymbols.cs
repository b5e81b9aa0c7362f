namespace Quillmarsh.Game;

/// <summary>Lets chosen symbols fill the whole reel that they land on.</summary>
public sealed class ExpandingSymbols : CustomMechanics
{
    public List<SymbolValue> _expandingSymbols = [];

    /// <summary>One draw decides for all reels of a spin, with the first reel's chance.</summary>
    public bool _expandAtOnce = true;

    public float _expandProbabilityNormal = 0.5f;
    public float _expandProbabilityFreeSpins = 1;

    /// <summary>Chances of single reels, which go before the common one.</summary>
    public float[]? _expandProbabilityPerReelNormal;
    public float[]? _expandProbabilityPerReelFreeSpins;

    /// <summary>What landed, by reel and row; at most one entry on each reel.</summary>
    public SymbolToExpand?[][] _symbolsToExpand = [];

    private bool _expandAtOnceThisSpin;
    private Predicate<SymbolSpriteData>? _isExpanding;

    protected override void Init()
    {
        _model.OnBeforeFinalBoardGeneration += OnBeforeFinalBoardGeneration;
        _model._symbolCollectionManagerModel.OnAfterBoardGeneration += OnAfterBoardGeneration;
    }

    public override void Unload()
    {
        _model.OnBeforeFinalBoardGeneration -= OnBeforeFinalBoardGeneration;
        _model._symbolCollectionManagerModel.OnAfterBoardGeneration -= OnAfterBoardGeneration;
    }

    /// <summary>Draws whether a reel expands.</summary>
    public bool CheckExpand(int reelId)
    {
        bool free = _model._IsFreeSpinningOrWonFreeSpins;
        var perReel = free ? _expandProbabilityPerReelFreeSpins : _expandProbabilityPerReelNormal;
        float chance = free ? _expandProbabilityFreeSpins : _expandProbabilityNormal;
        if (perReel != null && reelId < perReel.Length)
            chance = perReel[reelId];
        return NextRandom() <= chance;
    }

    /// <summary>A number from 0 to 1 out of the generator that decides spins.</summary>
    public float NextRandom() => _model.SecureRnd.NextFloat();

    private void OnBeforeFinalBoardGeneration() => _expandAtOnceThisSpin = _expandAtOnce && CheckExpand(reelId: 0);

    private void OnAfterBoardGeneration(SymbolSpriteData[][] board, BoardGenerationPhase phase)
    {
        var boards = _model._symbolCollectionManagerModel;
        if (IsSeen)
            _symbolsToExpand = Array.ConvertAll(board, reel => new SymbolToExpand?[reel.Length]);
        // Made once, since a search tries thousands of boards.
        _isExpanding ??= cell => _expandingSymbols.Contains(cell._symbolValue);
        for (int reel = 0; reel < board.Length; reel++)
        {
            int row = Array.FindIndex(board[reel], _isExpanding);
            if (row < 0)
                continue;
            var symbol = board[reel][row]._symbolValue;
            bool expands = _expandAtOnce ? _expandAtOnceThisSpin : CheckExpand(reel);
            if (expands)
            {
                for (int cell = 0; cell < board[reel].Length; cell++)
                    if (board == boards._finalBoard)
                        boards.SetSymbolValueInFinalBoard(reel, cell, symbol);
                    else
                        board[reel][cell]._symbolValue = symbol;
            }
            if (IsSeen)
                _symbolsToExpand[reel][row] = new(symbol, expands);
        }
    }
}
