using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Plays a sheet once, asks its parent to launch particles, and is gone.</summary>
public sealed class Anim : SheetPlayer
{
    public Anim() => endAnim = 13;

    protected override void OnUpdate()
    {
        // A slow frame may step over the last tile.
        if (Advance() < endAnim)
            return;
        Enabled = false;
        Node.Parent?.Send(nameof(ParticleLauncher.LaunchParticles));
        Node.Destroy();
    }
}
