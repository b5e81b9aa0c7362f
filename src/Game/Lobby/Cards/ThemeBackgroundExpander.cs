using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Scales a background that is narrower than the screen up to it.</summary>
public static class ThemeBackgroundExpander
{
    /// <summary>Measured by the unscaled picture, so a second call changes nothing.</summary>
    public static void Expand(Picture sprite, bool preserveAspectRatio)
    {
        if (FlexibleUICamera._camera?.WorldRect.Width / sprite.LocalBounds.Width is > 1 and < float.PositiveInfinity and { } factor)
            sprite.Node.LocalScale = new Vector3(factor, preserveAspectRatio ? factor : 1, 1);
    }
}
