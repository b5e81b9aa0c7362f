using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A named part of a texture with its size in design pixels.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>The part of the texture, 0..1, y down.</summary>
    public required Rect Uv { get; init; }

    /// <summary>The drawing's full size, trimmed air included.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Where the stored part lies inside the full size, from the lower left; all of it when nothing was trimmed.</summary>
    public Rect Content { get; init; }

    /// <summary>The corners that keep their size when stretched: left, top, right, bottom.</summary>
    public Vector4 Border { get; init; }

    public override string ToString() => Name;
}
