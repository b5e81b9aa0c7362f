using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Clips the renderers below its node to its box, hit area or shape; masks inside masks cut both.</summary>
public sealed class Mask : Component
{
    /// <summary>A convex outline in the node's space; null takes the node's box.</summary>
    public Vector2[]? Shape { get; set; }

    /// <summary>Inner air on each side: left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }

    /// <summary>The rectangle that stays free, in the node's space.</summary>
    internal Rect Area
    {
        get
        {
            var full = Node.Box?.Rect ?? Touchable.AreaOf(Node);
            return new Rect(full.X + Padding.X, full.Y + Padding.W,
                full.Width - Padding.X - Padding.Z, full.Height - Padding.Y - Padding.W);
        }
    }
}
