using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A multiplier beside the daily wheel: lit while it raises the slices, crossed out when missed.</summary>
public sealed class DailyWheelMultiplier : Component
{
    public const float APPEAR_TIME = 0.5f;

    private const float CROSS_TIME = 0.3f;

    public Picture _picture = null!;
    public Picture _light = null!;

    /// <summary>Crosses out a missed multiplier.</summary>
    public Picture _xImage = null!;
    public Label _valueText = null!;
    public Label _detailText = null!;
    public Particles? _vfx;
    public Color _missedTint = Color.White;

    private bool _isMissed;
    private Tween? _failSound;

    /// <summary>Fills the tile; its value stays hidden until its turn.</summary>
    public void Describe(float multiplier, bool isMissed, string detail)
    {
        _valueText.Text = BonusCoins.Times(multiplier);
        _detailText.Text = detail;
        _isMissed = isMissed;
        _valueText.Node.LocalScale = Vector3.Zero;
        if (!isMissed)
            return;
        _picture.Tint = _missedTint;
        _valueText.Color = _missedTint;
    }

    /// <summary>Brings the value in.</summary>
    public Tween Appear()
    {
        if (_isMissed)
        {
            _xImage.Node.LocalScale = new Vector3(1.5f);
            _xImage.Node.ScaleTo(1, CROSS_TIME).Ease(Ease.InQuint).Delay(APPEAR_TIME);
            _xImage.FadeTo(1, CROSS_TIME).Delay(APPEAR_TIME);
            _failSound = Tweens.After(this, APPEAR_TIME,
                () => GlobalSounds.Play(sounds => sounds._dailyBonusWooshFail));
        }
        else
        {
            _light.FadeTo(1, CROSS_TIME);
            _vfx?.Play();
        }
        return _valueText.Node.ScaleTo(_isMissed ? 1 : 1.3f, APPEAR_TIME).Ease(Ease.OutBack);
    }

    /// <summary>Brings the tile to rest, however far it has come.</summary>
    public void Settle(float seconds)
    {
        _failSound?.Kill();
        _light.FadeTo(0, seconds);
        _valueText.Node.ScaleTo(1, seconds);
        _xImage.FadeTo(_isMissed ? 1 : 0, seconds);
    }
}
