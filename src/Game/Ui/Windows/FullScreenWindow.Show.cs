using System.Collections;
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class FullScreenWindow
{
    /// <summary>Called once when the window's own set-up is complete; it appears at the end of the frame.</summary>
    public void DoneLoading()
    {
        if (_loaded)
            return;
        _loaded = true;
        StartRoutine(PlaceAndShow());
    }

    private IEnumerator PlaceAndShow()
    {
        yield return Wait.EndOfFrame;
        if (IsGone)
            yield break;
        Node.Position = _finalPos;
        // A scale of nothing has no way back, neither for the tweens nor for what measures itself inside.
        _hideSize = Vector3.Max(_hideSize, new Vector3(0.01f));
        Node.LocalScale = _hideSize;
        _ready = true;
        if (_showImmediately)
            Show(null);
        else
            Node.Active = false;
    }

    /// <summary>Opens the window; the callback runs when it has closed.</summary>
    [Bindable]
    public void Show(Action? callback = null)
    {
        Logger.Log($"Show: showing window {Name}");
        if (callback != null)
            AddOnCloseCallback(callback);
        if (_shown || !_ready)
        {
            Logger.Log(Name + ": not ready");
            return;
        }
        _shown = true;
        // One that shows at once has been on the window stacks since it was created.
        if (!_showImmediately)
            WindowIsShowing(this, setBlack: true);
        Node.Active = true;
        StartRoutine(ShowCor());
    }

    private IEnumerator ShowCor()
    {
        LockFrame();
        _waitingOneFrame = true;
        yield return null;
        if (IsGone || !_waitingOneFrame || !_shown || _inStateTransition)
            yield break;
        _inStateTransition = true;
        _waitingOneFrame = false;
        BeforeShow();
        PlayShowSound();

        switch (_transitionIn)
        {
            case TransitionType.scale:
                if (ExpandPoint is { } point)
                {
                    Node.Position = point with { Z = _finalPos.Z };
                    Node.MoveTo(_finalPos, _showTime);
                }
                else
                    Node.Position = _finalPos;
                Node.ScaleTo(_finalSize, _showTime);
                break;
            case TransitionType.slide:
                Node.LocalScale = _finalSize;
                Node.Position = _finalPos + new Vector3(0, 1000, 0);
                Node.MoveTo(_finalPos, _showTime).Ease(Ease.InOutSine);
                break;
            case TransitionType.flip:
                Node.LocalScale = _finalSize with { X = 0 };
                Node.Position = _finalPos;
                Node.ScaleTo(_finalSize, _showTime);
                break;
            case TransitionType.custom:
                if (!_customAnimator.Exists())
                    break;
                // The animator moves what is inside; the window itself has shrunk to nothing while it waited.
                Node.LocalScale = _finalSize;
                yield return _customAnimator.Show(this, callback: null);
                break;
            default:
                Node.LocalScale = _finalSize;
                Node.Position = _finalPos;
                break;
        }

        // The buttons wake a little before the motion ends, and the window stands a little after.
        yield return Wait.Seconds(0.8 * _showTime);
        if (IsGone)
            yield break;
        SetButtonStatus(true);
        yield return Wait.Seconds(0.21 * _showTime);
        if (IsGone)
            yield break;
        AfterShow();
        FreeFrame();
        WindowHasShown(this);
        _inStateTransition = false;
    }

    /// <summary>Runs right before the way in.</summary>
    protected virtual void BeforeShow()
    {
    }

    /// <summary>Runs when the window stands.</summary>
    protected virtual void AfterShow()
    {
        _windowOpenTime = (float)Time.Real;
        _onOpen.Raise();
    }

    protected virtual void PlayShowSound()
    {
        if (_playOpenCloseSounds)
            GlobalSounds.Play(sounds => _openSound?._audioClip != null ? _openSound : sounds._menuSlideOpenIn);
    }

    private Vector3? ExpandPoint => (_expandFromPosition.OrNull() ?? _sExpandFromPosition.OrNull())?.Position;

    /// <summary>Makes UiManager hold the player's input back until the window stands or is gone.</summary>
    private static void LockFrame() => UiManager.instance.OrNull()?.SetInStateTransition(true);

    private static void FreeFrame() => UiManager.instance.OrNull()?.ReleaseAfterWindow();
}
