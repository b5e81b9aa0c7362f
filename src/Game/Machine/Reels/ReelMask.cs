using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The window through which a flat reel is seen. Each reel has one of its own size.</summary>
public sealed class ReelMask : Component
{
    private Mask? _mask;

    /// <summary>Cuts the reel to a window of that size.</summary>
    public void CreateMask(Vector2 size)
    {
        _mask ??= Node.Require<Mask>();
        var half = size / 2;
        _mask.Shape = [-half, new Vector2(half.X, -half.Y), half, new Vector2(-half.X, half.Y)];
    }
}
