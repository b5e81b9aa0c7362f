using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Clips the renderers below its node to its box, hit area or shape; masks inside masks cut both.</summary>
public sealed class Mask : Component
{
    /// <summary>A convex outline in the node's space, counter-clockwise; null takes the node's box.</summary>
    public Vector2[]? Shape { get; set; }

    /// <summary>Inner air on each side: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>False clips only renderers that name this mask as theirs.</summary>
    public bool ClipsBelow { get; set; } = true;
}
