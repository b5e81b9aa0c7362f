using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Places its active children in rows and columns of equal cells, from the upper left.</summary>
public sealed class Grid : Component, ILayout, IMeasured
{
    public Vector2 CellSize = new(100, 100);
    public Vector2 Spacing;

    /// <summary>Air inside the box: left, top, right, bottom.</summary>
    public Vector4 Padding;

    /// <summary>How many cells stand in a line; 0 fits as many as the box is wide.</summary>
    public int PerLine;

    /// <summary>Fills columns first (PerLine is then the number of rows).</summary>
    public bool ByColumn;

    public Vector2 Measured { get; private set; }

    public void Place()
    {
        if (Node.Box is not { } box)
            return;
        var area = box.Rect;
        var perLine = PerLine > 0 ? PerLine : Fitting(area);
        var pitch = CellSize + Spacing;
        var count = 0;
        foreach (var child in Node.Children)
        {
            if (!child.Active)
                continue;
            var (line, inLine) = Math.DivRem(count, perLine);
            count++;
            var column = ByColumn ? line : inLine;
            var row = ByColumn ? inLine : line;
            if (child.Box is { } cell)
                cell.Size = CellSize;
            var corner = new Vector2(area.X + Padding.X + column * pitch.X,
                area.Y + area.Height - Padding.Y - row * pitch.Y - CellSize.Y);
            LayoutPlace.Put(child, corner, CellSize);
        }
        var lines = (count + perLine - 1) / perLine;
        var cells = ByColumn
            ? new Vector2(lines, Math.Min(count, perLine))
            : new Vector2(Math.Min(count, perLine), lines);
        Measured = Vector2.Max(cells * pitch - Spacing, Vector2.Zero)
            + new Vector2(Padding.X + Padding.Z, Padding.Y + Padding.W);
    }

    protected internal override void OnEnabled() => Node.Box?.MarkLayout();

    private int Fitting(in Rect area)
    {
        // The last cell needs no spacing behind it.
        var room = ByColumn
            ? area.Height - Padding.Y - Padding.W + Spacing.Y
            : area.Width - Padding.X - Padding.Z + Spacing.X;
        var cell = ByColumn ? CellSize.Y + Spacing.Y : CellSize.X + Spacing.X;
        return cell <= 0 ? 1 : Math.Max(1, (int)(room / cell + 0.001f));
    }
}
