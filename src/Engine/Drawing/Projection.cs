using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Matrices from the world to the screen (-1..1, y up). Cameras look along z: smaller is nearer.</summary>
internal static class Projection
{
    /// <summary>How the design screen shows when no camera says otherwise.</summary>
    public static Matrix4x4 Default => Matrix4x4.CreateTranslation(-512, -384, 0) * Parallel(768 * Stage.Spread.Y);

    private static float Aspect => Stage.Size.X / Stage.Size.Y;

    /// <summary>Shows that many units from top to bottom, whatever the distance.</summary>
    public static Matrix4x4 Parallel(float height) => new()
    {
        M11 = 2 / (height * Aspect),
        M22 = 2 / height,
        M44 = 1,
    };

    /// <summary>Shows that many degrees from top to bottom at zoom 1, and farther things smaller.</summary>
    public static Matrix4x4 Perspective(float degrees, float zoom)
    {
        var scale = zoom / MathF.Tan(degrees * (MathF.PI / 360));
        return new Matrix4x4 { M11 = scale / Aspect, M22 = scale, M34 = 1 };
    }
}
