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

        string[] letters = [.. theme._symbols.Where(symbol => symbol is { _value: > SymbolValue.None and <= Symbol.MAX_MID_SYMBOL, _paytableHints: { _isTallSymbol: false, _hidden: false } })
            .Select(symbol => symbol._value).OrderDescending()
            .Select(SlotMachineSpinResolverModel.SymbolValueToString)];
        if (letters.Length < 2)
            return;
        // Dealt in turn, the other symbols don't come close enough to look like a win of their own.
        var dealt = 0;
        string Other() => letters[^(1 + dealt++ % (letters.Length - 1))];
        _board.Show([.. Model._reelsConfig!._reels.Select((rows, reel) =>
            string.Join(' ', Enumerable.Range(0, rows._numSymbolsVisible).Select(row => win.Contains((reel, row)) ? letters[0] + "*" : Other())))], []);
    }
}
