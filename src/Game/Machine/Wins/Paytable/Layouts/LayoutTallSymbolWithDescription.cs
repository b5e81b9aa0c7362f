/*
 * Shows one tall symbol without its amounts, and fills the text from the symbol's own description
 * by way of PaytableWords; data of any other shape is refused and leaves the text untouched.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A tall symbol and words about it.</summary>
public sealed class LayoutTallSymbolWithDescription : BaseLayout
{
    public Label? _text;

    public override void SetData(PaytablePage page, object?[] data)
    {
        if (data is not [Symbol symbol, Template cell])
        {
            Refuse(data, 2);
            return;
        }
        CellIn(_root, cell).LoadSymbol(symbol, showBackground: false, showExpandedView: false,
            showPayouts: false, ignoreScale: false, showPayoutsUnder: false);
        _text?.Text = PaytableWords.Fill(symbol._desc, Model);
    }
}
