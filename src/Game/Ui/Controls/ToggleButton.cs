using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>An on/off switch with a look for each state that fades into the other.</summary>
public class ToggleButton : Component
{
    public Renderer[] _onStates = [];
    public Renderer[] _offStates = [];
    public bool _state;
    public float _animationTime = 0.25f;

    /// <summary>Raised with the new state when the player has pressed.</summary>
    public event Action<bool>? _onPressEvent;

    /// <summary>Shows a state without telling anybody.</summary>
    public void UpdateState(bool state)
    {
        _state = state;
        Fade(_offStates, !state);
        Fade(_onStates, state);
    }

    /// <summary>Flips the switch and tells of that.</summary>
    [Bindable]
    public void ButtonPressed()
    {
        UpdateState(!_state);
        _onPressEvent.Raise(_state);
    }

    private void Fade(Renderer[] looks, bool visible)
    {
        foreach (var look in looks)
            look.FadeTo(visible ? 1 : 0, _animationTime).Ease(Ease.Linear);
    }
}
