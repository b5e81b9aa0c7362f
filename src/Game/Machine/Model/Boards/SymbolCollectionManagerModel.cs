namespace Quillmarsh.Game;

/// <summary>Draws the boards of the loaded theme from its reel strips.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    private readonly SlotMachineModel _slotMachineModel;

    public OrderedReels? _ordered;
    public OrderedReels? _orderedFreeSpins;
    public List<OrderedReels> _namedReels = [];

    /// <summary>Boards are drawn from the strips of <see cref="_specialReelsName"/>, not the normal ones.</summary>
    public bool _useSpecialReels;
    public string _specialReelsName = "special_reel";

    /// <summary>
    /// The next board is the last one, or the one that a search has chosen,
    /// with the same stops and the same luck.
    /// </summary>
    public bool _replayTrigger;

    /// <summary>The present board is such a repetition.</summary>
    public bool _replaying;

    /// <summary>Where each reel of the last board stopped.</summary>
    public List<int> _lastFinalBoardPositions = [];

    /// <summary>The board of the spin: reels from the left, each from the top.</summary>
    public SymbolSpriteData[][] _finalBoard = [];

    /// <summary>The cells just above each reel's window, nearest first, and just below it.</summary>
    public SymbolSpriteData[][] _extraTopSymbols = [];
    public SymbolSpriteData[][] _extraBottomSymbols = [];

    /// <summary>Reels that keep their stop; mechanics set and clear them.</summary>
    public bool[] _lockedReels = new bool[SlotMachineModel.MAX_REELS];

    /// <summary>The theme has blank cells, which the reels must never show side by side.</summary>
    public bool _usingBlankSymbols;

    public SymbolCollectionManagerModel(SlotMachineModel slotMachineModel) => _slotMachineModel = slotMachineModel;

    /// <summary>
    /// Raised before a board is drawn, with a stop to force on each reel (-1 draws it);
    /// null for a look ahead.
    /// </summary>
    public event Action<List<int>?, BoardGenerationPhase>? OnBeforeBoardGeneration;

    /// <summary>Raised when a board is built, for rules that rewrite its cells.</summary>
    public event Action<SymbolSpriteData[][], BoardGenerationPhase>? OnAfterBoardGeneration;

    private ReelsConfig Layout => _slotMachineModel._reelsConfig!;

    /// <summary>The strips that the next board is drawn from.</summary>
    public OrderedReels? GetReelsConfig()
    {
        if (_useSpecialReels)
            return FindNamed(_specialReelsName);
        // The spin that wins free spins is in their mode already, but its reels show the normal strips.
        if (_slotMachineModel._IsFreeSpinningOrWonFreeSpins && _slotMachineModel._freeSpinCnt != 0
            && _orderedFreeSpins != null)
            return _orderedFreeSpins;
        return _ordered;
    }

    /// <summary>Draws a stop for a reel.</summary>
    public int GetRandomPosition(OrderedReels config, int reelId) => config.DrawPosition(reelId);

    /// <summary>How many cells of the final board hold the symbol.</summary>
    public int NumFinalBoardSymbols(SymbolValue symbol) => _boardSymbols[(int)symbol];

    /// <summary>How many cells of one reel hold one of the symbols, on the given board or else the final one.</summary>
    public int NumSymbolOnFinalReel(int reelId, IEnumerable<SymbolValue> symbols,
        SymbolSpriteData[][]? boardOverride = null)
    {
        int count = 0;
        foreach (var cell in (boardOverride ?? _finalBoard)[reelId])
            foreach (var symbol in symbols)
                if (cell._symbolValue == symbol)
                    count++;
        return count;
    }

    public static bool BoardReelIsCoveredWithSymbol(SymbolSpriteData[][] board, int reelId, SymbolValue symbol)
    {
        if (reelId < 0 || reelId >= board.Length)
            return false;
        foreach (var cell in board[reelId])
            if (cell._symbolValue != symbol)
                return false;
        return true;
    }

    public int LockedReelsCount() => _lockedReels.Count(locked => locked);

    public bool HasLockedReels() => Array.IndexOf(_lockedReels, true) >= 0;

    private OrderedReels? FindNamed(string name)
    {
        foreach (var reels in _namedReels)
            if (reels._reelName == name)
                return reels;
        return null;
    }
}
