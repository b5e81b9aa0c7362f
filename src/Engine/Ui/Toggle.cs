namespace Quillmarsh.Engine;

/// <summary>A switch that a click turns on or off.</summary>
public class Toggle : Control
{
    private bool _isOn;

    /// <summary>Raised with the new state, whoever changed it, unless he asked for silence.</summary>
    public event Action<bool>? Changed;

    public Node? OnGraphic;
    public Node? OffGraphic;

    public bool IsOn { get => _isOn; set => Set(value); }

    public void Set(bool on, bool notify = true)
    {
        if (_isOn == on)
            return;
        _isOn = on;
        Refresh();
        if (notify)
            Changed.Raise(on);
    }

    protected internal override void OnPointerUp(in Touch touch, bool inside)
    {
        if (inside)
            Set(!_isOn);
    }

    protected override void ShowState()
    {
        if (OnGraphic.Exists())
            OnGraphic.Active = _isOn;
        if (OffGraphic.Exists())
            OffGraphic.Active = !_isOn;
    }
}
