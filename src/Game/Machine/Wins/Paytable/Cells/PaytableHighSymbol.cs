using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A symbol's name and description without its art, for a page that a theme lays out by hand.</summary>
public sealed class PaytableHighSymbol : Component
{
    public Label _title = null!;
    public Label _desc = null!;

    /// <summary>Shown from the start, if the template names one.</summary>
    public Symbol? _symbol;

    /// <summary>Writes a symbol's name and description.</summary>
    public void LoadSymbol(Symbol symbol)
    {
        _title.Text = symbol._name.ToUpperInvariant();
        _desc.Text = symbol._desc;
    }

    protected override void OnStart()
    {
        if (_symbol != null)
            LoadSymbol(_symbol);
    }
}
