using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets the download animation beside it rise and fall by itself, to be looked at.</summary>
public sealed class KeyholeAnimator : Component
{
    private const float PERCENT_A_SECOND = 25;

    public float _progress;

    /// <summary>False holds the animation at <see cref="_progress"/>.</summary>
    public bool _debugAnimation = true;

    private bool forward = true;

    protected override void OnUpdate()
    {
        if (_debugAnimation)
        {
            _progress = Math.Clamp(_progress + (forward ? 1 : -1) * PERCENT_A_SECOND * Time.Delta, 0, 100);
            if (_progress <= 0)
                forward = true;
            else if (_progress >= 100)
                forward = false;
        }
        Get<DownloadAnimationControllerBase>()?.progress = _progress;
    }
}
