using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>Turns the sky about its upright axis as the runner goes on.</summary>
public sealed class SkyDomeController : GroundFollower
{
    /// <summary>How many degrees the sky turns for one unit of ground.</summary>
    public float _rotationSpeedMod = 1;

    protected override void OnGroundMoved(float distance)
    {
        var radians = _rotationSpeedMod * distance * (MathF.PI / 180);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, radians);
        Node.LocalRotation = Quaternion.Normalize(turn * Node.LocalRotation);
    }
}
