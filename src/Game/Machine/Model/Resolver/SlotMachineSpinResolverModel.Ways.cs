namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    private const int SymbolKinds = (int)SymbolValue.END_ENUM + 1;

    // low to high, every symbol that pays in a row; its place is the turn of its wins
    // (Low1 is 1, so the number of Mid7 is also how many they are)
    private static readonly SymbolValue[] _symbolsForMatchInARow =
        [.. Enumerable.Range((int)SymbolValue.Low1, (int)SymbolValue.Mid7).Select(i => (SymbolValue)i)];

    private int[] _cellsPerSymbol = [];

    /// <summary>The wins of symbols on consecutive reels from the left, whatever their rows.</summary>
    public List<PaylineResult> ProcessSpinResultWaysToPay(SymbolSpriteData[][] board)
    {
        BeginResolution(board);
        CountSymbols(board);
        for (int turn = 0; turn < _symbolsForMatchInARow.Length; turn++)
        {
            var symbol = _symbolsForMatchInARow[turn];
            if (IsRunWorthIt(board.Length, symbol, rule: null))
            {
                var record = RecordFor(ProcessAlgorithm.WaysToPay, turn, symbol, board, drawn: board);
                ProcessPaylineWTP(record, _rawSpinResults._paylines);
            }
            foreach (var rule in _substitutionData._symbols)
            {
                if (symbol == rule._symbol || rule._except.Contains(symbol)
                    || !IsRunWorthIt(board.Length, symbol, rule))
                    continue;
                var copy = CopyOf(board);
                if (!Substitute(copy, rule, symbol, marks: null))
                    continue;
                var record = RecordFor(ProcessAlgorithm.WaysToPay, turn, symbol, copy, drawn: board);
                ProcessPaylineWTP(record, _rawSpinResults._paylines);
            }
        }
        return EndResolution(board);
    }

    /// <summary>The ways win of one record, if it has one that pays.</summary>
    public void ProcessPaylineWTP(ProcessPaylineData data, List<List<PaylineResult>> paylinesWins)
    {
        var board = data._board!;
        var win = NewWin();
        int run = 0, ways = 1;
        for (int reel = 0; reel < board.Length; reel++)
        {
            if (win._positionsByReel.Count == reel)
                win._positionsByReel.Add([]);
            // the run has ended, but the reels behind it need their empty lists
            if (run < reel)
                continue;
            var cells = GetSymbolPositionsOnReel(data._symbol, board, reel, win._positionsByReel[reel]);
            if (cells.Count == 0)
                continue;
            run++;
            ways *= cells.Count;
        }
        if (run < MIN_WTP_MATCH_COUNT)
            return;
        win.Init(_slotMachineModel, PaylineResultMatchType.InARow, data._symbol, run, isGroupMatch: false,
            groupName: "", matchPositionStart: 0, ways);
        if (win._payOut <= 0)
            return;
        win._processPaylineData = data;
        win._tag = "sr:wtp";
        win.SetPositionsFromList(win._positionsByReel);
        CandidatesOf(paylinesWins, data._paylineIndex).Add(win);
    }

    // Most symbols don't get far from the left; only those that can pay are worked out.
    private bool IsRunWorthIt(int reels, SymbolValue symbol, SubstitutionInfo? rule)
    {
        int run = 0;
        for (int reel = 0; reel < reels; reel++)
        {
            int at = reel * SymbolKinds;
            bool goesOn = _cellsPerSymbol[at + (int)symbol] != 0
                || (rule != null && _cellsPerSymbol[at + (int)rule._symbol] != 0 && rule.AppliesTo(reel));
            if (!goesOn)
                break;
            run++;
        }
        if (run < MIN_WTP_MATCH_COUNT)
            return false;
        var row = _payoutTable.GetPayout(symbol);
        // working it out reports the missing pay, but not for each board of a search
        if (row == null || run > row._payouts.Length)
            return !Recycles;
        return row._payouts[run - 1] > 0;
    }

    private void CountSymbols(SymbolSpriteData[][] board)
    {
        if (_cellsPerSymbol.Length != board.Length * SymbolKinds)
            _cellsPerSymbol = new int[board.Length * SymbolKinds];
        Array.Clear(_cellsPerSymbol);
        for (int reel = 0; reel < board.Length; reel++)
            foreach (var cell in board[reel])
                _cellsPerSymbol[reel * SymbolKinds + (int)cell._symbolValue]++;
    }

    private ProcessPaylineData RecordFor(ProcessAlgorithm algo, int turn, SymbolValue symbol,
        SymbolSpriteData[][] board, SymbolSpriteData[][] drawn)
    {
        var record = NewRecord();
        record._algo = algo;
        record._paylineIndex = turn;
        record._symbol = symbol;
        record._board = board;
        record._originalBoard = drawn;
        return record;
    }

    // Puts the symbol where the rule's substitute lies; true when a cell changed.
    private static bool Substitute(SymbolSpriteData[][] board, SubstitutionInfo rule, SymbolValue symbol,
        IslandCheckImResult[][]? marks)
    {
        bool changed = false;
        for (int reel = 0; reel < board.Length; reel++)
        {
            if (!rule.AppliesTo(reel))
                continue;
            for (int row = 0; row < board[reel].Length; row++)
            {
                if (board[reel][row]._symbolValue != rule._symbol)
                    continue;
                board[reel][row]._symbolValue = symbol;
                if (marks != null)
                    marks[reel][row]._wasSubstituted = true;
                changed = true;
            }
        }
        return changed;
    }
}
