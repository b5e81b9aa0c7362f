using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Stacks its active children from the top downwards, or from the left.</summary>
public sealed class Stack : Component, ILayout, IMeasured
{
    public float Spacing;

    /// <summary>Air inside the box: left, top, right, bottom.</summary>
    public Vector4 Padding;

    public bool Horizontal;

    /// <summary>Where children stand across the stack: 0 left/bottom, 0.5 middle, 1 right/top.</summary>
    public float Align = 0.5f;

    public Vector2 Measured { get; private set; }

    public void Place()
    {
        if (Node.Box is not { } box)
            return;
        var area = box.Rect;
        var room = area.Size - new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
        var used = 0f;
        var thickest = 0f;
        foreach (var child in Node.Children)
        {
            if (!child.Active)
                continue;
            var size = child.Box?.Size ?? Touchable.AreaOf(child).Size;
            var corner = Horizontal
                ? new Vector2(area.X + Padding.X + used, area.Y + Padding.W + (room.Y - size.Y) * Align)
                : new Vector2(area.X + Padding.X + (room.X - size.X) * Align,
                    area.Y + area.Height - Padding.Y - used - size.Y);
            LayoutPlace.Put(child, corner, size);
            used += (Horizontal ? size.X : size.Y) + Spacing;
            thickest = Math.Max(thickest, Horizontal ? size.Y : size.X);
        }
        used = Math.Max(0, used - Spacing);
        // What the room lacks of the area is the padding.
        Measured = (Horizontal ? new Vector2(used, thickest) : new Vector2(thickest, used)) + area.Size - room;
    }

    protected internal override void OnEnabled() => Node.Box?.MarkLayout();
}
