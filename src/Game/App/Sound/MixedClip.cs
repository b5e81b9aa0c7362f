using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A clip and the mixer's channel that it belongs to; without one, its group decides.</summary>
public abstract class MixedClip
{
    public AudioClip? _audioClip;

    [OneOf("Music", "Secondary Music", "SFX", "Important SFX", "Coin Sounds")]
    public string? _mixer;
}
