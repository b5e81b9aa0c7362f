/*
 * Fits a box to its content: enabling it or a change in the label's text size marks the node, and
 * the layout queue then calls Place, which measures and resizes.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Sizes its box to its children or to the text on the same node.</summary>
public sealed class FitContent : Component, ILayout
{
    private Vector2 _textSize;

    public bool Width = true;
    public bool Height = true;

    /// <summary>Air on each side: left and right, top and bottom.</summary>
    public Vector2 Margin;

    public void Place()
    {
        if (Node.Box is not { } box)
            return;
        var wanted = Measure() + 2 * Margin;
        var size = box.Size;
        if (Width)
            size.X = wanted.X;
        if (Height)
            size.Y = wanted.Y;
        // Setting the size marks this node and its parent again, so differences up to 0.01 units
        // are ignored to let the rounds end.
        if (Vector2.DistanceSquared(size, box.Size) > 1e-4f)
            box.Size = size;
    }

    protected internal override void OnEnabled() => Node.Box?.MarkLayout();

    protected internal override void OnLateUpdate()
    {
        if (Node.Get<Label>() is not { } label || label.TextSize == _textSize)
            return;
        _textSize = label.TextSize;
        Node.Box?.MarkLayout();
    }

    private Vector2 Measure()
    {
        if (Node.Get<IMeasured>() is { } measured)
            return measured.Measured;
        if (Node.Get<Label>() is { } label)
            return label.TextSize;
        Rect? all = null;
        foreach (var child in Node.Children)
        {
            // A stretched child takes its size from this box, so counting it would feed the box's
            // size back into itself.
            if (!child.Active || child.Box is not { } box || box.IsStretched)
                continue;
            // Moves the rectangle into this node's space: 100 wide, pivot in the middle, at x 30,
            // it spans -20 to 80.
            var rect = box.Rect with { X = box.Rect.X + child.LocalPosition.X, Y = box.Rect.Y + child.LocalPosition.Y };
            all = all?.Union(rect) ?? rect;
        }
        return all?.Size ?? Vector2.Zero;
    }
}
