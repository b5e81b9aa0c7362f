using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps a thing turning like a wheel, and lets it change its mind now and then.</summary>
public sealed class AxisRotator : Component
{
    public Space space = Space.Self;

    /// <summary>Degrees a second, counter-clockwise.</summary>
    public float _rotationSpeed = 1440;
    public bool _startWithRandomAngle = true;

    /// <summary>Turns back after three seconds, and then every two to ten.</summary>
    public bool _randomRotation = true;

    // Seconds until it turns back.
    private float _rotationTime = 3;

    /// <summary>Whose z axis the thing turns about.</summary>
    public enum Space
    {
        World = 0,
        Self = 1,
    }

    protected override void OnStart()
    {
        if (_startWithRandomAngle)
            Turn(Dice.Shared.NextSingle() * 360);
    }

    protected override void OnUpdate()
    {
        _rotationTime -= Time.Delta;
        if (_randomRotation && _rotationTime <= 0)
        {
            _rotationSpeed = -_rotationSpeed;
            _rotationTime = float.Lerp(2, 10, Dice.Shared.NextSingle());
        }
        Turn(_rotationSpeed * Time.Delta);
    }

    private void Turn(float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
        if (space == Space.World)
            Node.Rotation = turn * Node.Rotation;
        else
            Node.LocalRotation = Quaternion.Normalize(Node.LocalRotation * turn);
    }
}
