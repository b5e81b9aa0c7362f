namespace Quillmarsh.Game;

/// <summary>Makes the scatter wins that rules add to a board's own.</summary>
internal static class ScatterWins
{
    /// <summary>A win that pays nothing yet; with a group's name it is that group's.</summary>
    public static PaylineResult Make(SlotMachineModel model, SymbolValue symbol, int count, string groupName,
        List<SymbolPosition> positions, bool payoutOnly)
    {
        var win = model._spinResolver.NewWin();
        win.Init(model, PaylineResultMatchType.Scatter, symbol, count, isGroupMatch: groupName != "",
            groupName, matchPositionStart: 0, numWays: 1);
        win.SetPositionsFromList(positions);
        win._awardPayoutOnly = payoutOnly;
        return win;
    }
}
