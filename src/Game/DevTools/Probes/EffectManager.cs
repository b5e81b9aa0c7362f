using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Sets an effect off at the press of a button, to look at it alone.</summary>
public sealed class EffectManager : Component
{
    public Template? reelEffect;
    public Vector3 position;

    [Bindable]
    public void Spawn()
    {
        if (reelEffect?.Spawn() is { } effect)
        {
            effect.Position = position;
            effect.Rotation = Quaternion.Identity;
        }
    }
}
