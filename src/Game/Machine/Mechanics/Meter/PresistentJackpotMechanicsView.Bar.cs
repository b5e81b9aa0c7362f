using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class PresistentJackpotMechanicsView
{
    private const string FILL_TWEEN = "per_tween";

    /// <summary>The bar, which fills in its own direction.</summary>
    public Picture? _progressBarImage;

    /// <summary>An effect on the bar, whose x scale is the fill.</summary>
    public Node? _progressBarFx;

    /// <summary>Rides on the end of the fill, from its parent's place to <see cref="_tipAtFull"/>.</summary>
    public Node? _progressBarTip;
    public Vector3 _tipAtFull;
    public Node? _progressBarSparkleVfx;
    public Node? _progressBarSparkleOnFireVfx;
    public Particles[] _fireVfx = [];
    public float _fillAmountForFireVfx = 0.8f;
    public SoundClip? _climbSound;

    private float _currPercent;
    private bool _fireVfxOn;

    // A full meter that was not collected goes on counting.
    private float Fill => Math.Min(_mechanics._percent, 1);

    private void GlideToFill()
    {
        if (Fill == _currPercent)
            return;
        if (Fill > _currPercent)
            _climbSound.Play();
        Tween.Kill(FILL_TWEEN);
        Tweens.Number(this, _currPercent, Fill, 0.5f, ShowFill).Id(FILL_TWEEN);
        _currPercent = Fill;
    }

    private void ShowFill(float share)
    {
        _progressBarImage?.Fill = share;
        _progressBarFx?.LocalScale = _progressBarFx.LocalScale with { X = share };
        _progressBarTip?.LocalPosition = _tipAtFull * share;
    }

    private void ShowEffects()
    {
        var burns = Fill >= _fillAmountForFireVfx;
        if (burns && !_fireVfxOn)
        {
            GlobalSounds.Play(sounds => sounds._winnerBonusOnFireSound);
            foreach (var fire in _fireVfx)
                fire.Play();
        }
        _fireVfxOn = burns;
        foreach (var fire in _fireVfx)
            fire.Emitting = burns;
        _progressBarSparkleOnFireVfx?.Active = burns;
        _progressBarSparkleVfx?.Active = !burns || _progressBarSparkleOnFireVfx == null;
    }
}
