namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>Every cell that holds the symbol, reel by reel from the top.</summary>
    public static List<SymbolPosition> GetSymbolPositions(SymbolValue sym, SymbolSpriteData[][] board)
    {
        var found = new List<SymbolPosition>();
        for (int reel = 0; reel < board.Length; reel++)
            found.AddRange(GetSymbolPositionsOnReel(sym, board, reel));
        return found;
    }

    public static List<SymbolPosition> GetSymbolPositionsOnReel(SymbolValue sym, SymbolSpriteData[][] board, int reelId)
    {
        var found = new List<SymbolPosition>();
        for (int row = 0; row < board[reelId].Length; row++)
            if (board[reelId][row]._symbolValue == sym)
                found.Add(new(reelId, row));
        return found;
    }

    /// <summary>How many of the given cells hold the symbol.</summary>
    public static int GetSymbolCountOnPositions(SymbolValue sym, SymbolSpriteData[][] board, List<SymbolPosition> positions)
    {
        int count = 0;
        foreach (var position in positions)
            if (board[position._reel][position._position]._symbolValue == sym)
                count++;
        return count;
    }

    /// <summary>A board of bare cells with the same symbols.</summary>
    public static SymbolSpriteData[][] CloneBoard(SymbolSpriteData[][] board) =>
        Array.ConvertAll(board, reel => Array.ConvertAll(reel, cell => new SymbolSpriteData(cell._symbolValue)));
}
