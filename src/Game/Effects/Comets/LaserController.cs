using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a stream of particles, and whatever hangs below it, pointed at a target along its x axis.</summary>
public sealed class LaserController : Component
{
    public Node? _target;

    // What has been sent out must not swing along.
    protected override void OnStart() => Get<Particles>()?.Look.WorldSpace = true;

    protected override void OnLateUpdate()
    {
        if (!_target.Exists())
            return;
        var way = _target.Position - Node.Position;
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(way.Y, way.X));
    }
}
