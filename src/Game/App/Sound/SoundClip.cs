using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A sound as components refer to it: the clip, the mixer channel it belongs to, and whether it goes round.</summary>
public class SoundClip
{
    public AudioClip? _audioClip;
    public string? _mixer;
    public bool _looping;
}
