using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The finger that a press follows.</summary>
public class TouchPoint(Vector2 position)
{
    public TouchPhase phase = TouchPhase.Began;

    /// <summary>Where the finger is, in window pixels.</summary>
    public Vector2 position = position;
    public Vector2 deltaPosition;

    /// <summary>Follows the finger to where it has moved.</summary>
    public void UpdatePosition(Vector2 pos)
    {
        deltaPosition = pos - position;
        position = pos;
    }
}
