using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Lets the player pick one of the <see cref="OptionPickScreenButton"/>s below it. It never closes without a pick.
/// </summary>
public sealed class OptionPickScreen : FreeSpinsWindow
{
    private const float FadeTime = 0.35f, SwingTime = 0.4f;

    /// <summary>May have the clips "in", "picked" and "out".</summary>
    public Animator? _animator;

    /// <summary>Seconds until the options can be touched.</summary>
    public float _readyAfter = 1;

    /// <summary>Seconds from the pick until the screen closes.</summary>
    public float _pickTime = 1.2f;

    /// <summary>How dark the machine gets behind the screen.</summary>
    public float _blackAlpha;

    /// <summary>Moves sideways to the picked option.</summary>
    public Node? _spotlight;
    public SoundClip? _showSound, _hideSound;

    private List<OptionPickScreenButton> _options = [];
    private bool _picked;

    /// <summary>Raised once, with the picked option.</summary>
    public event Action<OptionPickScreenButton>? OnOptionSelect;

    /// <summary>Brings the options in; they can be touched a moment later.</summary>
    public void Show()
    {
        _shown = true;
        _options = Node.GetAllBelow<OptionPickScreenButton>(includeHidden: true);
        foreach (var option in _options)
        {
            option.Interactable = false;
            option.Clicked += () => Pick(option);
        }
        Play("in");
        _showSound.Play();
        Tweens.After(this, _readyAfter, () => _options.ForEach(option => option.Interactable = !_picked));
    }

    /// <summary>Plays its way out. Refuses while it counts as shown, which ends a moment after the pick.</summary>
    public override void Hide()
    {
        if (_shown || _hiding)
            return;
        _hiding = true;
        Play("out");
        _hideSound.Play();
        _onClose.Raise();
    }

    /// <summary>Who can't be asked any more gets the first option.</summary>
    public override void HideImmediately()
    {
        if (_options.Count > 0)
            Pick(_options[0]);
        _shown = false;
        Node.Active = false;
    }

    public override void SetBlackStatus(bool status) =>
        UiManager.instance.OrNull()?.SetBlackStatus(status, animated: true, FadeTime, delay: 0, _blackAlpha);

    private void Pick(OptionPickScreenButton picked)
    {
        if (_picked)
            return;
        _picked = true;
        foreach (var option in _options)
            option.Settle(option == picked);
        Play("picked");
        _spotlight?.MoveTo(_spotlight.Position with { X = picked.Node.Position.X }, SwingTime).Ease(Ease.OutCubic);
        OnOptionSelect.Raise(picked);
        Tweens.After(this, _pickTime, () => _shown = false);
    }

    private void Play(string clip)
    {
        if (_animator?.Has(clip) == true)
            _animator.Play(clip);
    }
}
