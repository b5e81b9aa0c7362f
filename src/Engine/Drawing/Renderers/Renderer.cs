namespace Quillmarsh.Engine;

/// <summary>A component that draws something where its node stands.</summary>
public abstract class Renderer : Sorted
{
    public Color Color { get; set; } = Color.White;

    /// <summary>A second factor that multiplies <see cref="Color"/>, so that effects need not know the first.</summary>
    public Color Tint { get; set; } = Color.White;

    public Blend Blend { get; set; }

    /// <summary>The shader and its values; null draws plainly.</summary>
    public Material? Material { get; set; }

    /// <summary>When set, only what lies inside this mask is drawn; masks above the node count by themselves.</summary>
    public Mask? MaskProvider { get; set; }

    /// <summary>The rectangle that it covers in the node's own space.</summary>
    public abstract Rect LocalBounds { get; }

    /// <summary>The upright rectangle that it covers in the world.</summary>
    public Rect WorldBounds => Geometry.Bounds(LocalBounds, Node.WorldMatrix);

    /// <summary>Hands its triangles to the painter.</summary>
    protected internal abstract void Draw(Painter painter);
}
