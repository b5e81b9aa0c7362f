/*
 * Lends out wins, records and boards, and uses them again while a search tries its boards. Each
 * kind has a list and a counter: entries below the counter belong to the current board, and the
 * list grows only when the counter reaches its end. ReuseWins sets the counters back, after which
 * whatever was lent before may be overwritten. When the board is no trial, new objects are made
 * and the lists stay untouched.
 */
namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    // A search tries thousands of boards within one frame. Their wins live until the next board only,
    // so they are made from these again and again. Wins that a player sees are always new.
    private readonly List<PaylineResult> _spareWins = [];
    private readonly List<ProcessPaylineData> _spareRecords = [];
    private readonly List<SymbolSpriteData[][]> _spareBoards = [];
    private int _winsInUse, _recordsInUse, _boardsInUse;

    // the board is one of a search
    private bool Recycles => _slotMachineModel._evaluation == BoardEvaluation.Trial;

    /// <summary>
    /// Leaves the counters as they are, so ReuseWins has to run before the next spare is taken.
    /// </summary>
    private void ForgetSpares()
    {
        _spareWins.Clear();
        _spareRecords.Clear();
        _spareBoards.Clear();
    }

    private void ReuseWins()
    {
        _winsInUse = 0;
        _recordsInUse = 0;
        _boardsInUse = 0;
    }

    internal PaylineResult NewWin()
    {
        if (!Recycles)
            return new PaylineResult(_slotMachineModel);
        if (_winsInUse == _spareWins.Count)
            _spareWins.Add(PaylineResult.ForReuse(_slotMachineModel));
        var win = _spareWins[_winsInUse++];
        // A spare still holds the win of an earlier board.
        win.Clear();
        return win;
    }

    /// <summary>
    /// Unlike NewWin, this clears nothing: a spare record keeps its former values until the caller
    /// sets them, as Keep does with CopyFrom.
    /// </summary>
    private ProcessPaylineData NewRecord()
    {
        if (!Recycles)
            return new ProcessPaylineData();
        if (_recordsInUse == _spareRecords.Count)
            _spareRecords.Add(new ProcessPaylineData());
        return _spareRecords[_recordsInUse++];
    }

    private SymbolSpriteData[][] CopyOf(SymbolSpriteData[][] board)
    {
        if (!Recycles)
            return CloneBoard(board);
        if (_boardsInUse == _spareBoards.Count)
            _spareBoards.Add(CloneBoard(board));
        var copy = _spareBoards[_boardsInUse];
        // A spare of another shape is replaced in its place, since the loop below needs a cell for
        // each one of the board.
        if (!HasShapeOf(copy, board))
        {
            copy = CloneBoard(board);
            _spareBoards[_boardsInUse] = copy;
        }
        _boardsInUse++;
        // Only the symbols are written anew. This also removes the substitutions made on the copy
        // in an earlier round.
        for (int reel = 0; reel < board.Length; reel++)
            for (int row = 0; row < board[reel].Length; row++)
                copy[reel][row]._symbolValue = board[reel][row]._symbolValue;
        return copy;
    }

    private static bool HasShapeOf(SymbolSpriteData[][] a, SymbolSpriteData[][] b)
    {
        if (a.Length != b.Length)
            return false;
        for (int reel = 0; reel < a.Length; reel++)
            if (a[reel].Length != b[reel].Length)
                return false;
        return true;
    }
}
