using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// What of the screen a renderer may cover: an upright area (-1..1) and the inner sides of further straight edges.
/// </summary>
internal struct Clip
{
    public Vector2 Min, Max;

    /// <summary>The first and the number of its edges in the list of all edges of the camera.</summary>
    public int FirstEdge, Edges;

    /// <summary>True when only the screen's own borders cut.</summary>
    public bool IsOpen;

    public static Clip Screen => new() { Min = -Vector2.One, Max = Vector2.One, IsOpen = true };

    public readonly bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;
}
