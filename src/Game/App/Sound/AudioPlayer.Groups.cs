/*
 * Keeps the on/off state and the mixer volume of the sound groups. DefineChannels fills the mixer
 * and remembers the two full levels, so it has to run before a fade up can find its target.
 * SetGroupEnabled records the state that Play checks before it takes a source, and FadeMixer moves
 * the volume for sounds already playing. VolumeOf links a group to its mixer volume, while
 * ChannelFor picks the channel that a source plays through.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    private const float Silence = -80;
    private const string MusicVolume = "musicVolume";
    private const string EffectsVolume = "sfxVolume";

    /// <summary>
    /// A group that was never set counts as off, so Play drops its sounds until SetGroupEnabled has
    /// been called.
    /// </summary>
    private readonly Dictionary<SoundGroup, bool> _groupEnabled = [];
    private readonly Dictionary<SoundGroup, Routine> _mixerFades = [];
    private float _maxMusicVolume;
    private float _maxSFXVolume;

    /// <summary>The mixer: which volume each channel follows.</summary>
    public Dictionary<string, string> _masterMixer = [];

    public string _sfxDefaultMixerGroup = "SFX";
    public string _musicDefaultMixerGroup = "Music";
    public string _importantDefaultMixerGroup = "Important SFX";
    public string _coinSoundsMixerGroup = "Coin Sounds";
    public string _secondaryMusicMixerGroup = "Secondary Music";

    /// <summary>Switches a group on or off; the first call only records the state.</summary>
    public void SetGroupEnabled(SoundGroup soundGroup, bool status, bool fadeMixer)
    {
        var known = _groupEnabled.TryGetValue(soundGroup, out var before);
        _groupEnabled[soundGroup] = status;
        if (known && before != status && fadeMixer)
            FadeMixer(time: 1, fadeUp: status, soundGroup);
    }

    public bool GetGroupEnabled(SoundGroup soundGroup) => _groupEnabled.GetValueOrDefault(soundGroup);

    /// <summary>Sets a group's volume in decibels.</summary>
    public void SetGroupVolume(SoundGroup soundGroup, float volume)
    {
        if (VolumeOf(soundGroup) is { } name)
            Mixer.SetVolume(name, volume);
    }

    public float GetGroupVolume(SoundGroup soundGroup)
    {
        if (VolumeOf(soundGroup) is { } name)
            return Mixer.GetVolume(name);
        // A group without a mixer volume, such as EverythingElse, ends here, while SetGroupVolume
        // passes over it silently.
        Logger.LogErrorFormat("Could not get volume for sound group {0}", soundGroup);
        return 0;
    }

    /// <summary>Fades all sounds of a group up to their full level, or down to silence.</summary>
    public void FadeMixer(float time, bool fadeUp, SoundGroup group)
    {
        // two fades at work would leave the level of whichever takes longer
        StopRoutine(_mixerFades.GetValueOrDefault(group));
        _mixerFades[group] = StartRoutine(FadeMixerCor(time, fadeUp, group));
    }

    private IEnumerator FadeMixerCor(float time, bool fadeUp, SoundGroup group)
    {
        // A fade up starts at -80 whatever the present level, a fade down at the present level.
        // From -80 to 0 in 1 second, the level is -60 after 0.25 seconds.
        var from = fadeUp ? Silence : GetGroupVolume(group);
        var fullLevel = group == SoundGroup.Music ? _maxMusicVolume : _maxSFXVolume;
        var to = fadeUp ? fullLevel : Silence;
        var elapsed = 0f;
        // The body runs at least once, so a time of 0 sets the final level in a single step.
        do
        {
            elapsed += Time.Delta;
            SetGroupVolume(group, from + (to - from) * Part(elapsed, time));
            yield return null;
        }
        while (elapsed < time);
    }

    private void DefineChannels()
    {
        foreach (var (channel, volume) in _masterMixer)
            Mixer.Define(channel, volume);
        _maxMusicVolume = Mixer.GetVolume(MusicVolume);
        _maxSFXVolume = Mixer.GetVolume(EffectsVolume);
    }

    /// <summary>
    /// An unknown name falls back to the effects channel, even for music; only a missing name lets
    /// the group decide.
    /// </summary>
    private string ChannelFor(string? name, SoundGroup group) => name switch
    {
        null or "" => group == SoundGroup.Music ? _musicDefaultMixerGroup : _sfxDefaultMixerGroup,
        "Important SFX" => _importantDefaultMixerGroup,
        "Music" => _musicDefaultMixerGroup,
        "Coin Sounds" => _coinSoundsMixerGroup,
        "Secondary Music" => _secondaryMusicMixerGroup,
        _ => _sfxDefaultMixerGroup,
    };

    private static string? VolumeOf(SoundGroup group) => group switch
    {
        SoundGroup.Music => MusicVolume,
        // All sounds but music.
        SoundGroup.Important => EffectsVolume,
        _ => null,
    };
}
