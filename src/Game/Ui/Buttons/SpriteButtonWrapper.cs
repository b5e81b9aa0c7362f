using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the frame switch, grey out and fade a button of the bars or of a machine.</summary>
public class SpriteButtonWrapper : Component
{
    /// <summary>What <see cref="Show"/> shows and hides; its own node when left empty.</summary>
    public Node? _go;

    /// <summary>The button; the one on this node when left empty.</summary>
    public Button? _button;

    public bool _animateAlpha = true;

    private Group? _group;
    private float _alpha = 1;
    private Tween? _fade;
    private bool _on = true;

    /// <summary>False keeps clicks away without a change of the looks.</summary>
    public new bool Enabled
    {
        get => _on;
        set
        {
            _on = value;
            _group?.Interactable = value;
        }
    }

    /// <summary>False greys the button out.</summary>
    public bool Interactable
    {
        set => _button?.Interactable = value;
    }

    public float Alpha
    {
        get => _alpha;
        set
        {
            _alpha = value;
            _group?.Alpha = value;
        }
    }

    /// <summary>Fades the button in or out; without a time, at once.</summary>
    public void Show(bool status, float animationTime)
    {
        if (!this.Exists() || !_go.Exists())
            return;
        _fade?.Kill();
        if (animationTime > 0 && _animateAlpha)
        {
            if (status)
                _go.Active = true;
            _fade = Tweens.Number(this, _alpha, status ? 1 : 0, animationTime, alpha => Alpha = alpha)
                .Ease(Ease.Linear);
            if (!status)
                _fade.OnDone(() => _go.Active = false);
            return;
        }
        if (_animateAlpha)
            Alpha = status ? 1 : 0;
        _go.Active = status;
    }

    protected override void OnCreated()
    {
        _go ??= Node;
        _button ??= Get<Button>();
        _group = _go.Require<Group>();
        _group.Interactable = _on;
        _group.Alpha = _alpha;
    }
}
