using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays the sounds that all screens share. An edition may lack any of them.</summary>
public static class GlobalSounds
{
    /// <summary>Plays the one that is picked from the catalogue, if it is there.</summary>
    public static void Play(Func<AudioPlayerGlobalAudio, SoundClip?> pick)
    {
        if (AudioPlayer.instance.OrNull() is { _globalAudio: { } sounds } player
            && pick(sounds) is { _audioClip: not null } sound)
            player.PlaySoundEffect(sound);
    }
}
