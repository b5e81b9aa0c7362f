/*
 * Shows a symbol twice, expanded without wins and normal with them, and adds the paytable's text.
 * CellIn sizes each tile before LoadSymbol measures it.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A symbol before and after it has grown over its reel.</summary>
public sealed class LayoutExpandingSymbol : BaseLayout
{
    public Node _rootExpanded = null!;
    public Node _rootNormal = null!;
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [Symbol symbol, Template cell])
        {
            Refuse(data, 2);
            return;
        }
        CellIn(_rootExpanded, cell).LoadSymbol(symbol, showBackground: false, showExpandedView: true,
            showPayouts: false, ignoreScale: false, showPayoutsUnder: false);
        // showPayoutsUnder also lets the hints' custom heights take effect, and ignoreScale leaves
        // template art at scale one.
        CellIn(_rootNormal, cell).LoadSymbol(symbol, showBackground: false, showExpandedView: false,
            showPayouts: true, ignoreScale: true, showPayoutsUnder: true);
        _text?.Text = page._paytable.GenerateBodyText(symbol, symbol._paytableHints);
    }
}
