using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the badge and the countdown of a sale go down and dark with a cabinet's coin-store button.</summary>
public sealed class CustomSlotMachineButtonSaleObjects : Component
{
    public CustomSlotMachineButton? _parentButton;
    public Label? _saleTimerText;
    public Label? _saleTagText;
    public Picture? _saleTag;
    public TextStyle? _saleTimerTextDimmedMaterial;
    public TextStyle? _saleTagTextDimmedMaterial;
    public Color _saleTagDimmedColor = new(0.5f, 0.5f, 0.5f);
    public float _distanceToMoveWhenPressed = 3;

    private TextStyle _saleTimerTextDefaultMaterial = null!;
    private TextStyle _saleTagTextDefaultMaterial = null!;

    protected override void OnCreated()
    {
        _saleTimerTextDefaultMaterial = _saleTimerText!.Style;
        _saleTagTextDefaultMaterial = _saleTagText!.Style;
        _parentButton!.OnPressedToggled += pressed => Node.LocalPosition += new Vector3(0,
            pressed ? -_distanceToMoveWhenPressed : _distanceToMoveWhenPressed, 0);
        _parentButton.OnHighlightToggled += ShowLit;
    }

    private void ShowLit(bool lit)
    {
        _saleTimerText!.Style = (lit ? null : _saleTimerTextDimmedMaterial) ?? _saleTimerTextDefaultMaterial;
        _saleTagText!.Style = (lit ? null : _saleTagTextDimmedMaterial) ?? _saleTagTextDefaultMaterial;
        _saleTag?.Color = lit ? Color.White : _saleTagDimmedColor;
    }
}
