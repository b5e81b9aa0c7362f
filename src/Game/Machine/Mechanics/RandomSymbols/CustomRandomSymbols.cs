namespace Quillmarsh.Game;

/// <summary>
/// When the middle one of five reels is full of a symbol, throws that symbol onto the reels beside it.
/// </summary>
public sealed class CustomRandomSymbols : CustomMechanics
{
    public const int MIDDLE_REEL = 2;
    private const int Tries = 100;
    private const float ChanceOfOneMore = 0.3f;

    public SymbolValue _randomSymbol = SymbolValue.Hi_Wild;

    private readonly List<(int Reel, int Row)> _places = [];

    /// <summary>The spin has thrown symbols.</summary>
    public bool _triggered { get; private set; }

    /// <summary>What was thrown in the spin, by reel and row; null where nothing was.</summary>
    public ChangedSymbol?[][] _changedSymbols { get; private set; } = [];

    private SymbolCollectionManagerModel Boards => _model._symbolCollectionManagerModel;

    public readonly record struct ChangedSymbol(SymbolValue _oldValue, SymbolValue _newValue);

    protected override void Init()
    {
        _triggered = false;
        _changedSymbols = Array.ConvertAll(Boards._finalBoard, reel => new ChangedSymbol?[reel.Length]);
        Boards.OnAfterBoardGeneration += ThrowOnMidSpinBoard;
    }

    // After all other rules, since one that turns a reel would take away what was thrown onto it.
    public override void LateInit() => _model.OnAfterFinalBoardGeneration += ThrowOnFinalBoard;

    public override void Unload()
    {
        Boards.OnAfterBoardGeneration -= ThrowOnMidSpinBoard;
        _model.OnAfterFinalBoardGeneration -= ThrowOnFinalBoard;
    }

    private void ThrowOnFinalBoard()
    {
        var board = Boards._finalBoard;
        var isFull = IsFull(board);
        if (IsSeen)
        {
            _triggered = isFull;
            foreach (var reel in _changedSymbols)
                Array.Clear(reel);
        }
        if (!isFull)
            return;
        DrawPlaces(board);
        foreach (var (reel, row) in _places)
        {
            if (IsSeen)
                _changedSymbols[reel][row] = new(board[reel][row]._symbolValue, _randomSymbol);
            Boards.SetSymbolValueInFinalBoard(reel, row, _randomSymbol);
        }
        ClearLooksOfSideWilds(board);
    }

    private void ThrowOnMidSpinBoard(SymbolSpriteData[][] board, BoardGenerationPhase phase)
    {
        if (phase != BoardGenerationPhase.MidOutcome || !IsFull(board))
            return;
        DrawPlaces(board);
        foreach (var (reel, row) in _places)
            board[reel][row]._symbolValue = _randomSymbol;
    }

    private bool IsFull(SymbolSpriteData[][] board) =>
        SymbolCollectionManagerModel.BoardReelIsCoveredWithSymbol(board, MIDDLE_REEL, _randomSymbol);

    private void DrawPlaces(SymbolSpriteData[][] board)
    {
        var random = _model.SecureRnd;
        int countPerSide = _model._numFreeSpins > 0 ? 2 : 1;
        if (random.NextFloat() <= ChanceOfOneMore)
            countPerSide++;
        _places.Clear();
        for (int i = 0; i < 2 * countPerSide; i++)
        {
            bool isPlaced = TryPlace(i < countPerSide ? 0 : MIDDLE_REEL + 1);
            if (!isPlaced && IsSeen)
                Logger.LogError("Couldn't find good position to place random symbol.");
        }

        bool TryPlace(int firstReel)
        {
            for (int i = 0; i < Tries; i++)
            {
                int reel = random.Range(firstReel, firstReel + 2);
                int row = random.Range(0, board[reel].Length);
                if (board[reel][row]._symbolValue == SymbolValue.Hi_Scatter || _places.Contains((reel, row)))
                    continue;
                _places.Add((reel, row));
                return true;
            }
            return false;
        }
    }

    // A thrown wild still has the looks of what its cell was before; the view brings the wild's own.
    private static void ClearLooksOfSideWilds(SymbolSpriteData[][] board)
    {
        for (int reel = 0; reel < board.Length; reel++)
            foreach (var cell in board[reel])
                if (reel != MIDDLE_REEL && cell._symbolValue == SymbolValue.Hi_Wild)
                {
                    cell._symbolAnimationPrefab = null;
                    cell._symbolStaticPrefab = null;
                    cell._dynamicHeightTallSymbols = null;
                }
    }
}
