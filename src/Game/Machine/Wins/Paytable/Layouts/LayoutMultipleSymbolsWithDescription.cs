using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Several symbols, one under the other, that share a text and perhaps a group's amounts.</summary>
public sealed class LayoutMultipleSymbolsWithDescription : BaseLayout
{
    public Label? _caption;
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [List<Symbol> { Count: > 0 } symbols, Template cell, MultiSymbolPaytablePageConfig config, null or PayoutTable.Entry])
        {
            Refuse(data, 4);
            return;
        }
        var (hints, group) = (config._paytableInfoForMultiSymbolPage, data[3] as PayoutTable.Entry);
        var (count, spacing, top) = (symbols.Count + (group == null ? 0 : 1), config._customSymbolSpacingOnMultiSymbolPage, config._customTopPaddingOnMultiSymbolPage);
        var pitch = (_root.Box!.Height - top + spacing) / count;
        for (var i = 0; i < count; i++)
        {
            var tile = _root.Shelve<PaytableSymbol>(cell, 1, top + i * pitch, pitch - spacing, _root.Box.Width)[0];
            var custom = i == symbols.Count - 1 && hints._customPayouts.Length > 0 ? hints._customPayouts : null;
            if (i == symbols.Count)
                tile.LoadGroup(group!, showBackground: false, symbols, "");
            else
                tile.LoadSymbol(symbols[i], showBackground: false, showExpandedView: false, custom != null || config._showGroupPayouts, ignoreScale: true, showPayoutsUnder: false, custom);
        }
        _text?.Text = page._paytable.GenerateBodyText(symbols[0], hints);
        _caption?.Text = hints._captionDetails;
    }
}
