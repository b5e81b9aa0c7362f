using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The symbols of a group, each with its own amounts, and what any mix of them wins.</summary>
public sealed class LayoutSymbolsGroup : BaseLayout
{
    public Node _groupRoot = null!;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [List<Symbol> given, Template cell, PayoutTable.Entry entry])
        {
            Refuse(data, 3);
            return;
        }
        var symbols = given.FindAll(symbol => symbol._value != SymbolValue.None);
        // Narrower than high, since a wide tile would have its amounts beside the symbol.
        AddShelf(symbols, cell, y: 0, _root.Box!.Height, widest: Math.Min(256, _root.Box.Height - 40));
        var name = symbols.Select(symbol => symbol._paytableHints._groupNameOverride)
            .LastOrDefault(own => own.IsNotEmpty(), "");
        CellIn(_groupRoot, cell).LoadGroup(entry, showBackground: true, symbols, name);
    }
}
