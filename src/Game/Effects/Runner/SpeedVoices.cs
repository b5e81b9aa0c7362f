/*
 * Gives each part a looping source on its own child node, then raises or lowers its level every
 * frame by the runner's speed. Accompany turns that level into volume while the music plays.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets one more voice join the music with each of the runner's speeds.</summary>
public sealed class SpeedVoices : Component
{
    private const float FadeInTime = 0.4f, FadeOutTime = 1.5f;

    public RunningAnimationController _runner = null!;
    public Part[] _parts = [];

    /// <summary>A loop in the music's tempo that is heard above a speed.</summary>
    public sealed class Part
    {
        public AudioClip? _clip;
        public float _above;

        internal AudioSource Source = null!;
        internal float Level;
    }

    protected override void OnCreated()
    {
        // Parts must be in the array by now, as OnUpdate needs the Source made here.
        foreach (var part in _parts)
        {
            part.Source = new Node("voice", Node).Add<AudioSource>();
            part.Source.Clip = part._clip;
            part.Source.Loop = true;
        }
    }

    protected override void OnUpdate()
    {
        var music = AudioPlayer.instance.OrNull()?._musicAudioSource.OrNull();
        foreach (var part in _parts)
        {
            // A frame of 0.1 s adds 0.25 above the threshold, and takes about 0.07 at or below it.
            var step = _runner._runnerCurrentSpeed > part._above ? Time.Delta / FadeInTime : -Time.Delta / FadeOutTime;
            // Clamping ends a fade at exactly 0, the value on which Accompany stops the voice.
            part.Level = Math.Clamp(part.Level + step, 0, 1);
            Accompany(music, part.Source, part.Level);
        }
    }

    private static void Accompany(AudioSource? music, AudioSource voice, float level)
    {
        if (music is not { IsPlaying: true } || level == 0)
        {
            voice.Stop();
            return;
        }
        voice.Leader = music;
        voice.Channel = music.Channel;
        voice.Volume = music.Volume * level;
        if (!voice.IsPlaying)
            voice.Play();
    }
}
