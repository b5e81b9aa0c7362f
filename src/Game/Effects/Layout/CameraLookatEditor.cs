using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a camera tilted towards something, in every frame.</summary>
public class CameraLookatEditor : Component
{
    public Node? _objectToLookAt;

    protected override void OnUpdate()
    {
        if (!_objectToLookAt.Exists())
            return;
        var way = _objectToLookAt.Position - Node.Position;
        if (way == Vector3.Zero)
            return;
        // Up or down only: turned aside, the scene would tilt.
        var levelWay = MathF.Sqrt(way.X * way.X + way.Z * way.Z);
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, -MathF.Atan2(way.Y, levelWay));
    }
}
