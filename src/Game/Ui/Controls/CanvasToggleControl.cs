using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A button that ticks and unticks a mark.</summary>
public class CanvasToggleControl : Component
{
    /// <summary>In a template the opposite of the state to start with: the control flips itself once when it starts.</summary>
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

    /// <summary>Flips it.</summary>
    [Bindable]
    public void OnClick() => _Enabled = !_on;

    protected override void OnStart()
    {
        if (Get<Button>() is { } button)
            button.Clicked += OnClick;
        OnClick();
    }
}
