using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A button that ticks and unticks a mark.</summary>
public class CanvasToggleControl : Component
{
    /// <summary>The mark is ticked. A template gives the opposite: the control flips itself when it starts.</summary>
    public bool _on = true;
    public Node? _mark;

    public event Action<bool>? OnStateChanged;

    public bool _Enabled
    {
        get => _on;
        set
        {
            if (_on == value)
                return;
            _on = value;
            _mark?.Active = value;
            OnStateChanged.Raise(value);
        }
    }

    /// <summary>Ticks or unticks the mark.</summary>
    [Bindable]
    public void OnClick() => _Enabled = !_on;

    protected override void OnStart()
    {
        if (Get<Button>() is { } button)
            button.Clicked += OnClick;
        OnClick();
    }
}
