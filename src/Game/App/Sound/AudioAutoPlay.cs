using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a sound when its object appears.</summary>
public sealed class AudioAutoPlay : Component
{
    public SoundClip _sound = new();
    public float _volume = 1;
    public float _delay;

    protected override void OnStart() => AudioPlayer.instance?.PlaySoundEffect(_sound, _delay, _volume);
}
