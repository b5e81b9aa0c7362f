using System.Xml.Linq;

namespace Quillmarsh.Content;

/// <summary>
/// A piece of a drawing that moves by itself. Shapes name their piece with data-part; those without one are the part
/// "rest". Outlines that must stay behind all pieces name a sheet with data-layer.
/// </summary>
internal sealed record DrawingPart(string Part, string Layer)
{
    private const string PartMark = "data-part", LayerMark = "data-layer";

    private static readonly XNamespace Svg = "http://www.w3.org/2000/svg";
    private static readonly XName Link = XName.Get("href", "http://www.w3.org/1999/xlink");
    private static readonly DrawingPart Rest = new("rest", "");

    /// <summary>What follows the drawing's name in the name of the sprite.</summary>
    public string Suffix => Layer == "" ? $".{Part}" : $".{Part}.{Layer}";

    /// <summary>The parts of a drawing; none when it marks none.</summary>
    public static IEnumerable<DrawingPart> Of(string svg) =>
        svg.Contains(PartMark) ? Shapes(Read(svg), Rest).Select(shape => shape.Part).Distinct() : [];

    /// <summary>The drawing with nothing but this part in its place, shown even when the whole hides it.</summary>
    public string CutFrom(string svg)
    {
        var root = Read(svg);
        foreach (var (shape, part) in Shapes(root, Rest).ToList())
        {
            // others may still borrow a shape that is left out
            if (part != this) shape.ReplaceWith(new XElement(Svg + "defs", shape));
            else shape.AncestorsAndSelf().Attributes("display").Remove();
        }
        return root.ToString(SaveOptions.DisableFormatting);
    }

    // A borrowed group with parts inside is written out, since each use of it may lie on another sheet.
    private static XElement Read(string svg)
    {
        var root = XElement.Parse(svg);
        var byLink = root.Descendants().Where(element => element.Attribute("id") != null)
            .ToDictionary(element => "#" + element.Attribute("id")!.Value);
        while (NextUseToWriteOut() is { } use)
        {
            var copy = new XElement(Borrowed(use)!);
            copy.DescendantsAndSelf().Attributes("id").Remove();
            use.ReplaceWith(new XElement(Svg + "g", use.Attributes().Where(attribute => attribute.Name != Link), copy));
        }
        return root;

        XElement? NextUseToWriteOut() =>
            Shapes(root, Rest).Select(shape => shape.Shape).FirstOrDefault(BorrowsParts);
        XElement? Borrowed(XElement use) => byLink.GetValueOrDefault((string?)use.Attribute(Link) ?? "");
        bool BorrowsParts(XElement use) => Borrowed(use) is { } group && HasParts(group);
        bool HasParts(XElement group) =>
            group.DescendantsAndSelf().Any(element => element.Attribute(PartMark) != null || BorrowsParts(element));
    }

    private static IEnumerable<(XElement Shape, DrawingPart Part)> Shapes(XElement group, DrawingPart around)
    {
        foreach (var element in group.Elements().Where(element => element.Name != Svg + "defs"))
        {
            var part = new DrawingPart((string?)element.Attribute(PartMark) ?? around.Part,
                (string?)element.Attribute(LayerMark) ?? around.Layer);
            if (element.Name == Svg + "g")
            {
                foreach (var shape in Shapes(element, part)) yield return shape;
            }
            else
            {
                yield return (element, part);
            }
        }
    }
}
