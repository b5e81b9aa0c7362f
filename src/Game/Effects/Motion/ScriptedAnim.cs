using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>One move of a <see cref="ScriptedAnimBehavior"/>.</summary>
public sealed class ScriptedAnim
{
    /// <summary>The node that moves.</summary>
    public Node? _t;
    public float _delay;
    public float _time;
    public ScriptAnimLoopType _loopType;
    public ScriptAnimCoordinatesType _coordinatesType;

    /// <summary>How far the node moves.</summary>
    public Vector3 _position;
    public Curve _curve = Curve.Linear();

    /// <summary>Whether and how a move repeats.</summary>
    public enum ScriptAnimLoopType
    {
        Loop = 0,
        BackAndForth = 1,
        OneTime = 2,
    }

    /// <summary>Whether a move is measured in the world or in its parent.</summary>
    public enum ScriptAnimCoordinatesType
    {
        Global = 0,
        Local = 1,
    }
}
