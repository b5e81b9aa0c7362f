namespace Quillmarsh.Game;

/// <summary>A sound as components refer to it: its clip, and whether it goes round.</summary>
public class SoundClip : MixedClip
{
    public bool _looping;
}
