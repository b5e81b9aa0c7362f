using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Takes its node away so long after its start.</summary>
public sealed class SelfDestroy : Component
{
    public float _delay = 1;

    protected override void OnStart() => Node.Destroy(_delay);
}
