using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One way of filling a page of the paytable.</summary>
public abstract class BaseLayout
{
    public PaytablePage.Layout _layout;

    /// <summary>All that is shown for this layout.</summary>
    public Node? _t;

    /// <summary>Where the layout's cells go.</summary>
    public Node _root = null!;

    protected static SlotMachineModel Model => SlotMachine.instance!._model!;

    /// <summary>Fills the page, or leaves it empty and complains when the data are not its own.</summary>
    public abstract void SetData(PaytablePage page, object?[] data);

    protected static void Refuse(object?[] data, int expected) =>
        Logger.LogError(data.Length == expected ? "Wrong argument type." : "Wrong arguments.");

    /// <summary>One cell that fills a place.</summary>
    protected static PaytableSymbol CellIn(Node place, Template cell) =>
        place.Shelve<PaytableSymbol>(cell, count: 1, y: 0, place.Box!.Height, place.Box.Width)[0];

    /// <summary>Tiles with their amounts, side by side in a band of the root.</summary>
    protected void AddShelf(List<Symbol> symbols, Template cell, float y, float height, float widest)
    {
        var tiles = _root.Shelve<PaytableSymbol>(cell, symbols.Count, y, height, widest);
        foreach (var (tile, symbol) in tiles.Zip(symbols))
            tile.LoadSymbol(symbol, showBackground: true, showExpandedView: false, showPayouts: true,
                ignoreScale: false, showPayoutsUnder: false);
    }
}
