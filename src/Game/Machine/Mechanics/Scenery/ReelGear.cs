using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Turns its node while the reels do, and runs down with them.</summary>
public sealed class ReelGear : Component
{
    private const float RESPONSE = 6;

    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float _speed = 180;
    public float _idleSpeed;

    private float _currentSpeed;

    protected override void OnUpdate()
    {
        var wanted = SlotMachine.instance.OrNull()?._isSpinning == true ? _speed : _idleSpeed;
        _currentSpeed = float.Lerp(wanted, _currentSpeed, MathF.Exp(-RESPONSE * Time.Delta));
        Node.LocalAngle = (Node.LocalAngle + _currentSpeed * Time.Delta) % 360;
    }
}
