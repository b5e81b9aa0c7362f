namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>
    /// Every cell that holds the symbol, reel by reel from the top.
    /// They are added to a given list, for rules that try many boards.
    /// </summary>
    public static List<SymbolPosition> GetSymbolPositions(SymbolValue sym, SymbolSpriteData[][] board,
        List<SymbolPosition>? found = null)
    {
        found ??= [];
        for (int reel = 0; reel < board.Length; reel++)
            GetSymbolPositionsOnReel(sym, board, reel, found);
        return found;
    }

    /// <summary>Every cell of one reel that holds the symbol, from the top.</summary>
    public static List<SymbolPosition> GetSymbolPositionsOnReel(SymbolValue sym, SymbolSpriteData[][] board,
        int reelId, List<SymbolPosition>? found = null)
    {
        found ??= [];
        for (int row = 0; row < board[reelId].Length; row++)
            if (board[reelId][row]._symbolValue == sym)
                found.Add(new(reelId, row));
        return found;
    }

    /// <summary>How many of the given cells hold the symbol.</summary>
    public static int GetSymbolCountOnPositions(SymbolValue sym, SymbolSpriteData[][] board,
        List<SymbolPosition> positions) =>
        positions.Count(position => board[position._reel][position._position]._symbolValue == sym);

    /// <summary>A board of bare cells with the same symbols.</summary>
    public static SymbolSpriteData[][] CloneBoard(SymbolSpriteData[][] board) =>
        Array.ConvertAll(board, reel => Array.ConvertAll(reel, cell => new SymbolSpriteData(cell._symbolValue)));
}
