namespace Quillmarsh.Game;

/// <summary>
/// The working record of one payline, or of one search for ways or an island; the wins that come of it keep it.
/// </summary>
public sealed partial class ProcessPaylineData
{
    /// <summary>The payline's number; for ways and islands, that of the search.</summary>
    public int _paylineIndex;
    public SlotMachineSpinResolverModel.ProcessAlgorithm _algo;

    /// <summary>The payline's row on each reel.</summary>
    public int[] _positions = [];

    /// <summary>The line's symbols, substitutes replaced by what they stand for.</summary>
    public SymbolValue[] _symbols = [];

    /// <summary>The line's symbols as drawn.</summary>
    public SymbolValue[] _originalSymbols = [];

    /// <summary>The symbol whose wins are looked for; ways and islands only.</summary>
    public SymbolValue _symbol;

    /// <summary>The board that is looked at, substitutes replaced; ways and islands only.</summary>
    public SymbolSpriteData[][]? _board;
    public SymbolSpriteData[][]? _originalBoard;

    /// <summary>Wins that mechanics add for this line.</summary>
    public List<PaylineResult> _results = [];

    public ProcessPaylineData()
    {
    }

    /// <summary>A copy that a win can keep, with the replaced symbols of a matched combination, if any.</summary>
    public ProcessPaylineData(ProcessPaylineData data, SymbolValue[]? replacedSymbols = null)
    {
        CopyFrom(data);
        if (replacedSymbols != null)
            _symbols = [.. replacedSymbols];
    }

    internal void CopyFrom(ProcessPaylineData data)
    {
        _paylineIndex = data._paylineIndex;
        _algo = data._algo;
        _symbol = data._symbol;
        _results = data._results;
        // Only lines are copied, and they have no board.
        _board = null;
        _originalBoard = null;
        Copy(data._positions, ref _positions);
        Copy(data._originalSymbols, ref _originalSymbols);
        Copy(data._symbols, ref _symbols);
    }

    private static void Copy<T>(T[] from, ref T[] to)
    {
        if (to.Length != from.Length)
            to = new T[from.Length];
        from.CopyTo(to, 0);
    }
}
