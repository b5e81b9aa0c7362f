/*
 * Puts the symbols it is given on a single shelf of full height, with tiles at most 520 wide, and
 * refuses other data.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tall symbols with their amounts beside them.</summary>
public sealed class LayoutTallSymbols : BaseLayout
{
    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is [List<Symbol> symbols, Template cell])
            AddShelf(symbols, cell, y: 0, _root.Box!.Height, widest: 520);
        else
            Refuse(data, 2);
    }
}
