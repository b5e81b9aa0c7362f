using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Scales a background that is narrower than the screen up to it.</summary>
public static class ThemeBackgroundExpander
{
    /// <summary>Measured by the unscaled picture, so a second call changes nothing.</summary>
    public static void Expand(Picture sprite, bool preserveAspectRatio)
    {
        if (FlexibleUICamera._camera == null)
            return;
        var factor = FlexibleUICamera._camera.WorldRect.Width / sprite.LocalBounds.Width;
        // A picture that is not there yet has no width.
        if (factor > 1 && float.IsFinite(factor))
            sprite.Node.LocalScale = new Vector3(factor, preserveAspectRatio ? factor : 1, 1);
    }
}
