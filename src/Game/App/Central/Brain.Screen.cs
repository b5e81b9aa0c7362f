using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public partial class Brain
{
    public const float ASPECT_RATIO_FOR_WIDESCREEN = 1.5f;
    public const float ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE = 1.6f;
    public const float ASPECT_RATIO_FOR_WIDESCREEN_SLOTMACHINE_BRISBOW = 1.7377778f;

    // The lobby takes the second pair, all else the first. MAXDELTA is the most game time that a frame may cover; the
    // game has no physics, so that TIMESTEP changes nothing.
    public const float PHYSICS_TIMESTEP_DISABLED = 60;
    public const float PHYSICS_MAXDELTA_DISABLED = 0.3333333f;
    public const float PHYSICS_TIMESTEP_ENABLED = 0.0333f;
    public const float PHYSICS_MAXDELTA_ENABLED = 1;

    private const float DESIGN_HEIGHT = 768;

    public static float _aspectRatio = 16f / 9;
    public static bool _widescreen = true;
    public static float _aspectRatioMultiplierToWidescreen = 1;

    /// <summary>In design units; the real sizes are in pixels.</summary>
    public static float _screenWidth = DESIGN_HEIGHT * 16 / 9;
    public static float _realScreenWidth = 1366;
    public static float _realScreenHeight = DESIGN_HEIGHT;

    /// <summary>The middle of the screen that everything is designed for.</summary>
    public static Vector3 GetMiddleScreenPosition() => new(512, 384, 0);

    /// <summary>Measures the screen, in design units and in pixels.</summary>
    public void GetScreenSize() => Measure(DESIGN_HEIGHT * Stage.Aspect, DESIGN_HEIGHT, Stage.Size);

    // The longer side counts as the width, even of a screen that stands upright.
    internal static void Measure(float width, float height, Vector2 pixels)
    {
        var upright = height >= width;
        _aspectRatio = upright ? height / width : width / height;
        _screenWidth = Math.Max(width, height);
        (_realScreenWidth, _realScreenHeight) = upright ? (pixels.Y, pixels.X) : (pixels.X, pixels.Y);
        _widescreen = _aspectRatio >= ASPECT_RATIO_FOR_WIDESCREEN;
        _aspectRatioMultiplierToWidescreen = _widescreen ? 1 : _aspectRatio / ASPECT_RATIO_FOR_WIDESCREEN;
        Logger.LogDetail($"screen: {pixels.X}x{pixels.Y} pixels, {width:0}x{height:0} units, "
            + $"aspect {_aspectRatio:0.###}, widescreen {_widescreen}");
    }
}
