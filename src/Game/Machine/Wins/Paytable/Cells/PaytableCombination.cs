using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A tile with one line of mixed symbols, its name and what it wins.</summary>
public sealed class PaytableCombination : Component
{
    public PaytableBoard _board = null!;
    public Label _name = null!;
    public Node _panelPayouts = null!;
    public Template _row = null!;
    public float _rowHeight = 44;
    public Label? _explanation;

    /// <summary>Shows a win, with the symbols of its source as the example.</summary>
    public void Show(PaytablePay pay) =>
        Show(pay, [.. pay.Source._symbols.Select(SlotMachineSpinResolverModel.SymbolValueToString)]);

    /// <summary>Shows a win with its rule's own examples and words.</summary>
    public void Explain(PaytablePay pay, CustomCombinationPayouts.CombinationBase rule)
    {
        Show(pay, rule._examples);
        _explanation!.Text = rule._explanation;
    }

    private void Show(PaytablePay pay, string[] reels)
    {
        _name.Text = pay.Source._name.ToUpperInvariant();
        _board.Show(reels, []);
        PaytableRow.List(_row, _panelPayouts, [pay], _rowHeight);
    }
}
