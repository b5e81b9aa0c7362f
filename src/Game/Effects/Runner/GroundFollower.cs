using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A part of the runner's scene that moves whenever its ground does.</summary>
public abstract class GroundFollower : Component
{
    private RunningAnimationController? _scene;

    /// <summary>The runner's depth, where things pass as fast as the ground does.</summary>
    protected float _runnerZ { get; private set; }

    /// <summary>Called with how far the ground has moved in this frame; to the left is negative.</summary>
    protected abstract void OnGroundMoved(float distance);

    protected override void OnCreated()
    {
        _scene = RunningAnimationController.instance;
        _scene?._onGroundMoved += OnGroundMoved;
        _runnerZ = _scene?._runnerRoot.Position.Z ?? 0;
    }

    protected override void OnDestroyed() => _scene?._onGroundMoved -= OnGroundMoved;
}
