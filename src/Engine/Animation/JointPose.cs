/*
 * Holds a node's offset, turn and factors against its rest; Joint blends two poses and compares
 * them by value to skip unchanged nodes.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>How far a node is from where it rests.</summary>
internal record struct JointPose
{
    public Vector3 Offset;
    public float Angle;
    public Vector2 Scale;
    public float Alpha;

    /// <summary>
    /// A default pose would have scale and alpha 0, and hide the node.
    /// </summary>
    public static JointPose Rest => new() { Scale = Vector2.One, Alpha = 1 };

    /// <summary>
    /// Angles blend as plain numbers: halfway from 350 to 10 is 180.
    /// </summary>
    public static JointPose Between(in JointPose a, in JointPose b, float share) => new()
    {
        Offset = Vector3.Lerp(a.Offset, b.Offset, share),
        Angle = a.Angle + (b.Angle - a.Angle) * share,
        Scale = Vector2.Lerp(a.Scale, b.Scale, share),
        Alpha = a.Alpha + (b.Alpha - a.Alpha) * share,
    };
}
