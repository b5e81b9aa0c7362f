using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SymbolCollectionManagerModel
{
    // how many cells of the final board hold each symbol
    private readonly int[] _boardSymbols = new int[SymbolKinds];

    // the stop that a mechanic wants on each reel, or -1
    private readonly List<int> _forcedPositions = [];

    // Boards of a search are written into these cells over and over; the player's board is always new,
    // since the reels go on showing the last one.
    private SymbolSpriteData[][] _trialBoard = [], _trialTop = [], _trialBottom = [];

    private bool IsTrial => _slotMachineModel._evaluation == BoardEvaluation.Trial;

    /// <summary>Starts a new board; nothing is drawn yet.</summary>
    public void NewSpin()
    {
        ForgetDrawnSymbols();
        Array.Clear(_boardSymbols);
        _replaying = _replayTrigger;
        _replayTrigger = false;
        _slotMachineModel.BeginLuck(again: _replaying);
    }

    /// <summary>Draws the final board, reel by reel.</summary>
    public void GenerateFinalBoardSymbols()
    {
        _forcedPositions.Clear();
        for (int reel = 0; reel < Layout._NumReels; reel++)
            _forcedPositions.Add(-1);
        OnBeforeBoardGeneration.Raise(_forcedPositions, BoardGenerationPhase.Final);
        for (int reel = 0; reel < Layout._NumReels; reel++)
            GenerateFinalBoardSymbols(reel, _forcedPositions[reel]);
        OnAfterBoardGeneration.Raise(_finalBoard, BoardGenerationPhase.Final);
    }

    /// <summary>The board that the given stops show, for a look ahead; the final board stays as it is.</summary>
    public SymbolSpriteData[][] GetBoardFromIndexes(IReadOnlyList<int> indexes)
    {
        // null, since the stops are given and no mechanic may force others
        OnBeforeBoardGeneration.Raise(null, BoardGenerationPhase.MidOutcome);
        var config = GetReelsConfig()!;
        var board = new SymbolSpriteData[indexes.Count][];
        for (int reel = 0; reel < board.Length; reel++)
        {
            UpdateTallSymbols(config, reel, indexes[reel]);
            board[reel] = new SymbolSpriteData[Layout._reels[reel]._numSymbolsVisible];
            int top = indexes[reel] + Layout._reels[reel]._ExtraSymbolsTop;
            for (int row = board[reel].Length - 1; row >= 0; row--)
                Write(ref board[reel][row], config, reel, top + row, reuse: false);
        }
        OnAfterBoardGeneration.Raise(board, BoardGenerationPhase.MidOutcome);
        return board;
    }

    /// <summary>What the given stops would be worth, with the board that they show.</summary>
    public SpinResultSummary GetSpinResultSummaryForIndexes(IReadOnlyList<int> indexes, out SymbolSpriteData[][] board)
    {
        using var _ = _slotMachineModel.MarkEvaluation(BoardEvaluation.MidSpin);
        board = GetBoardFromIndexes(indexes);
        return _slotMachineModel.GetSpinResultSummary(_slotMachineModel.GetSpinResults(board), board);
    }

    /// <summary>Turns a reel of the final board to a newly drawn stop, a different one when asked.</summary>
    public void RerollReel(int reelId, bool forceNew)
    {
        var config = GetReelsConfig()!;
        int position = GetRandomPosition(config, reelId);
        // a strip may have one stop only, so the search for another one ends some time
        for (int tries = 0; forceNew && position == _lastFinalBoardPositions[reelId] && tries < 1000; tries++)
            position = GetRandomPosition(config, reelId);
        SetReelPositionAndGenerateFinalBoardSymbols(reelId, position);
    }

    /// <summary>Turns a reel of the final board to a stop.</summary>
    public void SetReelPositionAndGenerateFinalBoardSymbols(int reelId, int position)
    {
        _lastFinalBoardPositions[reelId] = position;
        SetupFinalBoard(reelId, position, GetReelsConfig()!, replacing: true);
    }

    /// <summary>
    /// Puts a cell on the final board and keeps the counts right.
    /// It is a copy, since trial boards write over their cells.
    /// </summary>
    public void ReplaceExistingSymbolValueInFinalBoard(int reelId, int row, SymbolSpriteData data)
    {
        var old = _finalBoard[reelId][row]._symbolValue;
        _finalBoard[reelId][row] = data.Copy();
        CountReplaced(old, data._symbolValue);
    }

    /// <summary>Changes the symbol of a cell of the final board in place, and keeps the counts right.</summary>
    public void SetSymbolValueInFinalBoard(int reelId, int row, SymbolValue value)
    {
        CountReplaced(_finalBoard[reelId][row]._symbolValue, value);
        _finalBoard[reelId][row]._symbolValue = value;
    }

    private void CountReplaced(SymbolValue old, SymbolValue now)
    {
        if (old == now)
            return;
        if (old != SymbolValue.None)
            _boardSymbols[(int)old]--;
        if (_boardSymbols[(int)old] < 0)
        {
            _boardSymbols[(int)old] = 0;
            Logger.LogError("SymbolCollectionManager error!  Board symbol has been reduced below zero: " + old);
        }
        if (now != SymbolValue.None)
            _boardSymbols[(int)now]++;
    }

    private void GenerateFinalBoardSymbols(int reelId, int forcedPosition)
    {
        var config = GetReelsConfig()!;
        int position = forcedPosition;
        bool isForced = forcedPosition != -1;
        if (!isForced)
        {
            position = PredefinedReelIndexController._enableIndexes
                ? PredefinedReelIndexController.GetNextSetOfReelIndexes(config.SymbolsCount(reelId), reelId)
                : GetRandomPosition(config, reelId);
            // a search for a great win may keep this reel of its best board; it says so only now,
            // since the same numbers must be drawn when the board is played
            position = ClimbingStop(reelId) ?? position;
        }
        int last = _lastFinalBoardPositions[reelId];
        bool isHeld = _lockedReels[reelId] || _slotMachineModel.IsEditingReels;
        bool keepsStop = _replaying || (isHeld && !isForced);
        if (keepsStop)
            position = last;
        // the stop that is kept may come from a longer strip
        position = OrderedReels.Wrap(position, config.SymbolsCount(reelId));
        _lastFinalBoardPositions[reelId] = position;

        // the player's board gets new cells, as many as a trial board has
        bool trial = IsTrial;
        _finalBoard[reelId] = trial ? _trialBoard[reelId] : new SymbolSpriteData[_trialBoard[reelId].Length];
        _extraTopSymbols[reelId] = trial ? _trialTop[reelId] : new SymbolSpriteData[_trialTop[reelId].Length];
        _extraBottomSymbols[reelId] = trial ? _trialBottom[reelId] : new SymbolSpriteData[1];
        SetupFinalBoard(reelId, position, config, replacing: false);
    }

    private void SetupFinalBoard(int reelId, int position, OrderedReels config, bool replacing)
    {
        UpdateTallSymbols(config, reelId, position);
        var column = _finalBoard[reelId];
        var top = _extraTopSymbols[reelId];
        bool reuse = IsTrial;
        Write(ref _extraBottomSymbols[reelId][0], config, reelId, position + top.Length + column.Length, reuse);
        for (int row = column.Length - 1; row >= 0; row--)
        {
            var old = replacing ? column[row]._symbolValue : SymbolValue.None;
            Write(ref column[row], config, reelId, position + top.Length + row, reuse);
            if (replacing)
                CountReplaced(old, column[row]._symbolValue);
            else
                _boardSymbols[(int)column[row]._symbolValue]++;
        }
        // the first one is next to the board
        for (int i = 0; i < top.Length; i++)
            Write(ref top[i], config, reelId, position + top.Length - 1 - i, reuse);
    }

    private void Write(ref SymbolSpriteData cell, OrderedReels config, int reelId, int position, bool reuse)
    {
        var data = config.DataAt(reelId, OrderedReels.Wrap(position, config.SymbolsCount(reelId)));
        var value = CheckForSpecialSymbol(data._value);
        if (reuse && cell != null)
        {
            cell._symbolValue = value;
        }
        else
        {
            cell = new SymbolSpriteData(value);
            // cells that are used again are never seen
            if (!reuse && _spriteIds[(int)value] is { } template)
                cell.TakeLooksOf(template);
        }
        cell.PlaceOnStrip(data);
    }

    /// <summary>Asks the mechanics what stands for a special symbol; Low7 when none of them knows.</summary>
    public SymbolValue CheckForSpecialSymbol(SymbolValue value)
    {
        if (!IsReplaced(value))
            return value;
        _slotMachineModel.HandleSpecialSymbol(ref value);
        return value == SymbolValue.None || IsReplaced(value) ? SymbolValue.Low7 : value;
    }

    private static bool IsReplaced(SymbolValue value) => value is SymbolValue.Hi_Special1
        or SymbolValue.Hi_Special2 or SymbolValue.Hi_Special3 or SymbolValue.Hi_Special4;

    private void UpdateTallSymbols(OrderedReels config, int reelId, int position)
    {
        var theme = _slotMachineModel._themeConfig!;
        if (!theme._variableHeightTallSymbols)
            return;
        var rows = Layout._reels[reelId];
        int first = OrderedReels.Wrap(position + rows._ExtraSymbolsTop, config.SymbolsCount(reelId));
        // no reel turns to a trial board, so only its own cells count; one below the window is always among them
        if (IsTrial)
            config.UpdateTallPositionsNear(reelId, theme._tallSymbolHeight, first, rows._numSymbolsVisible,
                theme._ignoredTallSymbols, Math.Max(rows._extraSymbolsBot, 1));
        else
            config.UpdateTallPositions(reelId, theme._tallSymbolHeight, first, rows._numSymbolsVisible,
                theme._ignoredTallSymbols);
    }

    private void PrepareBoards()
    {
        int reels = Layout._NumReels;
        _lastFinalBoardPositions = [.. Enumerable.Repeat(0, reels)];
        _trialBoard = new SymbolSpriteData[reels][];
        _trialTop = new SymbolSpriteData[reels][];
        _trialBottom = new SymbolSpriteData[reels][];
        _extraTopSymbols = new SymbolSpriteData[reels][];
        _extraBottomSymbols = new SymbolSpriteData[reels][];
        _finalBoard = new SymbolSpriteData[reels][];
        for (int reel = 0; reel < reels; reel++)
        {
            var rows = Layout._reels[reel];
            _trialBoard[reel] = new SymbolSpriteData[rows._numSymbolsVisible];
            _trialTop[reel] = new SymbolSpriteData[rows._ExtraSymbolsTop];
            _trialBottom[reel] = new SymbolSpriteData[1];
            _finalBoard[reel] = NewBlanks(rows._numSymbolsVisible);
            _extraTopSymbols[reel] = NewBlanks(rows._ExtraSymbolsTop);
            _extraBottomSymbols[reel] = NewBlanks(1);
        }
    }

    private static SymbolSpriteData[] NewBlanks(int count)
    {
        var cells = new SymbolSpriteData[count];
        for (int i = 0; i < count; i++)
            cells[i] = new SymbolSpriteData(SymbolValue.None);
        return cells;
    }
}
