using System.Drawing;

namespace Quillmarsh.Engine;

/// <summary>One drawing of an atlas. Places are measured from the top left corner.</summary>
/// <param name="Name">Folder and file of the drawing, such as "ui/coin".</param>
/// <param name="Page">The page that it lies on.</param>
/// <param name="Pixels">Its pixels on that page.</param>
/// <param name="Size">Its size in design pixels, clear borders included.</param>
/// <param name="Area">The part of that size which the pixels cover; the rest is clear.</param>
/// <param name="Corners">The borders that keep their size when it is stretched; all 0 if it is only scaled.</param>
public sealed record AtlasSprite(string Name, int Page, Rectangle Pixels, SizeF Size,
    RectangleF Area, SliceCorners Corners);

/// <summary>Borders in design pixels that keep their size when a drawing is stretched.</summary>
public readonly record struct SliceCorners(float Left, float Top, float Right, float Bottom)
{
    public bool IsSliced => this != default;
}
