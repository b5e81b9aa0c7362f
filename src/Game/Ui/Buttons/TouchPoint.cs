using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The finger that a press follows.</summary>
public class TouchPoint(Vector2 position)
{
    public TouchPhase phase = TouchPhase.Began;

    /// <summary>In window pixels.</summary>
    public Vector2 position = position;
    public Vector2 deltaPosition;

    /// <summary>The finger has moved there.</summary>
    public void UpdatePosition(Vector2 pos)
    {
        deltaPosition = pos - position;
        position = pos;
    }
}
