using System.Numerics;

namespace Quillmarsh.Game;

/// <summary>Turns the sky about its upright axis as the runner goes on.</summary>
public sealed class SkyDomeController : GroundFollower
{
    /// <summary>Degrees for one unit of ground.</summary>
    public float _rotationSpeedMod = 1;

    protected override void OnGroundMoved(float distance) =>
        Node.LocalRotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(Vector3.UnitY, _rotationSpeedMod * distance * (MathF.PI / 180)) * Node.LocalRotation);
}
