using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Several symbols, one under the other, that share a text and perhaps a group's amounts.</summary>
public sealed class LayoutMultipleSymbolsWithDescription : BaseLayout
{
    public Node _groupRoot = null!;
    public Label? _caption;
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [List<Symbol> symbols, Template cell, MultiSymbolPaytablePageConfig config,
                null or PayoutTable.Entry]
            || symbols.Count == 0)
        {
            Refuse(data, 4);
            return;
        }
        var hints = config._paytableInfoForMultiSymbolPage;
        var spacing = config._customSymbolSpacingOnMultiSymbolPage;
        var top = config._customTopPaddingOnMultiSymbolPage;
        if (data[3] is PayoutTable.Entry group)
            CellIn(_groupRoot, cell).LoadGroup(group, showBackground: true, symbols, "");
        else
            // Without a group's tile the symbols have the whole width; 12 is their top in the template too.
            _root.Put(0, 12, _groupRoot.Parent!.Box!.Width, _root.Box!.Height);
        var pitch = (_root.Box!.Height - top + spacing) / symbols.Count;
        for (var i = 0; i < symbols.Count; i++)
        {
            var tile = _root.Shelve<PaytableSymbol>(cell, 1, top + i * pitch, pitch - spacing, _root.Box.Width)[0];
            // The page's own amounts are for all its symbols, so they stand only once: at the last.
            var isLast = i == symbols.Count - 1;
            var custom = isLast && hints._customPayouts.Length > 0 ? hints._customPayouts : null;
            var showPayouts = custom != null || config._showGroupPayouts;
            tile.LoadSymbol(symbols[i], showBackground: false, showExpandedView: false, showPayouts,
                ignoreScale: true, showPayoutsUnder: false, custom);
        }
        _text?.Text = page._paytable.GenerateBodyText(symbols[0], hints);
        _caption?.Text = hints._captionDetails;
    }
}
