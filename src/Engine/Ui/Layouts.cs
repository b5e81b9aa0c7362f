using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Places its active children in rows and columns of equal cells, from the upper left.</summary>
public sealed class Grid : Component, ILayout
{
    public Vector2 CellSize = new(100, 100);
    public Vector2 Spacing;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding;

    /// <summary>How many cells stand in a line; 0 fits as many as the box is wide.</summary>
    public int PerLine;

    /// <summary>Fills columns first (PerLine is then the number of rows).</summary>
    public bool ByColumn;

    public void Place()
    {
    }
}

/// <summary>Stacks its active children from the top downwards, or from the left.</summary>
public sealed class Stack : Component, ILayout
{
    public float Spacing;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding;

    public bool Horizontal;

    /// <summary>Where children stand across the stack: 0 left/bottom, 0.5 middle, 1 right/top.</summary>
    public float Align = 0.5f;

    public void Place()
    {
    }
}

/// <summary>Sizes its box to its children or to the text on the same node.</summary>
public sealed class FitContent : Component, ILayout
{
    public bool Width = true;
    public bool Height = true;
    public Vector2 Margin;

    public void Place()
    {
    }
}

/// <summary>Keeps a node at one of nine points of the visible screen, moved by an offset.</summary>
public sealed class ScreenAnchor : Component
{
    /// <summary>0 to 8: lower left, lower middle, ... upper right, row by row.</summary>
    public int Point;

    public Vector2 Offset;

    /// <summary>Moves the node now; it also follows every change of the window's size.</summary>
    public void Place()
    {
    }
}
