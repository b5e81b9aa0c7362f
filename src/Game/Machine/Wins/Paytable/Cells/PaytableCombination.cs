using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A tile with one line of mixed symbols, its name and what it wins.</summary>
public sealed class PaytableCombination : Component
{
    public PaytableBoard _board = null!;
    public Label _name = null!;
    public Node _panelPayouts = null!;
    public Template _row = null!;

    /// <summary>The symbols of the win's source are the example.</summary>
    public void Show(PaytablePay pay)
    {
        _name.Text = pay.Source._name.ToUpperInvariant();
        _board.Show([.. pay.Source._symbols.Select(SlotMachineSpinResolverModel.SymbolValueToString)], []);
        PaytableRow.List(_row, _panelPayouts, [pay], 44);
    }
}
