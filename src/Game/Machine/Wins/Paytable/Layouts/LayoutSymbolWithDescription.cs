using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One symbol, what it wins, and words about it.</summary>
public sealed class LayoutSymbolWithDescription : BaseLayout
{
    public Label? _caption;
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [Symbol symbol, Template cell, Symbol.PaytableHints hints])
        {
            Refuse(data, 3);
            return;
        }
        CellIn(_root, cell).LoadSymbol(symbol, showBackground: false, showExpandedView: false,
            showPayouts: true, ignoreScale: true, showPayoutsUnder: true);
        _text?.Text = page._paytable.GenerateBodyText(symbol, hints);
        // The window writes the main page's details already.
        _caption?.Text = hints == symbol._paytableHints ? "" : hints._captionDetails;
    }
}
