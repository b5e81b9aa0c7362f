using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// The meter's tip sparkles, and near the goal it burns; behind a window neither.
public sealed partial class WinnerBonusView
{
    private const float LEAST_FILL_FOR_SPARKLE = 0.01f;

    public Node? _progressBarSparkleVfx;
    public Node? _progressBarSparkleOnFireVfx;

    /// <summary>Plays when the bonus has reached its next level.</summary>
    public Particles? _levelUpVfx;
    public Particles[] _fireVfx = [];

    /// <summary>The meter's whole tip, which holds sparkle and fire.</summary>
    public Node[] _normalVfx = [];
    public float _fillAmountForFireVfx = 0.8f;

    private bool _fireVfxOn;
    private bool _isCovered;

    /// <summary>Lights the fire or puts it out.</summary>
    public void ToggleFireVfx(bool on, bool withSound)
    {
        _fireVfxOn = on;
        ShowEffects();
        if (on && withSound)
            GlobalSounds.Play(sounds => sounds._winnerBonusOnFireSound);
    }

    private void SetFire(bool withSound)
    {
        var isNearGoal = Share >= _fillAmountForFireVfx;
        if (isNearGoal != _fireVfxOn)
            ToggleFireVfx(isNearGoal, withSound);
    }

    private void OnWindowOpening(iWindow window) => Cover(isCovered: true);

    private void OnWindowClosing() => Cover(isCovered: false);

    private void Cover(bool isCovered)
    {
        _isCovered = isCovered;
        ShowEffects();
    }

    private void ShowEffects()
    {
        var burns = _fireVfxOn && !_isCovered;
        _progressBarSparkleVfx?.Active = !burns && _fill > LEAST_FILL_FOR_SPARKLE;
        _progressBarSparkleOnFireVfx?.Active = burns;
        foreach (var fire in _fireVfx)
            fire.Emitting = burns;
        foreach (var effect in _normalVfx)
            effect.Active = !_isCovered;
    }
}
