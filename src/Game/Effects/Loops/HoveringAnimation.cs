using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Lets a thing drift around its place and breathe.</summary>
public sealed class HoveringAnimation : Component
{
    /// <summary>Radians a second: sideways, up and down, and of the size.</summary>
    public Vector3 _hoveringSpeed;
    public float _amplitude = 1;
    public float _scaleAmplitude = 0.1f;

    /// <summary>Copies of one thing hover out of step.</summary>
    public bool randomTime = true;

    private float _time;

    // The place that it drifts around.
    private Vector3 _finalPos;

    protected override void OnCreated()
    {
        _finalPos = Node.LocalPosition;
        _time = randomTime ? Dice.Shared.Next(30) : 0;
    }

    protected override void OnUpdate()
    {
        _time += Time.Delta;
        var phase = _hoveringSpeed * _time;
        Node.LocalPosition = _finalPos + new Vector3(MathF.Cos(phase.X), MathF.Sin(phase.Y), 0) * _amplitude;
        Node.LocalScale = new Vector3(new Vector2(1 + _scaleAmplitude * MathF.Sin(phase.Z)), 1);
    }
}
