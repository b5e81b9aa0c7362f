/*
 * Plays random background sounds for a machine at random intervals and lets them follow the
 * music's fades. OnCreated gives every entry a first due time, OnUpdate plays those that are due,
 * and Play then sets the next time. The callbacks given to the audio player add a source to
 * _audioSources when it starts and remove it when it ends, and FadeAll works on that list.
 * OnDestroyed has to undo the subscription made in OnCreated, or the music controller would go on
 * calling a destroyed object.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a machine's surroundings be heard now and then: a splash, a far bell, a frog.</summary>
public sealed class CustomAmbientSounds : Component
{
    // a fade to 0 would end the sounds
    private const float AlmostSilent = 0.001f;

    public SoundEntry[] _sounds = [];

    private readonly List<PlayingSound> _playingSounds = [];
    private readonly List<AudioSource> _audioSources = [];
    private float _musicVolume = 1;
    private bool _prevMusicState;
    private SlotMachine? _slotMachine;

    /// <summary>Sounds of which one is heard at a time, with the least and most seconds between two.</summary>
    public class SoundEntry
    {
        public SoundClip[] _sound = [];
        public Vector2 _timeRange;
        public Vector2 _timeRangeFreeSpins;
        public bool _playOnAwake;
    }

    private sealed class PlayingSound(SoundEntry sound, double due)
    {
        public readonly SoundEntry _sound = sound;
        public double _due = due;
    }

    /// <summary>
    /// Missing saved data counts as music on; only a stored false switches it off.
    /// </summary>
    private static bool _musicEnabled => DataPersister.Existing?._data?.music != false;

    protected override void OnCreated()
    {
        _slotMachine = SlotMachine.instance;
        if (MusicController.instance is { } music)
            music.OnFadeMusic += OnFadeMusic;
        foreach (var entry in _sounds)
        {
            // Half the range makes the first sound come sooner: with 10 to 20 seconds it is due
            // after 5 to 10.
            var wait = entry._playOnAwake ? 0 : Between(entry._timeRange / 2);
            _playingSounds.Add(new PlayingSound(entry, Time.Now + wait));
        }
        _prevMusicState = _musicEnabled;
    }

    protected override void OnDestroyed()
    {
        if (MusicController.instance is { } music)
            music.OnFadeMusic -= OnFadeMusic;
    }

    protected override void OnUpdate()
    {
        if (_musicEnabled != _prevMusicState)
        {
            _prevMusicState = _musicEnabled;
            FadeAll(time: 0, _prevMusicState ? _musicVolume : AlmostSilent, delay: 0);
        }
        foreach (var playing in _playingSounds)
            if (playing._due < Time.Now)
                Play(playing);
    }

    private void Play(PlayingSound playing)
    {
        AudioPlayer.instance?.PlayRandomSoundEffect(
            playing._sound._sound,
            sourceCb: _audioSources.Add,
            finishCb: source => _audioSources.Remove(source));
        var freeSpins = _slotMachine.OrNull()?._model is { _IsFreeSpinningOrWonFreeSpins: true };
        var pause = freeSpins ? playing._sound._timeRangeFreeSpins : playing._sound._timeRange;
        // Counted from the request, not from the end of the sound, and set even when there is no
        // player, or the entry would be due again in each frame.
        playing._due = Time.Now + Between(pause);
    }

    private void OnFadeMusic(float time, float volume, float delay)
    {
        // While music is off, its fades must not make these sounds loud again.
        _musicVolume = _musicEnabled ? volume : AlmostSilent;
        FadeAll(time, _musicVolume, delay);
    }

    private void FadeAll(float time, float volume, float delay)
    {
        foreach (var source in _audioSources)
            AudioPlayer.instance?.FadeAudioSource(source, time, volume, delay);
    }

    /// <summary>
    /// For 4 to 10 seconds, a draw of 0.5 gives 4 + 0.5 * 6 = 7.
    /// </summary>
    private static double Between(Vector2 range) => range.X + Dice.Shared.NextDouble() * (range.Y - range.X);
}
