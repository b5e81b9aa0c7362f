namespace Quillmarsh.Game;

/// <summary>Drawing without strips: each reel has a bag of symbols instead.</summary>
public sealed partial class SymbolCollectionManagerModel
{
    private readonly List<ShuffleBag<SymbolValue>> _shuffleBags = [];
    private readonly List<ShuffleBag<SymbolValue>> _shuffleBagsSpinning = [];

    // what has been drawn for each reel of the board so far
    private readonly List<List<SymbolValue>> _reelSymbols = [];
    private SymbolValue[] _reelOverrideSymbol = [];

    public enum SymbolType
    {
        Low,
        Mid,
        Hi,
    }

    /// <summary>Fills one reel's bag with each registered symbol as often as its quantity says.</summary>
    public void LoadNewSymbolCollectionFromReelsData(MersenneTwister rand, Dictionary<SymbolValue, int[]> quantities,
        int reelId, bool finalSymbols)
    {
        var bag = new ShuffleBag<SymbolValue>(() => rand);
        foreach (var (symbol, perReel) in quantities)
            if (_symbolDict[(int)symbol] != null && reelId < perReel.Length && perReel[reelId] > 0)
                bag.Add(symbol, perReel[reelId]);
        var bags = finalSymbols ? _shuffleBags : _shuffleBagsSpinning;
        bags.Add(bag);
    }

    public SymbolSpriteData? GetNextSymbolSpriteId(int reelId) =>
        GetSpriteIdForSymbolId(_reelOverrideSymbol[reelId] != SymbolValue.None
            ? _reelOverrideSymbol[reelId]
            : _shuffleBags[reelId].Next());

    public SymbolSpriteData? GetNextSpinningSymbolSpriteId(int reelId) =>
        GetSpriteIdForSymbolId(_shuffleBagsSpinning[reelId].Next());

    public void AddSymbolOverride(int reelId, SymbolValue sv) => _reelOverrideSymbol[reelId] = sv;

    /// <summary>Draws until a symbol of the wanted class comes; None when the bag may not hold any.</summary>
    public SymbolValue GetRandomSymbolIdOfType(int reelId, SymbolType symbolTypeOverride)
    {
        var bag = _shuffleBags[reelId];
        for (int tries = 2 * bag.Count; tries > 0; tries--)
        {
            var symbol = bag.Next();
            if (TypeOf(symbol) == symbolTypeOverride)
                return symbol;
        }
        return SymbolValue.None;
    }

    /// <summary>Draws a reel's symbol; a bonus or scatter only while the board has few and the reel none.</summary>
    public SymbolValue GetRandomSymbolIdForFinalBoard(int reel, bool notFinal)
    {
        var symbol = _shuffleBags[reel].Next();
        for (int tries = 2 * _shuffleBags[reel].Count; tries > 0 && IsTooMany(reel, symbol); tries--)
            symbol = _shuffleBags[reel].Next();
        // the other overload draws nothing, but writes the symbol into the board
        return notFinal ? symbol : GetRandomSymbolIdForFinalBoard(reel, symbol);
    }

    /// <summary>Writes a symbol into the reel's next free row.</summary>
    public SymbolValue GetRandomSymbolIdForFinalBoard(int reel, SymbolValue value)
    {
        int row = _reelSymbols[reel].Count;
        if (row >= _finalBoard[reel].Length)
            return value;
        _finalBoard[reel][row] = PutSpriteInfoIntoSymbolData(new SymbolSpriteData(value));
        _reelSymbols[reel].Add(value);
        _boardSymbols[(int)value]++;
        return value;
    }

    private static SymbolType TypeOf(SymbolValue symbol) => symbol switch
    {
        <= Symbol.MAX_LOW_SYMBOL => SymbolType.Low,
        <= Symbol.MAX_MID_SYMBOL => SymbolType.Mid,
        _ => SymbolType.Hi,
    };

    private bool IsTooMany(int reel, SymbolValue symbol) =>
        symbol is SymbolValue.Hi_Bonus or SymbolValue.Hi_Scatter
        && (_boardSymbols[(int)symbol] > 2 || _reelSymbols[reel].Contains(symbol));

    private void PrepareBags()
    {
        _shuffleBags.Clear();
        _shuffleBagsSpinning.Clear();
        _reelSymbols.Clear();
        for (int reel = 0; reel < Layout._NumReels; reel++)
            _reelSymbols.Add([]);
        _reelOverrideSymbol = new SymbolValue[Layout._NumReels];
    }

    private void ForgetDrawnSymbols()
    {
        foreach (var symbols in _reelSymbols)
            symbols.Clear();
        Array.Clear(_reelOverrideSymbol);
    }
}
