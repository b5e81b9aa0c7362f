using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes over from an <see cref="Anim"/> below it with a burst.</summary>
public sealed class ParticleLauncher : Component
{
    public Particles? _particles;

    // The animated sheet below sends this by name when it has ended.
    [Bindable]
    public void LaunchParticles() => _particles.OrNull()?.Play();
}
