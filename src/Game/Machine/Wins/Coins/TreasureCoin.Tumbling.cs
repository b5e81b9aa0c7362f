using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class TreasureCoin
{
    public VisualStyle _visualStyle = VisualStyle.Sprite;

    /// <summary>Looks at the flight's end, and carries the part that tumbles.</summary>
    public Node? _middleT;
    public Node? _bottomT;

    /// <summary>Degrees a second, at most, about each of its own axes.</summary>
    public float _rotationMaxSpeed = 150;

    /// <summary>Degrees by which it is turned at each start.</summary>
    public Vector3 _bottomRotVec;

    /// <summary>By how much a coin may be larger or smaller than drawn.</summary>
    public float _scaleDif;

    private Vector3 _rotation;

    /// <summary>How the coin was drawn.</summary>
    private Quaternion _bottomRot;

    /// <summary>A body that tumbles, or a flat picture with frames.</summary>
    public enum VisualStyle
    {
        ThreeD = 0,
        Sprite = 1,
    }

    /// <summary>Turns a tumbling coin along its way.</summary>
    public void Aim(Vector3 way)
    {
        var yaw = MathF.Atan2(way.X, way.Z);
        var pitch = -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length());
        _middleT.OrNull()?.Rotation = Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
    }

    private void StartTumbling()
    {
        var dice = Dice.Shared;
        _rotation = new Vector3(dice.NextSingle(), dice.NextSingle(), dice.NextSingle()) * _rotationMaxSpeed;
        _bottomT!.Rotation = Turn(_bottomRotVec) * _bottomRot;
        _size = 1 + _scaleDif * (dice.NextSingle() * 2 - 1);
    }

    private void Tumble() =>
        _bottomT!.LocalRotation = Quaternion.Normalize(_bottomT.LocalRotation * Turn(_rotation * Time.Delta));

    private static Quaternion Turn(Vector3 degrees)
    {
        var angles = Vector3.DegreesToRadians(degrees);
        return Quaternion.CreateFromYawPitchRoll(angles.Y, angles.X, angles.Z);
    }
}
