using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells everything that is laid out by the screen when the visible area changes.</summary>
public class FlexibleUICamera : Component
{
    /// <summary>The screen that everything is drawn for.</summary>
    public static readonly Vector2 DESIGN_SIZE =
        new(FacebookCanvasConstants.defaultWidth, FacebookCanvasConstants.defaultHeight);

    private Camera? _prevFrameCamera;
    private Rect _prevFrameCameraSize;

    /// <summary>Raised when the visible area has changed, or the game has just loaded.</summary>
    public static event Action? _onCameraUpdate;

    public static Camera? _camera
    {
        get
        {
            if (!CameraLocator.instance.Exists())
                Logger.LogError("FlexibleUICamera: CameraLocator.instance is null. "
                    + "Can't get ui camera, so returning null");
            return CameraLocator.instance.OrNull()?._ui2D.OrNull();
        }
    }

    /// <summary>How many units the screen shows across.</summary>
    public static float width => size.X;

    /// <summary>How many units the screen shows from bottom to top.</summary>
    public static float height => size.Y;

    /// <summary>How many units the screen shows across and from bottom to top; nothing without a camera.</summary>
    public static Vector2 size => _camera?.WorldRect.Size ?? Vector2.Zero;

    /// <summary>How much more the screen shows than the one that everything is drawn for.</summary>
    internal static Vector2 Extra(Camera camera) => camera.WorldRect.Size - DESIGN_SIZE;

    /// <summary>Lays everything out anew although the screen is the same.</summary>
    public static void ForceUpdateAll() => _onCameraUpdate.Raise();

    protected override void OnLateUpdate()
    {
        // Not by `_camera`, which would report each frame without one.
        var camera = CameraLocator.instance.OrNull()?._ui2D.OrNull();
        if (camera == null)
            return;
        var isUnchanged = camera == _prevFrameCamera && camera.WorldRect == _prevFrameCameraSize;
        if (isUnchanged)
            return;
        _prevFrameCamera = camera;
        _prevFrameCameraSize = camera.WorldRect;
        _onCameraUpdate.Raise();
    }
}
