using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Opens a feature: what was won, then the button that starts it. Left alone, it starts by itself.</summary>
public sealed class StaticFreeSpinStartScreen : FreeSpinsWindow
{
    private const float CountAt = 0.8f, ButtonAt = 1.4f, HideTime = 0.35f, BlackAlpha = 0.76f;

    /// <summary>Has the clips "in" and "out".</summary>
    public Animator? _animator;

    /// <summary>Counts up to the free spins that were won.</summary>
    public Label? _number;
    public SoundClip? _countSound;
    public SoundClip? _startSound;

    /// <summary>Seconds of a scene that plays before the count.</summary>
    public float _introTime;
    public SoundClip? _introSound;

    /// <summary>Seconds that the button waits.</summary>
    public float _patience = 5;

    /// <summary>Raised when the screen covers the machine.</summary>
    public Action? OnShowDescriptionPage;

    /// <summary>Raised when the screen has gone and the feature may start.</summary>
    public Action? OnShowStartPage;

    private bool _canStart;
    private bool _autoDestroy;

    /// <summary>Covers the machine and counts the spins.</summary>
    public void Show(bool autoDestroy)
    {
        _shown = true;
        _autoDestroy = autoDestroy;
        FullScreenWindow.WindowIsShowing(this, setBlack: true);
        _animator!.Play("in");
        StartRoutine(Present(SlotMachine.instance.OrNull()?._model?._numFreeSpins ?? 0));
    }

    /// <summary>Starts the feature, once the button has appeared.</summary>
    [Bindable]
    public override void Hide()
    {
        if (!_shown || !_canStart)
            return;
        BeginHiding();
        _startSound.Play();
        _animator!.Play("out", 0.1f);
        Tweens.After(this, HideTime, Finish);
    }

    public override void HideImmediately()
    {
        if (!_shown)
            return;
        BeginHiding();
        Finish();
    }

    public override void SetBlackStatus(bool status) =>
        UiManager.instance.OrNull()?.SetBlackStatus(status, animated: true, HideTime, delay: 0, BlackAlpha);

    public override bool CanCloseFromBlackClick() => _canStart;

    protected override void OnUpdate()
    {
        if (Input.WasReleased(Key.Space))
            Hide();
    }

    private IEnumerator Present(int freeSpins)
    {
        _introSound.Play();
        yield return Wait.Seconds(_introTime + CountAt);
        OnShowDescriptionPage.Raise();
        var shown = 0;
        yield return Tweens.Number(this, 1f, freeSpins, ButtonAt - CountAt, count =>
        {
            if ((int)count == shown)
                return;
            shown = (int)count;
            _number.OrNull()?.Text = $"{shown}";
            _countSound.Play();
        }).Ease(Ease.Linear);
        _canStart = true;
        yield return Wait.Seconds(_patience);
        Hide();
    }

    private void BeginHiding()
    {
        _shown = false;
        StopAllRoutines();
        FullScreenWindow.WindowIsHiding(this);
    }

    private void Finish()
    {
        Node.Active = false;
        FullScreenWindow.WindowIsHidden(this);
        OnShowStartPage.Raise();
        _onClose.Raise();
        if (_autoDestroy)
            Node.Destroy();
    }
}
