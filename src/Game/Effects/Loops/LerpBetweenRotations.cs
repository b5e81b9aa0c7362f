using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Swings a thing like a door, about its upright axis, for ever.</summary>
public sealed class LerpBetweenRotations : Component
{
    /// <summary>Degrees at the two ends of a swing.</summary>
    public float _start;
    public float _end;

    /// <summary>Seconds from one end to the other.</summary>
    public float _time = 1;
    public Ease _easeType = Ease.InOutSine;

    protected override void OnStart() =>
        Tweens.Number(this, _start, _end, _time, Turn).Ease(_easeType).Loops(-1, backAndForth: true);

    private void Turn(float degrees) =>
        Node.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(degrees));
}
