/*
 * Keeps a sale's two texts and tag in step with one cabinet button by listening to its events. A
 * press or release shifts this node, and a change of highlight swaps the text styles and the tag's
 * colour. The parent button and both labels must be set before creation, which reads them
 * unchecked.
 */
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
        // Remembered before any dimming, as the labels' own styles are overwritten later.
        _saleTimerTextDefaultMaterial = _saleTimerText!.Style;
        _saleTagTextDefaultMaterial = _saleTagText!.Style;
        _parentButton!.OnPressedToggled += Move;
        _parentButton.OnHighlightToggled += ShowLit;
    }

    private void Move(bool pressed)
    {
        // The shift is relative, so each press needs its release: with 3, y goes from 10 to 7 and
        // back to 10.
        var way = pressed ? -_distanceToMoveWhenPressed : _distanceToMoveWhenPressed;
        Node.LocalPosition += new Vector3(0, way, 0);
    }

    private void ShowLit(bool lit)
    {
        // Without a dimmed style the text simply keeps its default one.
        var dimmedTimer = _saleTimerTextDimmedMaterial ?? _saleTimerTextDefaultMaterial;
        var dimmedTag = _saleTagTextDimmedMaterial ?? _saleTagTextDefaultMaterial;
        _saleTimerText!.Style = lit ? _saleTimerTextDefaultMaterial : dimmedTimer;
        _saleTagText!.Style = lit ? _saleTagTextDefaultMaterial : dimmedTag;
        _saleTag?.Color = lit ? Color.White : _saleTagDimmedColor;
    }
}
