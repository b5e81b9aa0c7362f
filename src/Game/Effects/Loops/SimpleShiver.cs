using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a thing tremble around the angle that it began with.</summary>
public sealed class SimpleShiver : Component
{
    /// <summary>How far the thing trembles, in degrees either way.</summary>
    public float shiverPower = 2;

    private Quaternion startRotation;

    protected override void OnStart() => startRotation = Node.LocalRotation;

    protected override void OnUpdate()
    {
        var degrees = shiverPower * (Dice.Shared.NextSingle() * 2 - 1);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        Node.LocalRotation = startRotation * turn;
    }
}
