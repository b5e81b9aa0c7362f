using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>
/// Tells for a payline which paytable rows can win on it. Each row is one bit, so a few table look-ups
/// rule out nearly every line before any win is worked out.
/// </summary>
internal sealed class PaylineMatcher
{
    private const int Symbols = (int)SymbolValue.END_ENUM + 1;

    private bool _stale = true;
    private List<int[]>? _lines;
    private List<PayoutTable.Entry>? _table;
    private int _lineCount, _rowCount, _ruleCount, _reels;

    // per block of 64 rows, reel and symbol: the rows that the symbol satisfies there
    private ulong[] _rowsFor = [];

    // per block and reel: the rows whose lowest paying run ends on that reel
    private ulong[] _paysFrom = [];

    // per block: the rows that count anywhere on the line, and those of combinations
    private ulong[] _anywhereRows = [];
    private ulong[] _combinations = [];

    // per row: the fewest symbols that pay
    private int[] _lowestCount = [];

    // the board's symbols, reel after reel, and where each line has its cells in them
    private int[] _grid = [];
    private int[] _cellsOfLines = [];

    /// <summary>The rows found for the last line, one bit each.</summary>
    public ulong[] Found { get; private set; } = [];

    public void Forget() => _stale = true;

    /// <summary>Takes in a board's symbols, and the rules again when they have changed.</summary>
    public void Prepare(SlotMachineSpinResolverModel resolver, SymbolSpriteData[][] board)
    {
        if (!Knows(resolver))
            Learn(resolver, board);
        int at = 0;
        foreach (var reel in board)
            foreach (var cell in reel)
                _grid[at++] = (int)cell._symbolValue;
    }

    /// <summary>Fills <see cref="Found"/> for a line; false when nothing can win on it.</summary>
    public bool FindRows(int line, bool withCombinations)
    {
        var cells = _cellsOfLines.AsSpan(line * _reels, _reels);
        ulong all = 0;
        for (int block = 0; block < Found.Length; block++)
        {
            // the rows that every reel so far has satisfied
            ulong run = ulong.MaxValue;
            ulong found = withCombinations ? _combinations[block] : 0;
            int at = block * _reels;
            for (int reel = 0; reel < cells.Length && run != 0; reel++, at++)
            {
                run &= _rowsFor[at * Symbols + _grid[cells[reel]]];
                found |= run & _paysFrom[at];
            }
            // each round takes away the lowest bit
            for (ulong rows = _anywhereRows[block]; rows != 0; rows &= rows - 1)
            {
                int row = BitOperations.TrailingZeroCount(rows);
                if (CountAnywhere(block, row, cells) >= _lowestCount[block * 64 + row])
                    found |= 1ul << row;
            }
            Found[block] = found;
            all |= found;
        }
        return all != 0;
    }

    // Rules may also be added to the same lists.
    private bool Knows(SlotMachineSpinResolverModel resolver) => !_stale
        && _lines == resolver._payLines && _lineCount == _lines.Count
        && _table == resolver._payoutTable._payOuts && _rowCount == _table.Count
        && _ruleCount == resolver._substitutionData._symbols.Count;

    private int CountAnywhere(int block, int row, ReadOnlySpan<int> cells)
    {
        int count = 0;
        for (int reel = 0; reel < cells.Length; reel++)
        {
            ulong rows = _rowsFor[(block * _reels + reel) * Symbols + _grid[cells[reel]]];
            count += (int)((rows >> row) & 1);
        }
        return count;
    }

    private void Learn(SlotMachineSpinResolverModel resolver, SymbolSpriteData[][] board)
    {
        _lines = resolver._payLines;
        _table = resolver._payoutTable._payOuts;
        _lineCount = _lines.Count;
        _rowCount = _table.Count;
        _ruleCount = resolver._substitutionData._symbols.Count;
        _reels = resolver._symbolsPerPayline;

        var firstCell = new int[board.Length + 1];
        for (int reel = 0; reel < board.Length; reel++)
            firstCell[reel + 1] = firstCell[reel] + board[reel].Length;
        _grid = new int[firstCell[^1]];
        _cellsOfLines = new int[_lineCount * _reels];
        for (int i = 0; i < _cellsOfLines.Length; i++)
        {
            int line = i / _reels, reel = i % _reels;
            _cellsOfLines[i] = firstCell[reel] + _lines[line][reel];
        }

        int blocks = (_rowCount + 63) / 64;
        Found = new ulong[blocks];
        _anywhereRows = new ulong[blocks];
        _combinations = new ulong[blocks];
        _paysFrom = new ulong[blocks * _reels];
        _rowsFor = new ulong[blocks * _reels * Symbols];
        _lowestCount = new int[_rowCount];
        for (int row = 0; row < _rowCount; row++)
            LearnRow(resolver, row, _table[row]);
        _stale = false;
    }

    private void LearnRow(SlotMachineSpinResolverModel resolver, int row, PayoutTable.Entry entry)
    {
        int block = row / 64;
        ulong bit = 1ul << (row % 64);
        if (entry._source._type == PayoutTable.Source.Type.Combination)
        {
            _combinations[block] |= bit;
            return;
        }
        int lowest = Array.FindIndex(entry._payouts, payout => payout > 0) + 1;
        if (lowest == 0 || lowest > _reels)
            return;
        _lowestCount[row] = lowest;
        if (entry._detectionMode == PayoutTable.DetectionMode.OnAny)
            _anywhereRows[block] |= bit;
        else
            _paysFrom[block * _reels + lowest - 1] |= bit;
        for (int reel = 0; reel < _reels; reel++)
            for (int symbol = 0; symbol < Symbols; symbol++)
                if (SlotMachineSpinResolverModel.IsNamedBy(entry._source, (SymbolValue)symbol)
                    || resolver.CanStandIn(entry._source, (SymbolValue)symbol, reel))
                    _rowsFor[(block * _reels + reel) * Symbols + symbol] |= bit;
    }
}
