using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A rectangle on a node that has no box of its own: it can be touched and can meet other areas.</summary>
public sealed class HitArea : Component
{
    private static List<HitArea> _live = [];

    public Vector2 Size = new(100, 100);
    public Vector2 Center;

    /// <summary>What triggers know it by; see <see cref="AreaTrigger.Tag"/>.</summary>
    public string Tag = "";

    /// <summary>The upright rectangle that the area covers in the world.</summary>
    public Rect WorldRect => Picking.AreaOf(Node, Size, Center);

    internal static List<HitArea> Live => _live;

    protected internal override void OnEnabled() => _live.Add(this);

    protected internal override void OnDisabled() => _live.Remove(this);
}
