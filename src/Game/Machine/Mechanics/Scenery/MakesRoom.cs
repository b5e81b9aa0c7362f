using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Takes a figure beside the reels to another place while they stand aside for a panel, which would hide it.
/// </summary>
public sealed class MakesRoom : Component
{
    public Vector3 _place;
    public Vector3 _scale = Vector3.One;

    private (Vector3 Place, Vector3 Scale) _home;

    protected override void OnCreated() => _home = (Node.LocalPosition, Node.LocalScale);

    protected override void OnUpdate() =>
        (Node.LocalPosition, Node.LocalScale) = SlotMachine.instance?.Aside.X > 0 ? (_place, _scale) : _home;
}
