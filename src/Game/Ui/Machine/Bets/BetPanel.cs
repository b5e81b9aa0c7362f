using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Something that a tap on the bet opens and the next tap closes, with an arrow that tells which.</summary>
public abstract class BetPanel : Component
{
    protected const float MOVE_TIME = 0.2f;

    public Node _mainPanel = null!;
    public Node? _arrow;

    /// <summary>The panel is open or opening.</summary>
    public bool _shown { get; private set; }

    /// <summary>Opens the panel, or closes it when it is open.</summary>
    [Bindable]
    public void OnShow() => Set(!_shown);

    /// <summary>Closes the panel if it is open.</summary>
    public void Hide() => Set(false);

    protected abstract void Open();

    protected abstract void Close();

    private void Set(bool shown)
    {
        if (shown == _shown)
            return;
        _shown = shown;
        Tween.Kill(this);
        _arrow?.TurnTo(shown ? 180 : 0, MOVE_TIME).Id(this);
        if (shown)
            Open();
        else
            Close();
    }
}
