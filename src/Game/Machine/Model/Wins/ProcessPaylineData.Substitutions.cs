namespace Quillmarsh.Game;

public sealed partial class ProcessPaylineData
{
    private bool IsLine => _algo == SlotMachineSpinResolverModel.ProcessAlgorithm.PayLines;

    /// <summary>How often that symbol stood in for the paid one in the first places; -1 when never.</summary>
    public int NumSubstitutionsOnLeft(SymbolValue symbol, int count) => CountOnLeft(symbol, count);

    /// <summary>How often any substitute stood in for the paid symbol in the first places; -1 when never.</summary>
    public int NumSubstitutionsOnLeft(int count) => CountOnLeft(symbol: null, count);

    /// <summary>How often that symbol stood in for another on the whole line or board; -1 when never.</summary>
    public int NumSubstitutionsOnAny(SymbolValue symbol) =>
        CountOnLeft(symbol, IsLine ? _symbols.Length : _board?.Length ?? 0);

    /// <summary>How often that symbol stood in for another in the given places; -1 when never.</summary>
    public int NumSubstitutionsOnAny(SymbolValue symbol, List<SymbolPosition> positions)
    {
        int found = 0;
        foreach (var position in positions)
        {
            bool hasChanged = IsLine
                ? LineChanged(symbol, position._reel)
                : CellChanged(symbol, position._reel, position._position);
            if (hasChanged)
                found++;
        }
        return found == 0 ? -1 : found;
    }

    public bool HasSymbolSubstitution(SymbolValue symbol) => NumSubstitutionsOnAny(symbol) > 0;

    /// <summary>How often that symbol stood in for another in the places of a win; 0 when never.</summary>
    public int NumActiveSubstitutions(PaylineResult p, SymbolValue symbol)
    {
        if (p._match != PaylineResultMatchType.InARow)
        {
            Logger.LogError("Match type not supported.");
            return 0;
        }
        int found = p._realSymbolPositions.Count > 0
            ? NumSubstitutionsOnAny(symbol, p._realSymbolPositions)
            : NumSubstitutionsOnLeft(symbol, p._count);
        return Math.Max(found, 0);
    }

    private int CountOnLeft(SymbolValue? symbol, int count)
    {
        int found = 0;
        if (IsLine)
        {
            for (int i = 0; i < count && i < _symbols.Length; i++)
                if (LineChanged(symbol, i))
                    found++;
        }
        else if (_board != null)
        {
            for (int reel = 0; reel < count && reel < _board.Length; reel++)
                for (int row = 0; row < _board[reel].Length; row++)
                    if (CellChanged(symbol, reel, row))
                        found++;
        }
        return found == 0 ? -1 : found;
    }

    private bool LineChanged(SymbolValue? symbol, int i) =>
        _originalSymbols[i] != _symbols[i] && (symbol == null || _originalSymbols[i] == symbol);

    private bool CellChanged(SymbolValue? symbol, int reel, int row)
    {
        var drawn = _originalBoard![reel][row]._symbolValue;
        return drawn != _board![reel][row]._symbolValue && (symbol == null || drawn == symbol);
    }
}
