/*
 * Finds symbols that win by their number on the board, wherever they lie. One pass over the cells
 * gathers the places of each symbol that has a rule in _globalMatches; then each of
 * _scatterWinSymbols with enough places gets a win, which is appended to the caller's list. The
 * lists in _globalMatches are shared by all calls and cleared at the start of each.
 */
namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>
    /// Their order is the order of the wins. A symbol outside this list is gathered if it has a
    /// rule, but makes no win.
    /// </summary>
    private static readonly SymbolValue[] _scatterWinSymbols =
        [SymbolValue.Hi_Bonus, SymbolValue.Hi_Scatter, SymbolValue.Xp_Star, SymbolValue.Jackpot_Symbol];

    // per symbol, where the scatter pass found it
    private readonly List<SymbolPosition>[] _globalMatches = NewMatches();

    /// <summary>Finds the wins of symbols that count anywhere on the board. They pay nothing themselves.</summary>
    public void GetScatterResults(SymbolSpriteData[][] board, ScatterMatchData data,
        SlotMachineModel slotMachineModel, List<PaylineResult> rv)
    {
        // one bit for each symbol that has a rule
        uint watched = 0;
        // A shift of a uint counts modulo 32, so symbol numbers must stay below 32 to have a bit
        // of their own.
        foreach (var rule in data._symbols)
            watched |= 1u << (int)rule._symbol;
        foreach (var matches in _globalMatches)
            if (matches.Count > 0)
                matches.Clear();

        for (int reel = 0; reel < board.Length; reel++)
            for (int row = 0; row < board[reel].Length; row++)
            {
                int symbol = (int)board[reel][row]._symbolValue;
                bool isWatched = ((watched >> symbol) & 1) != 0;
                if (isWatched)
                    _globalMatches[symbol].Add(new(reel, row));
            }

        foreach (var symbol in _scatterWinSymbols)
        {
            var matches = _globalMatches[(int)symbol];
            if (matches.Count == 0 || data.GetInfo(symbol) is not { } rule)
                continue;
            // With 3 needed outside and 2 during free spins, two cells win only in free spins.
            int needed = slotMachineModel._IsFreeSpinningOrWonFreeSpins ? rule._numRequiredFS : rule._numRequired;
            if (matches.Count < needed)
                continue;
            var win = NewWin();
            win.Init(slotMachineModel, PaylineResultMatchType.Scatter, symbol, matches.Count, isGroupMatch: false, "",
                matchPositionStart: 0, numWays: 1);
            win._tag = "sr:scatter";
            win.SetPositionsFromList(matches);
            rv.Add(win);
        }
    }

    private static List<SymbolPosition>[] NewMatches()
    {
        // One list for each value below END_ENUM, so that a symbol's number is its index.
        var matches = new List<SymbolPosition>[(int)SymbolValue.END_ENUM];
        for (int i = 0; i < matches.Length; i++)
            matches[i] = [];
        return matches;
    }
}
