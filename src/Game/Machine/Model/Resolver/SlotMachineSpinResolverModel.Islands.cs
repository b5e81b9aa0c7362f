/*
 * Finds wins by flooding outwards from a start cell. Each cell that isn't marked as done takes one
 * turn, and the island map decides whether that turn is worth a search. A search floods the board
 * as it is, then once more for each substitute that may stand in for the symbol. Large enough
 * islands mark their cells and leave candidate wins under the turn's number, which EndResolution
 * turns into the result. The marks, the map and the cell list are fields reused from board to
 * board.
 */
namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    private readonly List<SymbolPosition> _island = [];
    private readonly IslandMap _islandMap = new();
    private IslandCheckImResult[][] _islandMarks = [];

    /// <summary>The wins of groups of at least four cells that touch along their edges.</summary>
    public List<PaylineResult> ProcessSpinResultIslandPays(SymbolSpriteData[][] board)
    {
        BeginResolution(board);
        var marks = ClearedMarks(board);
        _islandMap.Prepare(board, _substitutionData._symbols);
        // numbers the searches, as paylines are numbered elsewhere
        int turn = 0;
        for (int reel = 0; reel < board.Length; reel++)
            for (int row = 0; row < board[reel].Length; row++)
            {
                if (marks[reel][row].IsDone)
                    continue;
                // The map remembers which substitutes earlier turns have used up, so it must be
                // asked for every unmarked cell, in this order.
                bool isWorthSearching = _islandMap.TakeTurn(reel, row, board[reel][row]._symbolValue);
                if (isWorthSearching)
                    FloodFrom(new(reel, row), turn, board, marks);
                turn++;
            }
        return EndResolution(board);
    }

    /// <summary>Collects the island around a cell; the outermost call (count 1) makes the win of it.</summary>
    public void ProcessPaylineIslandPays(ProcessPaylineData data, List<List<PaylineResult>> paylinesWins,
        IslandCheckImResult[][] symbolsCheck, SymbolPosition checkedPos, int count, List<SymbolPosition> positions)
    {
        var board = data._board!;
        var (reel, row) = checkedPos;
        Visit(reel + 1, row);
        Visit(reel, row + 1);
        Visit(reel - 1, row);
        Visit(reel, row - 1);
        // Inner calls only gather cells and stop here with a count of 2 or more. The start is in
        // the list already, so a block of two by two arrives as 1 + 3 = 4 cells.
        if (count != 1 || positions.Count < MIN_ISLAND_MATCH_COUNT)
            return;

        // Marking comes before the payout check, so the cells of a large island that pays nothing
        // don't start a search of their own either.
        foreach (var position in positions)
        {
            symbolsCheck[position._reel][position._position]._used = true;
            symbolsCheck[position._reel][position._position]._checked = true;
        }
        var win = NewWin();
        win.Init(_slotMachineModel, PaylineResultMatchType.InARow, data._symbol, positions.Count,
            isGroupMatch: false, groupName: "", matchPositionStart: 0, numWays: 1);
        if (win._payOut <= 0)
            return;
        win._processPaylineData = data;
        win._tag = "sr:ip";
        win.SetPositionsFromList(positions);
        CandidatesOf(paylinesWins, data._paylineIndex).Add(win);

        void Visit(int nextReel, int nextRow)
        {
            // reels may differ in height, so a neighbour can be missing
            if (nextReel < 0 || nextReel >= board.Length || nextRow < 0 || nextRow >= board[nextReel].Length
                || board[nextReel][nextRow]._symbolValue != data._symbol)
                return;
            var next = new SymbolPosition(nextReel, nextRow);
            // The list doubles as the record of visited cells; without this test two neighbours
            // would call each other for ever.
            if (AddToListIfNotAdded(positions, next))
                ProcessPaylineIslandPays(data, paylinesWins, symbolsCheck, next, count + 1, positions);
        }
    }

    /// <summary>Adds a cell that the list doesn't hold yet; true when it was added.</summary>
    public static bool AddToListIfNotAdded(List<SymbolPosition> positions, SymbolPosition pos)
    {
        if (positions.Contains(pos))
            return false;
        positions.Add(pos);
        return true;
    }

    /// <summary>
    /// Resizing allocates only where a length differs, so marks of the previous board survive it
    /// and have to be cleared.
    /// </summary>
    private IslandCheckImResult[][] ClearedMarks(SymbolSpriteData[][] board)
    {
        Array.Resize(ref _islandMarks, board.Length);
        for (int reel = 0; reel < board.Length; reel++)
        {
            Array.Resize(ref _islandMarks[reel], board[reel].Length);
            Array.Clear(_islandMarks[reel]);
        }
        return _islandMarks;
    }

    private List<SymbolPosition> BeginIsland(SymbolPosition start)
    {
        _island.Clear();
        _island.Add(start);
        return _island;
    }

    private void FloodFrom(SymbolPosition start, int turn, SymbolSpriteData[][] board, IslandCheckImResult[][] marks)
    {
        var symbol = board[start._reel][start._position]._symbolValue;
        var record = RecordFor(ProcessAlgorithm.IslandPays, turn, symbol, board, drawn: board);
        ProcessPaylineIslandPays(record, _rawSpinResults._paylines, marks, start, count: 1, BeginIsland(start));
        if (symbol == SymbolValue.None)
            return;

        // all rules share one list, so what one substitute reached stays found for the next
        var found = BeginIsland(start);
        // Cells add up over the rules: with three in the list after one substitute, a single new
        // cell beside the start makes four for the next.
        foreach (var rule in _substitutionData._symbols)
        {
            // IslandMap.TakeTurn applies the same conditions; if the two differ, the map may rule
            // out starts that would win here.
            if (symbol == rule._symbol || rule._except.Contains(symbol))
                continue;
            var copy = CopyOf(board);
            if (!Substitute(copy, rule, symbol, marks))
                continue;
            record = RecordFor(ProcessAlgorithm.IslandPays, turn, symbol, copy, drawn: board);
            ProcessPaylineIslandPays(record, _rawSpinResults._paylines, marks, start, count: 1, found);
        }
    }
}
