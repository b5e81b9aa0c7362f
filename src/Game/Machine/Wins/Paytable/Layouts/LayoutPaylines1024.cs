/*
 * Explains wins without paylines through a text, a caption and an example board. SetData picks the
 * winning cells by the theme's kind of pay, gives them one symbol and deals the others over the
 * remaining cells. The board follows the machine's reels, so reels of unequal height keep their
 * shape.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>How a machine without lines pays: words, and a win on a board of its own shape and symbols.</summary>
public sealed class LayoutPaylines1024 : BaseLayout
{
    public PaytableBoard _board = null!;
    public Label? _caption;
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [string text])
        {
            Refuse(data, 1);
            return;
        }
        var theme = Model._themeConfig!;
        (int Reel, int Row)[] win = theme._useIslandPays
            ? [(1, 1), (1, 2), (2, 0), (2, 1), (3, 1)]
            : [(0, 1), (1, 0), (1, 2), (2, 1)];
        _text?.Text = text;
        _caption?.Text = theme._useIslandPays ? "An island of 5" : "1 x 2 x 1 = 2 ways of three symbols";

        string[] letters = [.. theme._symbols.Where(IsPlain).Select(symbol => symbol._value).OrderDescending()
            .Select(SlotMachineSpinResolverModel.SymbolValueToString)];
        // One symbol plays the win and at least one other must fill the rest, or the remainder
        // below would divide by zero. The words are already set by then.
        if (letters.Length < 2)
            return;
        var reels = Model._reelsConfig!._reels;
        var board = new string[reels.Length];
        var dealt = 0;
        for (var reel = 0; reel < reels.Length; reel++)
        {
            // Only visible cells are looked up, so a winning place outside a smaller machine drops
            // out.
            var cells = new string[reels[reel]._numSymbolsVisible];
            for (var row = 0; row < cells.Length; row++)
                if (win.Contains((reel, row)))
                    cells[row] = letters[0] + "*";
                else
                {
                    // Dealt in turn, the other symbols don't come close enough to look like a win of their own.
                    cells[row] = letters[^(1 + dealt % (letters.Length - 1))];
                    dealt++;
                }
            board[reel] = string.Join(' ', cells);
        }
        _board.Show(board, []);
    }

    private static bool IsPlain(Symbol symbol) =>
        symbol._value is > SymbolValue.None and <= Symbol.MAX_MID_SYMBOL
        && !symbol._paytableHints._isTallSymbol && !symbol._paytableHints._hidden;
}
