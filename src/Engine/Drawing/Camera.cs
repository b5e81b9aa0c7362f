using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Shows a set of layers; cameras draw one over the other by depth.</summary>
public sealed class Camera : Component
{
    /// <summary>Higher ones draw later, on top.</summary>
    public float Depth { get; set; }

    /// <summary>The layers that it shows (see <see cref="Layers.Mask"/>).</summary>
    public uint LayerMask { get; set; } = uint.MaxValue;

    public bool Perspective { get; set; }

    /// <summary>Upwards opening angle in degrees, for perspective.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>World units from top to bottom, for parallel projection.</summary>
    public float Height { get; set; } = 768;

    public float Zoom { get; set; } = 1;

    /// <summary>The part of the world that shows, at the camera's own depth.</summary>
    public Rect WorldRect
    {
        get
        {
            var height = Height / Zoom;
            var position = Node.Position;
            return Rect.FromCenter(new Vector2(position.X, position.Y), new Vector2(height * Stage.Aspect, height));
        }
    }

    /// <summary>From the world to window pixels, y up; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) => default;

    /// <summary>From window pixels (z: distance from the camera) to the world.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => default;

    /// <summary>From the world to shares of the visible area.</summary>
    public Vector3 WorldToViewport(Vector3 world) => default;

    public Vector3 ViewportToWorld(Vector3 viewport) => default;

    /// <summary>The line of sight through a point of the window: where it begins and where it goes.</summary>
    public (Vector3 Origin, Vector3 Direction) Ray(Vector2 screen) => default;
}
