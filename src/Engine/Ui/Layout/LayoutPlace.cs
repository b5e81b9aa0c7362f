using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A layout that knows how much room its children need, padding included.</summary>
internal interface IMeasured
{
    Vector2 Measured { get; }
}

internal static class LayoutPlace
{
    /// <summary>
    /// Puts a child of the cell's size into a cell of its parent's space, given by the lower left corner.
    /// </summary>
    public static void Put(Node child, Vector2 corner, Vector2 size)
    {
        var pivot = child.Box?.Pivot ?? new Vector2(0.5f);
        var place = corner + size * pivot;
        var present = child.LocalPosition;
        if (present.X != place.X || present.Y != place.Y)
            child.LocalPosition = new Vector3(place, present.Z);
    }
}
