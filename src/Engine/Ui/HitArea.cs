using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A rectangle on a node that has no box of its own: it can be touched and can meet other areas.</summary>
public sealed class HitArea : Component
{
    public Vector2 Size = new(100, 100);
    public Vector2 Center;

    /// <summary>The upright rectangle that the area covers in the world.</summary>
    public Rect WorldRect => Picking.AreaOf(Node, Size, Center);
}

/// <summary>Tells when hit areas of a layer begin and cease to overlap its own node's area.</summary>
public sealed class AreaTrigger : Component
{
    /// <summary>Only areas on nodes that carry this tag count; empty: all.</summary>
    public string Tag = "";

    public event Action<HitArea>? Entered;
    public event Action<HitArea>? Left;

    internal void RaiseEntered(HitArea area) => Entered.Raise(area);
    internal void RaiseLeft(HitArea area) => Left.Raise(area);
}
