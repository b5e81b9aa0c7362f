using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class SpewManager
{
    private AudioSource? _coinsLoopAudioSource;
    private double _endCoinLoopTime = -1;

    /// <summary>Keeps the sound of many coins going for some seconds; a shorter wish never cuts a longer one.</summary>
    public void LoopCoinAudio(float animationTime)
    {
        // In Pellham the last chime takes the place of the last coin's sound.
        if (GameSettings.instance?._isPlainPellham == true)
            animationTime -= AudioPlayer.PELLHAM_COIN_SOUND_LENGTH;
        _endCoinLoopTime = Math.Max(_endCoinLoopTime, Time.Now + animationTime);
        if (!_coinsLoopAudioSource.Exists() && animationTime > 0)
            Play(AudioPlayer.instance?._globalAudio?._coinAccentLoop, source => _coinsLoopAudioSource = source);
    }

    /// <summary>Ends the sound of many coins with its last chime.</summary>
    public void StopCoinLoopAudio() => _endCoinLoopTime = Time.Now;

    protected override void OnUpdate()
    {
        if (!_coinsLoopAudioSource.Exists())
            return;
        _coinsLoopAudioSource.Volume = _coinHitVolume;
        if (Time.Now < _endCoinLoopTime && _coinsLoopAudioSource.IsPlaying)
            return;
        _coinsLoopAudioSource.Stop();
        _coinsLoopAudioSource = null;
        PlayCoinAccendEnd();
    }

    private void PlayCoinAccendEnd() => Play(AudioPlayer.instance?._globalAudio?._coinAccentEnd, started: null);

    private void Play(SoundClip? clip, Action<AudioSource>? started, Action<AudioSource>? finished = null)
    {
        if (clip?._audioClip != null)
            AudioPlayer.instance?.PlaySoundEffect(clip, volume: _coinHitVolume, sourceCb: started, finishCb: finished);
    }
}
