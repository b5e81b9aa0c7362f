using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    /// <summary>Fades one playing source; a fade to 0 ends it. While sounds are off, the music is left alone.</summary>
    public void FadeAudioSource(AudioSource? source, float fadeTime, float finalVolume, float delay = 0)
    {
        if (!source.Exists() || source.Clip == null)
            Logger.LogError("AudioPlayer.FadeAudioSource: AudioSource or clip is null!");
        else if (source != _musicAudioSource || DataPersister.Existing?._data?.sounds != false)
            StartRoutine(Fade(source, fadeTime, finalVolume, delay));
    }

    private IEnumerator Fade(AudioSource source, float time, float finalVolume, float delay)
    {
        if (!_fadeControllers.TryGetValue(source, out var controller))
            yield break;
        var play = controller.plays;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        // the source may have ended meanwhile and play somebody else's sound now
        if (!source.Exists() || source.Clip == null || controller.plays != play)
            yield break;

        // a newer fade takes over from here
        var fade = ++controller.fades;
        var from = source.Volume;
        var elapsed = 0f;
        do
        {
            elapsed += Time.Delta;
            source.Volume = from + (finalVolume - from) * Part(elapsed, time);
            yield return null;
            if (controller.fades != fade || controller.plays != play)
                yield break;
        }
        while (elapsed < time && source.IsPlaying);
        if (finalVolume == 0)
            source.Stop();
    }

    // a fade that takes no time is complete at once
    private static float Part(float elapsed, float time) => time <= 0 ? 1 : Math.Min(1, elapsed / time);
}
