namespace Quillmarsh.Game;

/// <summary>Finds and makes the scatter wins that rules add to a board's own.</summary>
internal static class ScatterWins
{
    /// <summary>Adds the symbol's places, reel by reel from the top.</summary>
    public static void Find(SymbolSpriteData[][] board, SymbolValue symbol, List<SymbolPosition> positions)
    {
        for (var reel = 0; reel < board.Length; reel++)
            for (var row = 0; row < board[reel].Length; row++)
                if (board[reel][row]._symbolValue == symbol)
                    positions.Add(new(reel, row));
    }

    /// <summary>A win that pays nothing yet; with a group's name it is that group's.</summary>
    public static PaylineResult Make(SlotMachineModel model, SymbolValue symbol, int count, string groupName, List<SymbolPosition> positions, bool payoutOnly)
    {
        var win = model._spinResolver.NewWin();
        win.Init(model, PaylineResultMatchType.Scatter, symbol, count, groupName != "", groupName, 0, 1);
        win.SetPositionsFromList(positions);
        win._awardPayoutOnly = payoutOnly;
        return win;
    }
}
