using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Keeps a node at one of nine points of the visible screen, moved by an offset.</summary>
public sealed class ScreenAnchor : Component
{
    /// <summary>0 to 8: lower left, lower middle, ... upper right, row by row.</summary>
    public int Point;

    public Vector2 Offset;

    /// <summary>Moves the node now; it also follows every change of the window's size.</summary>
    [Bindable]
    public void Place()
    {
        var screen = Picking.ScreenAround(Node);
        var (row, column) = Math.DivRem(Point, 3);
        Node.Position = new Vector3(screen.Min + screen.Size * new Vector2(column, row) / 2 + Offset, Node.Position.Z);
    }

    protected internal override void OnEnabled()
    {
        Stage.Resized += Place;
        Place();
    }

    protected internal override void OnDisabled() => Stage.Resized -= Place;
}
