using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Darkens its picture together with the backdrop of the windows.</summary>
public class CanvasFadeController : Component
{
    public Picture? _fadeView;
    public Color _fadeInColor = Color.Clear;

    // Beyond 1, so that it is dark before the fade is over.
    public Color _fadeOutColor = new(0, 0, 0, 3);
    public float _fadeInDuration = 0.3f;
    public float _fadeOutDuration = 0.65f;

    protected override void OnCreated()
    {
        if (_fadeView == null)
            Logger.LogError("[CanvasFadeController] Fade view must not be null");
        StartRoutine(FollowBackdrop());
    }

    protected override void OnDestroyed() => UiManager.instance.OrNull()?._onBlackScreenChanged -= OnFadeChanged;

    /// <summary>Follows the backdrop, which has come on or gone off.</summary>
    public void OnFadeChanged(bool isFadedOut)
    {
        if (!_fadeView.Exists())
            return;
        if (isFadedOut)
        {
            _fadeView.Enabled = true;
            _fadeView.ColorTo(_fadeOutColor, _fadeOutDuration);
        }
        else if (Node.ActiveInTree)
            StartRoutine(FadeIn());
        else
            End();
    }

    /// <summary>A routine that clears the picture.</summary>
    public IEnumerator FadeIn()
    {
        yield return _fadeView!.ColorTo(_fadeInColor, _fadeInDuration);
        if (UiManager.instance.OrNull()?._blackStatus != true)
            End();
    }

    private void End()
    {
        _fadeView!.Color = _fadeInColor;
        _fadeView.Enabled = false;
    }

    private IEnumerator FollowBackdrop()
    {
        while (!UiManager.instance.Exists())
            yield return Wait.Seconds(0.2);
        UiManager.instance._onBlackScreenChanged += OnFadeChanged;
    }
}
