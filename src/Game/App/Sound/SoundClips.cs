using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays sounds that a template may leave out.</summary>
public static class SoundClips
{
    /// <summary>Plays the sound, if there is one.</summary>
    public static void Play(this SoundClip? sound, float delay = 0)
    {
        if (sound?._audioClip != null)
            AudioPlayer.instance.OrNull()?.PlaySoundEffect(sound, delay);
    }
}
