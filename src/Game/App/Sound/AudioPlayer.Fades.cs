using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    /// <summary>Fades one playing source; a fade to 0 ends it.</summary>
    public void FadeAudioSource(AudioSource? source, float fadeTime, float finalVolume, float delay = 0)
    {
        if (!source.Exists() || source.Clip == null)
            Logger.LogError("AudioPlayer.FadeAudioSource: AudioSource or clip is null!");
        else if (source != _musicAudioSource || DataPersister.Existing?._data is not { sounds: false })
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

        if (controller.fading)
        {
            controller.fading = false;
            yield return null;
        }
        controller.fading = true;
        var (from, elapsed) = (source.Volume, 0f);
        do
        {
            elapsed += Time.Delta;
            source.Volume = from + (finalVolume - from) * Part(elapsed, time);
            yield return null;
        }
        while (elapsed < time && source.IsPlaying && controller.fading && controller.plays == play);

        if (!controller.fading)
            yield break;
        if (finalVolume == 0 && controller.plays == play)
            source.Stop();
        controller.fading = false;
    }

    // a fade that takes no time is complete at once
    private static float Part(float elapsed, float time) => time <= 0 ? 1 : Math.Min(1, elapsed / time);
}
