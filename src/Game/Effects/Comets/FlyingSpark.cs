using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A small comet that carries the eye from one place to another, head first, and is gone.</summary>
public sealed class FlyingSpark : Component
{
    public float _flightTime = 0.3f;

    /// <summary>Made where the spark arrives.</summary>
    public Template? _burst;

    /// <summary>Flies from one place to another; the tween is done when the spark has arrived.</summary>
    public Tween Fly(Vector3 start, Vector3 to)
    {
        var depth = Node.Position.Z;
        Node.Position = start with { Z = depth };
        Node.LocalAngle = float.RadiansToDegrees(MathF.Atan2(to.Y - start.Y, to.X - start.X));
        return Node.MoveTo(to with { Z = depth }, _flightTime).Ease(Ease.InQuad).OnDone(() =>
        {
            if (_burst?.Spawn() is { } burst)
            {
                burst.SetLayerInTree(Node.Layer);
                burst.Position = Node.Position;
            }
            Node.Destroy();
        });
    }
}
