/*
 * Turns clips and their options into a Request and starts the Play routine for it. The delay, the
 * group check and the search for a free source happen inside that routine, so the callbacks are
 * how a caller learns that a sound started or ended. PlaySoundEffectForTime and
 * PlayRandomSoundEffect both end in PlaySoundEffect, while PlayMusic builds its own request for
 * the music group.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class AudioPlayer
{
    /// <summary>Plays a sound once, or round and round when it loops.</summary>
    public void PlaySoundEffect(
        SoundClip? clipRef,
        float delay = 0,
        float volume = 1,
        Action<AudioSource>? sourceCb = null,
        Action<AudioSource>? finishCb = null,
        float jumpToTimeInClip = 0,
        float pitch = 1,
        float pan = 0,
        Action<AudioSource>? almostFinishCb = null,
        SoundGroup soundGroup = SoundGroup.Important,
        float stopAfterTime = 0)
    {
        // A null reference and one without a clip are treated alike: an error is logged and no
        // callback is raised, so a caller that waits for finishCb would wait for ever.
        if (clipRef?._audioClip is not { } clip)
            Logger.LogError("AudioPlayer.PlaySoundEffect: No AudioClip attached to SoundClip");
        else
            StartRoutine(Play(new Request(clip, soundGroup, clipRef._looping, clipRef._mixer)
            {
                Delay = delay,
                Volume = volume,
                Started = sourceCb,
                Finished = finishCb,
                From = jumpToTimeInClip,
                Pitch = pitch,
                Pan = pan,
                AlmostFinished = almostFinishCb,
                StopAfter = stopAfterTime,
            }));
    }

    /// <summary>Plays a sound at once; one that loops ends after the time.</summary>
    public void PlaySoundEffectForTime(
        SoundClip? clipRef, float time, Action<AudioSource>? sourceCb = null, Action<AudioSource>? finishCb = null) =>
        PlaySoundEffect(clipRef, sourceCb: sourceCb, finishCb: finishCb,
            stopAfterTime: clipRef is { _looping: true } ? time : 0);

    /// <summary>Plays one of several sounds, each as likely as the others.</summary>
    public void PlayRandomSoundEffect(
        SoundClip[]? clipRefs,
        float delay = 0,
        float volume = 1,
        Action<AudioSource>? sourceCb = null,
        Action<AudioSource>? finishCb = null,
        float jumpToTimeInClip = 0,
        float pitch = 1,
        float pan = 0,
        Action<AudioSource>? almostFinishCb = null)
    {
        // A null or empty list is passed over without an error, unlike a picked entry that has no
        // clip.
        if (clipRefs is not { Length: > 0 })
            return;
        var picked = clipRefs[Dice.Shared.Next(clipRefs.Length)];
        // The draw is not repeated when the pick has no clip, so one empty entry among three can
        // cost a call its sound.
        if (picked._audioClip == null)
            Logger.LogError("AudioPlayer.PlayRandomSoundEffect: No AudioClip attached to SoundClip");
        else
            PlaySoundEffect(picked, delay, volume, sourceCb, finishCb, jumpToTimeInClip, pitch, pan, almostFinishCb);
    }

    /// <summary>Changes the music; the music controller decides when.</summary>
    public void PlayMusic(
        MusicClip? clipRef,
        float delay = 0,
        float volume = 1,
        float jumpToTimeInClip = 0,
        Action<AudioSource>? sourceCb = null,
        float pitch = 1,
        float pan = 0)
    {
        // Loop is always true here, so a track goes on until StopMusic, another track or a fade to
        // 0 ends it.
        if (clipRef?._audioClip is not { } clip)
            Logger.LogError("AudioPlayer.PlayMusic: No AudioClip attached to MusicClip");
        else
            StartRoutine(Play(new Request(clip, SoundGroup.Music, Loop: true, clipRef._mixer)
            {
                Delay = delay,
                Volume = volume,
                Started = sourceCb,
                From = jumpToTimeInClip,
                Pitch = pitch,
                Pan = pan,
            }));
    }
}
