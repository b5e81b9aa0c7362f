namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>The win of a combination's row on the line that is being looked at.</summary>
    public PaylineResult NewCombinationWin(ProcessPaylineData data, PayoutTable.Entry row, int count,
        SymbolValue[] replacedSymbols)
    {
        var record = NewRecord();
        record.CopyFrom(data);
        replacedSymbols.CopyTo(record._symbols, 0);
        var win = NewWin();
        // made as an anywhere win at first: for one in a row, Init would look for a group of that name
        win.Init(_slotMachineModel, PaylineResultMatchType.Scatter, row._source._symbol, count, isGroupMatch: true,
            row._source._name, matchPositionStart: 0, numWays: 1);
        win._match = PaylineResultMatchType.InARow;
        win._processPaylineData = record;
        win.SetPositionsFromLine(record._positions);
        win._payOut = win.NormalizePayout(row.GetPayout(count));
        win._showPayline = true;
        return win;
    }
}
