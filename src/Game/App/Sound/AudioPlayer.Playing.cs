/*
 * Runs a play request from start to end as a routine. Play drops repeats, waits out the delay and
 * takes a source from the group's pool, then hands over to ChangeMusic for music or to PlaySound
 * for the rest. PlaySound keeps its source until the clip ends and returns it to the pool last,
 * whereas ChangeMusic puts the shared music source back at once. A request that is dropped raises
 * none of its callbacks, so callers cannot count on Finished.
 */
using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    /// <summary>For each clip's name, the frame in which it was last asked for.</summary>
    private readonly Dictionary<string, int> _soundsPlayingDictionary = [];

    /// <summary>What the listeners learn of a sound.</summary>
    public sealed record PlayParams(string? clipName, float delay, AudioClip? clip);

    public event Action<PlayParams>? OnSoundPlay;

    /// <summary>Raised when a sound that is not music has ended.</summary>
    public event Action<PlayParams>? OnSoundStop;

    /// <summary>Everything that one play operation asks for.</summary>
    private sealed record Request(AudioClip Clip, SoundGroup Group, bool Loop, string? Channel)
    {
        public float Delay { get; init; }
        public float Volume { get; init; } = 1;
        public float From { get; init; }
        public float Pitch { get; init; } = 1;
        public float Pan { get; init; }
        public float StopAfter { get; init; }
        public Action<AudioSource>? Started { get; init; }
        public Action<AudioSource>? AlmostFinished { get; init; }
        public Action<AudioSource>? Finished { get; init; }
    }

    private IEnumerator Play(Request request)
    {
        // many coins may land in one frame; the same clip on top of itself is only louder
        if (_soundsPlayingDictionary.TryGetValue(request.Clip.Name, out var frame) && frame == Time.Frame)
            yield break;
        // Noted before the delay, so of two requests in one frame the second is dropped even when
        // their delays differ.
        _soundsPlayingDictionary[request.Clip.Name] = Time.Frame;

        if (request.Delay > 0)
            yield return Wait.Seconds(request.Delay);
        // The state is read after the delay, so a group switched off meanwhile stays quiet.
        // TryDequeue comes last so that no source leaves the pool unless it is used; with an empty
        // pool the sound is dropped.
        if (!GetGroupEnabled(request.Group) || !_sources.TryGetValue(request.Group, out var pool)
            || !pool.TryDequeue(out var source))
            yield break;
        yield return request.Group == SoundGroup.Music
            ? ChangeMusic(request, source, pool)
            : PlaySound(request, source, pool);
    }

    private IEnumerator PlaySound(Request request, AudioSource source, Queue<AudioSource> pool)
    {
        // Start comes first because it raises the play count, which the timed stop below compares
        // to tell whether the source still plays this sound.
        Start(request, source);
        request.Started.Raise(source);
        if (request.StopAfter > 0)
            FadeAudioSource(source, fadeTime: 0, finalVolume: 0, delay: request.StopAfter);

        // only long clips tell: 1.4 seconds before their end, or when they are cut off earlier
        var almostFinishedAt = request.AlmostFinished != null && request.Clip.Length > 2
            ? 0.1 + request.Clip.Length - 1.5
            : double.MaxValue;
        // For a clip of 10 seconds the mark is 0.1 + 10 - 1.5 = 8.6. Once reached, it is moved out
        // of reach, so a looping clip reports once.
        var waited = 0.0;
        while (source.IsPlaying)
        {
            yield return null;
            waited += Time.Delta;
            if (waited < almostFinishedAt)
                continue;
            request.AlmostFinished.Raise(source);
            almostFinishedAt = double.MaxValue;
        }
        // The mark is still set here only if the sound ended early; the callback is then made up
        // for.
        if (almostFinishedAt < double.MaxValue)
            request.AlmostFinished.Raise(source);
        request.Finished.Raise(source);
        OnSoundStop?.Raise(new(request.Clip.Name, request.Delay, request.Clip));
        source.Clip = null;
        source.Channel = "";
        pool.Enqueue(source);
    }

    private void Start(Request request, AudioSource source)
    {
        source.Clip = request.Clip;
        source.Priority = (int)request.Group;
        source.Channel = ChannelFor(request.Channel, request.Group);
        source.Volume = request.Volume * _masterVolumeSound;
        source.Loop = request.Loop;
        source.Pan = request.Pan;
        source.Pitch = request.Pitch;
        source.Position = Math.Max(0, request.From);
        source.Play();
        OnSoundPlay?.Raise(new(request.Clip.Name, request.Delay, request.Clip));
        // A higher count makes fades begun for the previous sound give up instead of changing this
        // one.
        if (_fadeControllers.TryGetValue(source, out var controller))
            controller.plays++;
    }
}
