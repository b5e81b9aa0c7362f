using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays the sounds that all screens share. An edition may lack any of them.</summary>
public static class GlobalSounds
{
    /// <summary>Plays the sound that is picked from the catalogue, if it is there.</summary>
    public static void Play(Func<AudioPlayerGlobalAudio, SoundClip?> pick)
    {
        var player = AudioPlayer.instance.OrNull();
        if (player?._globalAudio is not { } sounds) return;
        var sound = pick(sounds);
        if (sound?._audioClip != null) player.PlaySoundEffect(sound);
    }
}
