using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The badge and the countdown of a sale on a cabinet's coin-store button; they go down and dark with it.</summary>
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
    private DateTime _saleEndTime;
    private bool _hasEnd;
    private long _shownMinutes = -1;

    /// <summary>Shows what a sale gives and how long it lasts.</summary>
    public void SetUpSaleInfo(PromoInfo promo)
    {
        (_saleEndTime, _hasEnd, _shownMinutes) = (promo._endDateUTC, promo._endDateUTC > WallClock.UtcNow, -1);
        _saleTagText!.Text = promo.SaleTag();
        OnUpdate();
    }

    protected override void OnCreated()
    {
        (_saleTimerTextDefaultMaterial, _saleTagTextDefaultMaterial) = (_saleTimerText!.Style, _saleTagText!.Style);
        _parentButton!.OnPressedToggled += pressed => Node.LocalPosition += new Vector3(0, pressed ? -_distanceToMoveWhenPressed : _distanceToMoveWhenPressed, 0);
        _parentButton.OnHighlightToggled += ShowLit;
    }

    protected override void OnUpdate()
    {
        var minutes = Math.Max(0, (long)(_saleEndTime - ServerTimeManager.GetServerTimeUtcNow(true)).TotalMinutes);
        if (minutes != _shownMinutes)
            _saleTimerText!.Text = !_hasEnd ? "SALE" : $"SALE {minutes / 60:00}:{minutes % 60:00}";
        _shownMinutes = minutes;
    }

    private void ShowLit(bool lit)
    {
        _saleTimerText!.Style = (lit ? null : _saleTimerTextDimmedMaterial) ?? _saleTimerTextDefaultMaterial;
        _saleTagText!.Style = (lit ? null : _saleTagTextDimmedMaterial) ?? _saleTagTextDefaultMaterial;
        _saleTag?.Color = lit ? Color.White : _saleTagDimmedColor;
    }
}
