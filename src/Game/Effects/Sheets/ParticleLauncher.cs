using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes over from an <see cref="Anim"/> below it with a burst.</summary>
public sealed class ParticleLauncher : Component
{
    public Particles? _particles;

    [Bindable]
    public void LaunchParticles() => _particles.OrNull()?.Play();
}
