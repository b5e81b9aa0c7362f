using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A stand for trying a comet out: space sends it there and back, E lets it burst.</summary>
public sealed class CometMover : Component
{
    private const float FLIGHT_TIME = 0.3f;

    public Vector3 _targetPosition = new(124, 100, 0);

    private bool _dirDown;
    private Vector3 _initialPos;
    private CometController? _comet;

    protected override void OnStart()
    {
        _initialPos = Node.Position;
        _comet = Node.GetBelow<CometController>();
    }

    protected override void OnUpdate()
    {
        if (Input.WasPressed(Key.Space))
        {
            _dirDown = !_dirDown;
            Node.MoveTo(_dirDown ? _targetPosition : _initialPos, FLIGHT_TIME);
            _comet?.Animate(FLIGHT_TIME);
        }
        if (Input.WasPressed(Key.E))
            _comet?.Explode();
    }
}
