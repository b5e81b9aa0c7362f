using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>
/// A part of a drawing, pinned where the drawing has it, so that its node turns and grows around the pin. It hangs
/// below another part or below a node in the drawing's middle. Its outlines lie behind all parts, so that these keep
/// one silhouette.
/// </summary>
public sealed class Cutout : Component
{
    private const string SheetName = "cutout sheet";

    // The outline lies behind the gold rim, and that behind the drawing itself.
    private static readonly (string Suffix, float Depth)[] Sheets = [(".ink", 20), (".rim", 10), ("", 0)];

    /// <summary>The part's own drawing, such as "folder/drawing.head".</summary>
    public Sprite? Part { get; set; }

    /// <summary>Where the part is pinned, measured from the drawing's upper left corner; null is its middle.</summary>
    public Vector2? Pin { get; set; }

    /// <summary>The way from the drawing's middle to the pin.</summary>
    private Vector3 FromMiddle
    {
        get
        {
            if (Pin is not { } pin || Part == null)
                return Vector3.Zero;
            var middle = Part.Size / 2;
            return new Vector3(pin.X - middle.X, middle.Y - pin.Y, 0);
        }
    }

    protected internal override void OnCreated()
    {
        // A copy of a living node has its pictures already.
        if (Part == null || Node.Find(SheetName) != null)
            return;
        var pin = FromMiddle;
        var pinAbove = Node.Parent?.Get<Cutout>()?.FromMiddle ?? Vector3.Zero;
        Node.LocalPosition += pin - pinAbove;
        foreach (var (suffix, depth) in Sheets)
        {
            var sprite = suffix == "" ? Part : Assets.TryLoad<Sprite>(Part.Name + suffix);
            if (sprite == null)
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
