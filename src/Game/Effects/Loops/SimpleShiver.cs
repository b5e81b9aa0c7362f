using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a thing tremble around the angle that it began with.</summary>
public sealed class SimpleShiver : Component
{
    /// <summary>Degrees either way.</summary>
    public float shiverPower = 2;

    private Quaternion startRotation;

    protected override void OnStart() => startRotation = Node.LocalRotation;

    protected override void OnUpdate() =>
        Node.LocalRotation = startRotation
            * Quaternion.CreateFromAxisAngle(Vector3.UnitZ,
                float.DegreesToRadians(shiverPower * (Dice.Shared.NextSingle() * 2 - 1)));
}
