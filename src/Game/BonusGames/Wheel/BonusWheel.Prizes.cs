using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// Before the spin, multipliers may raise the prizes in front of the player.
public sealed partial class BonusWheel
{
    private bool _skipped;
    private Tween? _rise;

    // Of the rising prizes, then of the turning disc.
    private AudioSource? _sound;

    /// <summary>
    /// Multiplies every slice's value, one slice after the other;
    /// after <see cref="SkipToSpin"/> it does nothing.
    /// </summary>
    public void MultiplyPrizes(double multiplier, float delay, float animTime, Action? OnComplete)
    {
        if (_skipped)
            return;
        StopSound(0.1f);
        for (var i = 0; i < _slices.Length; i++)
            _slices[i].RiseTo(_slices[i].Value * multiplier, i * delay, animTime);
        UiManagerBrisbow.instance.OrNull()?.PunchJackpotAreaScale(0.1f, animTime);
        var seconds = (_slices.Length - 1) * delay + animTime;
        StartSound(AudioPlayer.instance.OrNull()?._globalAudio?._dailyBonusCounter, seconds);
        _rise = Tweens.After(this, seconds, () =>
        {
            _sound = null;
            OnComplete.Raise();
        });
    }

    /// <summary>Ends the rising, shows every prize times the multiplier, and offers the spin.</summary>
    public void SkipToSpin(float multiplier)
    {
        _skipped = true;
        _rise?.Kill();
        StopSound(0.1f);
        for (var i = 0; i < _slices.Length; i++)
            _slices[i].SetValue(_prizes[i] * multiplier);
        ShowSpinButton();
    }

    private void StartSound(SoundClip? sound, float seconds)
    {
        if (sound?._audioClip != null)
            AudioPlayer.instance.OrNull()?.PlaySoundEffectForTime(sound, seconds, source => _sound = source, Forget);
    }

    private void Forget(AudioSource ended)
    {
        if (_sound == ended)
            _sound = null;
    }

    private void StopSound(float fadeTime)
    {
        if (_sound != null)
            AudioPlayer.instance.OrNull()?.FadeAudioSource(_sound, fadeTime, finalVolume: 0);
        _sound = null;
    }
}
