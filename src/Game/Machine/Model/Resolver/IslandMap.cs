using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quillmarsh.Game;

/// <summary>
/// Tells from which cells of a board the search for islands can find something. Each cell is one bit,
/// so a few shifts rule out nearly every cell before a board is copied for it.
/// </summary>
internal sealed class IslandMap
{
    // bits from one reel to the next; the one after a reel's last row stays empty, so that nothing spills over
    private const int Stride = 64 / SlotMachineModel.MAX_REELS;

    private readonly ulong[] _cellsOf = new ulong[(int)SymbolValue.END_ENUM + 1];
    private readonly List<(SubstitutionInfo Rule, ulong Cells)> _substitutes = [];
    private ulong _substituted;

    // false for a board with more cells than bits, on which nothing is ruled out
    private bool _fits;

    /// <summary>Takes in a board's symbols and where its substitutes lie.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Prepare(SymbolSpriteData[][] board, List<SubstitutionInfo> rules)
    {
        Array.Clear(_cellsOf);
        _substitutes.Clear();
        _substituted = 0;
        _fits = board.Length <= SlotMachineModel.MAX_REELS;
        for (int reel = 0; reel < board.Length; reel++)
        {
            _fits &= board[reel].Length < Stride;
            for (int row = 0; row < board[reel].Length; row++)
                _cellsOf[(int)board[reel][row]._symbolValue] |= Bit(reel, row);
        }
        foreach (var rule in rules)
        {
            ulong cells = _cellsOf[(int)rule._symbol];
            for (int reel = 0; reel < board.Length && cells != 0; reel++)
                if (!rule.AppliesTo(reel))
                {
                    ulong allOfReel = Bit(reel + 1, 0) - Bit(reel, 0);
                    cells &= ~allOfReel;
                }
            if (cells != 0)
                _substitutes.Add((rule, cells));
        }
    }

    /// <summary>
    /// True when an island around the cell may be large enough, or when its turn is the first to use up a
    /// substitute: the search marks it then, and no later one starts there.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public bool TakeTurn(int reel, int row, SymbolValue symbol)
    {
        ulong standIns = 0;
        foreach (var (rule, cells) in _substitutes)
            if (symbol != SymbolValue.None && symbol != rule._symbol && !rule._except.Contains(symbol))
                standIns |= cells;
        bool usesUp = (standIns & ~_substituted) != 0;
        _substituted |= standIns;

        ulong land = _cellsOf[(int)symbol] | standIns;
        ulong island = Bit(reel, row);
        for (int step = 1; step < SlotMachineSpinResolverModel.MIN_ISLAND_MATCH_COUNT; step++)
        {
            ulong neighbours = (island << 1) | (island >> 1) | (island << Stride) | (island >> Stride);
            island |= neighbours & land;
        }
        return !_fits || usesUp
            || BitOperations.PopCount(island) >= SlotMachineSpinResolverModel.MIN_ISLAND_MATCH_COUNT;
    }

    private static ulong Bit(int reel, int row) => 1ul << (reel * Stride + row);
}
