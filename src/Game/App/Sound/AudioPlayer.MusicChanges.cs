using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// All music shares one source, which therefore never leaves its pool. Whoever asked last has the last word.
public sealed partial class AudioPlayer
{
    private const float MusicFadeOut = 0.5f;
    private const float MusicFadeIn = 1;

    private int _musicRequest;
    private float _musicLevel;

    /// <summary>Lets the music fade out and end.</summary>
    public void StopMusic()
    {
        _musicRequest++;
        StartRoutine(EndMusic(_musicRequest));
    }

    private IEnumerator EndMusic(int number)
    {
        if (_musicAudioSource.OrNull() is not { } source)
            yield break;
        yield return FadeMusic(source, to: 0, MusicFadeOut, number);
        if (number == _musicRequest)
            source.Stop();
    }

    private IEnumerator ChangeMusic(Request request, AudioSource source, Queue<AudioSource> pool)
    {
        pool.Enqueue(source);
        var number = ++_musicRequest;
        if (source.IsPlaying && source.Clip != request.Clip)
        {
            yield return FadeMusic(source, to: 0, MusicFadeOut, number);
            if (number != _musicRequest)
                yield break;
            source.Stop();
        }
        _musicAudioSource = source;
        if (!source.IsPlaying)
        {
            Start(request, source);
            _musicLevel = source.Volume;
            source.Volume = 0;
        }
        request.Started.Raise(source);
        // music that goes on may have been caught on its way in or out
        yield return FadeMusic(source, _musicLevel, MusicFadeIn, number);
    }

    private IEnumerator FadeMusic(AudioSource source, float to, float time, int number)
    {
        var from = source.Volume;
        var elapsed = 0f;
        while (elapsed < time && number == _musicRequest && source.IsPlaying)
        {
            elapsed += Time.Delta;
            source.Volume = from + (to - from) * Part(elapsed, time);
            yield return null;
        }
    }
}
