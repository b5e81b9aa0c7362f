/*
 * Works out the wins along paylines. ProcessSpinResult asks the matcher, line by line, which
 * paytable rows to look at, and ProcessRow tries such a row with each count that pays, in
 * CheckOnLeft or CheckOnAny. They all share one record, _processPaylineData, which must hold the
 * line's index, positions and drawn symbols before a row is processed. Because it is refilled for
 * each line, Keep gives a win its own copy. BeginResolution and the matcher's Prepare have to come
 * before the loop, and EndResolution gives the result.
 */
using System.Numerics;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    private readonly PaylineMatcher _matcher = new();

    /// <summary>The wins along the theme's paylines.</summary>
    public List<PaylineResult> ProcessSpinResult(SymbolSpriteData[][] board)
    {
        BeginResolution(board);
        _matcher.Prepare(this, board);
        var record = _processPaylineData;
        record._algo = ProcessAlgorithm.PayLines;
        for (int i = 0; i < _payLines.Count; i++)
        {
            // Combination rows make no win in CheckOnLeft and matter only to
            // InvokeOnProcessPayout, so they are asked for only when HearsPayouts is true.
            if (!_matcher.FindRows(i, withCombinations: _slotMachineModel.HearsPayouts))
                continue;
            record._paylineIndex = i;
            record._positions = _payLines[i];
            // The record still holds the former line's results, which would otherwise be added
            // again under this line's index.
            record._results.Clear();
            // A line holds one row index for each reel: positions 1, 0, 1 read board[0][1],
            // board[1][0] and board[2][1].
            for (int reel = 0; reel < _symbolsPerPayline; reel++)
                record._originalSymbols[reel] = board[reel][record._positions[reel]]._symbolValue;
            for (int block = 0; block < _matcher.Found.Length; block++)
                // each round takes away the lowest bit
                for (ulong rows = _matcher.Found[block]; rows != 0; rows &= rows - 1)
                {
                    // Found is a bit set with 64 paytable rows to a block, so bit 3 of block 1 is
                    // row 67. Rows come out in rising order.
                    int row = block * 64 + BitOperations.TrailingZeroCount(rows);
                    ProcessRow(record, _payoutTable._payOuts[row]);
                }
            // Keep has already added the wins of the two checks; this hands on what was put into
            // _results while the rows were processed.
            AddToWins(i, record._results);
        }
        return EndResolution(board);
    }

    /// <summary>Counts a row's symbols from the left end of the line.</summary>
    public void CheckOnLeft(ProcessPaylineData data, PayoutTable.Entry payEntry, int count)
    {
        var source = payEntry._source;
        // A count longer than the line can't match, and the loop below would read past its end.
        if (source._type == PayoutTable.Source.Type.Combination || count > data._originalSymbols.Length)
            return;
        // Only the first count reels are looked at. With count 3, source A and a line A, W, A, B,
        // the win stands if W may stand in for A; B plays no part until count 4, which then fails.
        for (int reel = 0; reel < count; reel++)
        {
            var drawn = data._originalSymbols[reel];
            if (IsNamedBy(source, drawn))
                continue;
            if (!CanStandIn(source, drawn, reel))
                return;
            data._symbols[reel] = source._symbol;
        }
        bool isGroup = source._type == PayoutTable.Source.Type.SymbolsGroup;
        var win = NewWin();
        win.Init(_slotMachineModel, PaylineResultMatchType.InARow, source._symbol, count, isGroup,
            isGroup ? source._name : "", matchPositionStart: 0, numWays: 1);
        win._tag = "sr:onleft";
        Keep(win, data);
    }

    /// <summary>Counts a row's symbols anywhere on the line.</summary>
    public void CheckOnAny(ProcessPaylineData data, PayoutTable.Entry payEntry, int count)
    {
        var source = payEntry._source;
        if (source._type != PayoutTable.Source.Type.SymbolValue)
        {
            // a search would say it for each of its boards
            if (!Recycles)
                Logger.LogError("Source type not supported.");
            return;
        }
        _anyMatches.Clear();
        // Goes from the left and stops once enough cells are found. For A with count 2, the line
        // B, A, C, A gives reels 1 and 3, and further A's would be left out.
        for (int reel = 0; reel < data._originalSymbols.Length && _anyMatches.Count < count; reel++)
        {
            var drawn = data._originalSymbols[reel];
            if (drawn != source._symbol)
            {
                if (!CanSubstitute(drawn, source._symbol, reel))
                    continue;
                data._symbols[reel] = source._symbol;
            }
            _anyMatches.Add(new(reel, data._positions[reel]));
        }
        if (_anyMatches.Count < count)
            return;
        var win = NewWin();
        // made as an anywhere win, so that the payout is this row's own and not the symbol's first
        win.Init(_slotMachineModel, PaylineResultMatchType.Scatter, source._symbol, count, isGroupMatch: false, "",
            matchPositionStart: 0, numWays: 1);
        // Replaces the payout that Init worked out. The match type is changed only after Init,
        // which needs Scatter to take the anywhere path.
        win._payOut = win.NormalizePayout(payEntry.GetPayout(count));
        win._showPayline = true;
        win._match = PaylineResultMatchType.InARow;
        win._tag = "sr:onany";
        win._realSymbolPositions.AddRange(_anyMatches);
        Keep(win, data);
    }

    /// <summary>
    /// Scratch list of CheckOnAny, kept to save an allocation for each call. It is cleared at the
    /// next call, so a win must take its entries and not the list.
    /// </summary>
    private readonly List<SymbolPosition> _anyMatches = [];

    /// <summary>
    /// Tries a row's counts one by one, so a run of four can make a win for count 3 and another for
    /// count 4 when both pay. A combination row is then passed to InvokeOnProcessPayout.
    /// </summary>
    private void ProcessRow(ProcessPaylineData record, PayoutTable.Entry row)
    {
        record._originalSymbols.CopyTo(record._symbols, 0);
        for (int count = 1; count <= row._payouts.Length; count++)
        {
            // The pay for a count lies at index count - 1; counts that the paytable doesn't name
            // hold 0 there.
            if (row._payouts[count - 1] <= 0)
                continue;
            if (row._detectionMode == PayoutTable.DetectionMode.OnAny)
                CheckOnAny(record, row, count);
            else
                CheckOnLeft(record, row, count);
        }
        if (row._source._type != PayoutTable.Source.Type.Combination)
            return;
        _slotMachineModel.InvokeOnProcessPayout(row, record);
        // Wins without a record get a copy of this one, because the shared record changes with the
        // next line.
        foreach (var win in record._results)
            win._processPaylineData ??= new ProcessPaylineData(record);
    }

    /// <summary>
    /// Files a win under its line with a copy of the record, as the next row overwrites _symbols in
    /// the shared one. The win's positions are set from the copy for the same reason.
    /// </summary>
    private void Keep(PaylineResult win, ProcessPaylineData data)
    {
        var copy = NewRecord();
        copy.CopyFrom(data);
        win._processPaylineData = copy;
        win.SetPositionsFromLine(copy._positions);
        AddToWins(data._paylineIndex, win);
    }

    internal static bool IsNamedBy(PayoutTable.Source source, SymbolValue drawn) =>
        source._type == PayoutTable.Source.Type.SymbolsGroup
            ? source._symbols.Contains(drawn)
            : source._symbol == drawn;

    internal bool CanStandIn(PayoutTable.Source source, SymbolValue drawn, int reel) =>
        source._type == PayoutTable.Source.Type.SymbolsGroup
            ? CanSubstitute(drawn, source._symbols, reel)
            : CanSubstitute(drawn, source._symbol, reel);
}
