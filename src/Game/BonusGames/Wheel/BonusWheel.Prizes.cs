using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Before the spin, multipliers may raise the prizes in front of the player.
public sealed partial class BonusWheel
{
    private bool _skipped;
    private Tween? _rise;
    private AudioSource? _counterSound;

    /// <summary>Multiplies every slice's value, one slice after the other; after <see cref="SkipToSpin"/> it does nothing.</summary>
    public void MultiplyPrizes(double multiplier, float delay, float animTime, Action? OnComplete)
    {
        if (_skipped)
            return;
        StopCounterSound();
        for (var i = 0; i < _slices.Length; i++)
            _slices[i].RiseTo(_slices[i].Value * multiplier, i * delay, animTime);
        UiManagerBrisbow.instance.OrNull()?.PunchJackpotAreaScale(0.1f, animTime);
        var seconds = (_slices.Length - 1) * delay + animTime;
        if (AudioPlayer.instance.OrNull() is { _globalAudio._dailyBonusCounter: { _audioClip: not null } counter } player)
            player.PlaySoundEffectForTime(counter, seconds, source => _counterSound = source, _ => _counterSound = null);
        _rise = Tweens.After(this, seconds, () =>
        {
            _counterSound = null;
            OnComplete.Raise();
        });
    }

    /// <summary>Ends the rising, shows every prize times the multiplier, and offers the spin.</summary>
    public void SkipToSpin(float multiplier)
    {
        _skipped = true;
        _rise?.Kill();
        StopCounterSound();
        for (var i = 0; i < _slices.Length; i++)
            _slices[i].SetValue(_prizes[i] * multiplier);
        ShowSpinButton();
    }

    private void StopCounterSound()
    {
        if (_counterSound != null)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_counterSound, 0.1f, 0);
        _counterSound = null;
    }
}
