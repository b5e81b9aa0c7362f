using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Shows a set of layers; cameras draw one over the other by depth.</summary>
public sealed class Camera : Component
{
    /// <summary>Higher ones draw later, on top.</summary>
    public float Depth { get; set; }

    /// <summary>The layers that it shows (see <see cref="Layers.Mask"/>).</summary>
    public uint LayerMask { get; set; } = uint.MaxValue;

    /// <summary>The names of the layers that it shows, for templates; null shows all.</summary>
    public string[]? Shows
    {
        get => LayerMask == uint.MaxValue ? null : Layers.Names(LayerMask);
        set => LayerMask = value == null ? uint.MaxValue : Layers.Mask(value);
    }

    public bool Perspective { get; set; }

    /// <summary>Upwards opening angle in degrees, for perspective.</summary>
    public float FieldOfView { get; set; } = 60;

    /// <summary>World units from top to bottom of the design screen, for parallel projection.</summary>
    public float Height { get; set; } = 768;

    public float Zoom { get; set; } = 1;

    /// <summary>For backdrops: comes closer on a wider screen, so that it shows no more from side to side.</summary>
    public bool KeepsWidth { get; set; }

    /// <summary>The part of the world that shows when there is no perspective.</summary>
    public Rect WorldRect
    {
        get
        {
            var height = Height / ZoomForShape;
            var position = Node.Position;
            return Rect.FromCenter(new Vector2(position.X, position.Y), new Vector2(height * Stage.Aspect, height));
        }
    }

    internal Matrix4x4 WorldToClip => WorldToView
        * (Perspective
            ? Projection.Perspective(FieldOfView, ZoomForShape)
            : Projection.Parallel(Height / ZoomForShape));

    // The spread is how many design screens the window shows across and down.
    private float ZoomForShape => Zoom * (KeepsWidth ? Stage.Spread.X : 1) / Stage.Spread.Y;

    private Matrix4x4 WorldToView =>
        Matrix4x4.CreateTranslation(-Node.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Node.Rotation));

    /// <summary>From the world to window pixels, y up; z is the distance from the camera.</summary>
    public Vector3 WorldToScreen(Vector3 world) => WorldToViewport(world) * new Vector3(Stage.Size, 1);

    /// <summary>From window pixels (z: distance from the camera) to the world.</summary>
    public Vector3 ScreenToWorld(Vector3 screen) => ViewportToWorld(screen / new Vector3(Stage.Size, 1));

    /// <summary>From the world to shares of the visible area.</summary>
    public Vector3 WorldToViewport(Vector3 world)
    {
        var clip = Vector4.Transform(world, WorldToClip);
        return new Vector3(clip.X / clip.W / 2 + 0.5f, clip.Y / clip.W / 2 + 0.5f,
            Vector3.Transform(world, WorldToView).Z);
    }

    public Vector3 ViewportToWorld(Vector3 viewport)
    {
        var halfHeight = Perspective ? viewport.Z * MathF.Tan(FieldOfView * (MathF.PI / 360)) : Height / 2;
        var half = new Vector2(Stage.Size.X / Stage.Size.Y, 1) * halfHeight / ZoomForShape;
        var view = new Vector3((viewport.X * 2 - 1) * half.X, (viewport.Y * 2 - 1) * half.Y, viewport.Z);
        return Node.Position + Vector3.Transform(view, Node.Rotation);
    }
}
