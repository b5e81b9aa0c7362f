using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A ring that has come down: it rides with the ground until the runner has it.</summary>
public sealed class RingController : Component
{
    private RunningAnimationController _scene = null!;
    private float _runnerXPos;

    /// <summary>Tells the ring whose it is, and where he ran when it was made.</summary>
    public void Init(RunningAnimationController controller, float runnerXPos)
    {
        _scene = controller;
        _runnerXPos = runnerXPos;
    }

    /// <summary>Moves the ring along with the ground, from when it has come down.</summary>
    public void OnGroundMove(float distanceToMove)
    {
        Node.Position += new Vector3(distanceToMove, 0, 0);
        if (Node.Position.X >= _runnerXPos)
            return;
        _scene._onGroundMoved -= OnGroundMove;
        _scene.CollectRing();
        Node.Destroy();
    }
}
