using System.Numerics;

namespace Quillmarsh.Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Canceled,
}

/// <summary>
/// A finger on the screen; the left mouse button is finger 0. The position is in window pixels, y up.
/// </summary>
public readonly record struct Touch(int Finger, TouchPhase Phase, Vector2 Position, Vector2 Moved);
