using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Tells everything that is laid out by the screen when the visible area changes.</summary>
public class FlexibleUICamera : Component
{
    /// <summary>The visible area has changed, or the game has just loaded.</summary>
    public static event Action? _onCameraUpdate;

    public static Camera? _camera => CameraLocator.instance?._ui2D;
    public static float width => size.X;
    public static float height => size.Y;
    public static Vector2 size => _camera.Exists() ? _camera.WorldRect.Size : Vector2.Zero;

    public static void ForceUpdateAll() => _onCameraUpdate.Raise();
}
