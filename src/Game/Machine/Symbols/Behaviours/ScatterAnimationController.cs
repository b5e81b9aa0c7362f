using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The glow around a scatter that waits for others. It goes away with its glow.</summary>
public sealed class ScatterAnimationController : IdleGlow
{
    protected override void OnGlowGone() => Node.Destroy();
}
