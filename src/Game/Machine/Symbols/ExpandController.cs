using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The light that runs up and down a reel while a symbol grows over it.</summary>
public sealed class ExpandController : Component
{
    private const float HALF_REEL = 272;

    public Node? _bottomFx;
    public Node? _topFx;
    public Node? _glowRootFx;
    public Node? _holder;

    /// <summary>Sends the lights from the symbol to both ends of the reel, whose middle is yOffset above it.</summary>
    public void Animate(float animTime, float yOffset)
    {
        if (_bottomFx.Exists() && _topFx.Exists())
        {
            _bottomFx.LocalPosition = Vector3.Zero;
            _topFx.LocalPosition = Vector3.Zero;
            _bottomFx.MoveLocalTo(new Vector3(0, yOffset - HALF_REEL, 0), animTime);
            _topFx.MoveLocalTo(new Vector3(0, yOffset + HALF_REEL, 0), animTime);
        }
        if (_glowRootFx.Exists() && _holder.Exists())
        {
            // The glow stays near the symbol: drawn out so far, it covers the reel from there.
            _glowRootFx.LocalPosition = new Vector3(0, yOffset / 3, 0);
            _holder.ScaleTo(new Vector3(1, 3.3f, 1), animTime + 0.05f);
        }
    }
}
