using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// A part of a drawing, pinned where the drawing has it, so that its node turns and grows around the pin. It hangs below
/// another part or below a node in the drawing's middle. Its outlines lie behind all parts, which so keep one silhouette.
/// </summary>
public sealed class Cutout : Component
{
    private const string SheetName = "cutout sheet";

    private static readonly (string Suffix, float Depth)[] Sheets = [(".ink", 20), (".rim", 10), ("", 0)];

    /// <summary>Such as "folder/drawing.head".</summary>
    public Sprite? Part { get; set; }

    /// <summary>Measured in the drawing, from its upper left corner; null is its middle.</summary>
    public Vector2? Pin { get; set; }

    private Vector3 FromMiddle =>
        Pin is { } pin && Part is { Size: var size }
            ? new Vector3(pin.X - size.X / 2, size.Y / 2 - pin.Y, 0)
            : Vector3.Zero;

    protected internal override void OnCreated()
    {
        // A copy of a living node has its pictures already.
        if (Part == null || Node.Find(SheetName) != null)
            return;
        var pin = FromMiddle;
        Node.LocalPosition += pin - (Node.Parent?.Get<Cutout>()?.FromMiddle ?? Vector3.Zero);
        foreach (var (suffix, depth) in Sheets)
        {
            if ((suffix == "" ? Part : Assets.TryLoad<Sprite>(Part.Name + suffix)) is not { } sprite)
                continue;
            var sheet = new Node(SheetName, Node)
            {
                Layer = Node.Layer,
                LocalPosition = new Vector3(0, 0, depth) - pin,
                SiblingIndex = 0,
            };
            sheet.Add<Picture>().Sprite = sprite;
        }
    }
}
