using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class FullScreenWindow
{
    /// <summary>True refuses a plain <see cref="Hide()"/>: the window is busy or has a further step to show.</summary>
    public virtual bool Advance() => _inStateTransition;

    /// <summary>Closes the window, by its close button.</summary>
    [Bindable]
    public virtual void CloseButtonOnClick() => Hide();

    /// <summary>Closes with the way out, if the window agrees.</summary>
    [Bindable]
    public virtual void Hide() => Hide(overrideAdvance: false, runPendingActions: true);

    /// <summary>Closes with the way out; if asked, whether the window agrees or not.</summary>
    public virtual void Hide(bool overrideAdvance) => Hide(overrideAdvance, runPendingActions: true);

    /// <summary>Closes with the way out, unless the window is closed already, on its way, or refuses.</summary>
    /// <param name="overrideAdvance">Closes a window that refuses, too.</param>
    /// <param name="runPendingActions">Makes no difference to any window.</param>
    public virtual void Hide(bool overrideAdvance, bool runPendingActions)
    {
        if (!this.Exists())
        {
            Logger.Log("Hide() not hiding because this(null=True) or gameObject is null");
            return;
        }
        if (!_shown || _inStateTransition || _waitingOneFrame)
        {
            Logger.Log($"Hide({Name}) not hiding because _shown({_shown})=false"
                + $" or _inStateTransition({_inStateTransition})=true or _waitingOneFrame({_waitingOneFrame})=true");
            return;
        }
        if (!overrideAdvance && Advance())
        {
            Logger.Log($"Hide({Name}) not hiding because overrideAdvance is false and Advance() is true. ");
            return;
        }
        Logger.Log($"Hide: hiding window {Name}");
        _shown = false;
        StartRoutine(HideCor());
    }

    /// <summary>The window stands, so that closing it now would work.</summary>
    /// <param name="overrideAdvance">Also where the window itself refuses to close.</param>
    public bool CanHide(bool overrideAdvance) =>
        _shown && !_inStateTransition && !_waitingOneFrame && (overrideAdvance || !Advance());

    /// <summary>Closes with the way out, or at once when it is still coming.</summary>
    public virtual void HideOrHideImmediately(bool runPendingActions)
    {
        if (_inStateTransition)
            HideImmediately();
        else
            Hide(overrideAdvance: true, runPendingActions);
    }

    /// <summary>Closes at once, even on its way in; one that is on its way out goes on so.</summary>
    public virtual void HideImmediately()
    {
        if (!this.Exists())
        {
            Logger.Log("HideImmediately() not hiding because this(null=True) or gameObject is null");
            return;
        }
        if (!_shown)
        {
            Logger.Log($"HideImmediately({Name}) not hiding because _shown({_shown}).");
            return;
        }
        Logger.Log("HideImmediately " + Name);
        _shown = false;
        _inStateTransition = false;
        _waitingOneFrame = false;
        SetButtonStatus(false);
        Node.LocalScale = _hideSize;
        Node.Active = false;
        StopAllRoutines();
        FreeFrame();
        BeforeClose();
        WindowIsHiding(this);
        Finish();
    }

    /// <summary>Runs right before the way out.</summary>
    protected virtual void BeforeClose()
    {
    }

    private IEnumerator HideCor()
    {
        SetButtonStatus(false);
        LockFrame();
        _waitingOneFrame = true;
        yield return null;
        if (IsGone || !_waitingOneFrame || _shown || _inStateTransition)
            yield break;
        _inStateTransition = true;
        _waitingOneFrame = false;
        BeforeClose();
        WindowIsHiding(this);
        if (_playOpenCloseSounds)
            GlobalSounds.Play(sounds => sounds._menuSlideClosedOut);

        switch (_transitionOut)
        {
            case TransitionType.scale:
                if (ExpandPoint is { } point)
                    Node.MoveTo(point with { Z = _finalPos.Z }, _hideTime);
                _sExpandFromPosition = null;
                yield return Node.ScaleTo(_hideSize, _hideTime);
                break;
            case TransitionType.slide:
                Node.MoveTo(Node.Position + new Vector3(0, 1000, 0), _hideTime).Ease(Ease.InOutSine);
                yield return Wait.Seconds(_hideTime);
                break;
            case TransitionType.flip:
                Node.ScaleTo(Node.LocalScale with { X = 0 }, _hideTime);
                // By then it is nearly edge on, and the next window may follow.
                yield return Wait.Seconds(0.7 * _hideTime);
                break;
            case TransitionType.custom:
                if (_customAnimator.Exists())
                    yield return _customAnimator.Hide(this, callback: null);
                break;
        }

        if (IsGone)
            yield break;
        Node.Active = false;
        FreeFrame();
        _inStateTransition = false;
        Finish();
    }

    private void Finish()
    {
        TellClosed();
        // The others stay in the scene, to be shown again.
        if (_showImmediately)
            Node.Destroy();
    }

    private void TellClosed()
    {
        var closed = _onClose;
        _onClose = null;
        closed.Raise();
        WindowIsHidden(this);
    }
}
