namespace Quillmarsh.Game;

public sealed partial class SymbolCollectionManagerModel
{
    // per symbol of the theme, a template for the cells that show it
    private readonly SymbolSpriteData?[] _spriteIds = new SymbolSpriteData?[SymbolKinds];
    private readonly Symbol?[] _symbolDict = new Symbol?[SymbolKinds];

    // the templates of low symbols, any of which may fill a gap
    private readonly List<SymbolSpriteData> _subSprites = [];

    public Symbol[] _symbols = [];

    /// <summary>The symbols that every theme has besides its own.</summary>
    public SymbolCollectionManager? _shared;

    private const int SymbolKinds = (int)SymbolValue.END_ENUM + 1;

    /// <summary>Sizes the board for the layout and registers the theme's symbols.</summary>
    public void LoadSymbols(Symbol[] symbols)
    {
        _symbols = symbols;
        PrepareBoards();
        _usingBlankSymbols = false;
        Array.Clear(_spriteIds);
        Array.Clear(_symbolDict);
        _subSprites.Clear();
        foreach (var symbol in symbols)
        {
            var template = Register(symbol, skipSetup: false);
            if (Symbol.IsLowSymbol(symbol._value) && template != null)
                _subSprites.Add(template);
            _usingBlankSymbols |= symbol._value == SymbolValue.None;
        }
        foreach (var shared in new[] { _shared?._starSymbol, _shared?._tourneySymbol })
            if (shared != null)
                Register(shared, skipSetup: true);
        PrepareBags();
    }

    /// <summary>The template of a registered symbol; none when the theme doesn't have it.</summary>
    public SymbolSpriteData? GetSpriteIdForSymbolId(SymbolValue symbolId) => _spriteIds[(int)symbolId];

    public string GetNameForSymbolId(SymbolValue symbolId) => GetNameForSymbolIdSafe(symbolId, "");

    public string GetNameForSymbolIdSafe(SymbolValue symbolId, string defaultValue) =>
        _symbolDict[(int)symbolId]?._name ?? defaultValue;

    public Symbol? GetSymbolForSymbolId(SymbolValue symbolId) => _symbolDict[(int)symbolId];

    /// <summary>A new cell with the given cell's place on the strip and the looks of its symbol.</summary>
    public SymbolSpriteData PutSpriteInfoIntoSymbolData(SymbolSpriteData data)
    {
        var cell = new SymbolSpriteData(data._symbolValue)
        {
            _tallSymbolPosition = data._tallSymbolPosition,
            _tallSymbolHeight = data._tallSymbolHeight,
            _reelStripPosition = data._reelStripPosition,
        };
        if (_spriteIds[(int)data._symbolValue] is { } template)
            cell.TakeLooksOf(template);
        return cell;
    }

    private SymbolSpriteData? Register(Symbol symbol, bool skipSetup)
    {
        if (_symbolDict[(int)symbol._value] != null)
        {
            Logger.LogError($"The theme has the symbol {symbol._value} more than once.");
            return null;
        }
        _symbolDict[(int)symbol._value] = symbol;
        var template = new SymbolSpriteData(symbol, skipSetup);
        _spriteIds[(int)symbol._value] = template;
        return template;
    }
}
