/*
 * Lays symbols out as tiles on one shelf or two. SetData drops the empty symbols, then picks the
 * split, the upper shelf's height and the widest tile from how many are left and whether letters
 * and pictures are mixed; AddShelves turns that into one tile width for both shelves. The list
 * must hold pictures before letters, since a mixed list is cut by count alone.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Symbols with their amounts: pictures above letters, or one kind on as many shelves as suit it.</summary>
public sealed class LayoutSymbols : BaseLayout
{
    private const int MOST_ON_A_SHELF = 9;
    private const int MOST_ROWS_ON_A_SMALL_TILE = 4;
    private const float GAP = 12;
    private const float PICTURES_SHARE = 0.551f;
    private const float NARROW = 184;
    private const float WIDE = 256;
    private const float WIDEST = 344;

    /// <summary>True when both kinds find room on one page.</summary>
    public static bool FitOnOnePage(List<Symbol> mid, List<Symbol> low, SlotMachineModel model) =>
        Math.Max(mid.Count, low.Count) <= MOST_ON_A_SHELF && HaveFewRows([.. mid, .. low], model);

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [List<Symbol> given, Template cell])
        {
            Refuse(data, 2);
            return;
        }
        var symbols = given.FindAll(symbol => symbol._value != SymbolValue.None);
        var height = _root.Box!.Height;
        var lows = symbols.Count(PaytableKinds.IsLow);
        // A few symbols, or long lists of amounts, need one high shelf.
        if (symbols.Count <= 4 || !HaveFewRows(symbols, Model))
        {
            AddShelf(symbols, cell, y: 0, height, WIDE);
            return;
        }
        var hasBothKinds = lows > 0 && lows < symbols.Count;
        // Ten symbols with four letters split into six above and four below; ten of one kind split
        // five and five, and seven split four and three.
        if (symbols.Count > 8 && hasBothKinds)
            AddShelves(symbols, above: symbols.Count - lows, cell, height * PICTURES_SHARE, NARROW);
        else
        {
            var widest = symbols.Count > 6 ? WIDE : WIDEST;
            AddShelves(symbols, above: (symbols.Count + 1) / 2, cell, (height - GAP) / 2, widest);
        }
    }

    private static bool HaveFewRows(List<Symbol> symbols, SlotMachineModel model) =>
        symbols.TrueForAll(symbol => PaytablePay.Of(symbol, model).Count <= MOST_ROWS_ON_A_SMALL_TILE);

    private void AddShelves(List<Symbol> symbols, int above, Template cell, float upperHeight, float widest)
    {
        var most = Math.Max(above, symbols.Count - above);
        // The fuller shelf sets the width for both. One GAP is added because n tiles have only n -
        // 1 gaps: five tiles on a width of 1000 get floor(1012 / 5 - 12) = 190, and 5 * 190 + 4 *
        // 12 = 998 fits.
        var width = Math.Min(widest, MathF.Floor((_root.Box!.Width + GAP) / most - GAP));
        AddShelf(symbols[..above], cell, y: 0, upperHeight, width);
        AddShelf(symbols[above..], cell, upperHeight + GAP, _root.Box.Height - upperHeight - GAP, width);
    }
}
