/*
 * Lets tweens treat places, scales, sizes, angles and colours alike, by carrying each as a
 * Vector4. Read packs a value into lanes and Write unpacks the same lanes, so the two must agree
 * on the layout. Choose mixes two such vectors lane by lane, which lets two tweens share one
 * value.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A value that can glide.</summary>
internal enum GlideValue
{
    /// <summary>
    /// The three places must stay first, because IsPlace compares by order.
    /// </summary>
    Position,
    LocalPosition,
    AnchoredPosition,
    Scale,
    Angle,
    Size,
    Color,
    /// <summary>
    /// Read takes this for whatever it does not list, while Write ignores unknown values, so a new
    /// value needs a case in both.
    /// </summary>
    GroupAlpha,
}

/// <summary>The parts of a value that a tween changes, so that one can fade while another colours.</summary>
[Flags]
internal enum Lanes
{
    X = 1,
    Y = 2,
    Z = 4,
    /// <summary>
    /// Holds a colour's alpha.
    /// </summary>
    W = 8,
    All = 15,
}

internal static class GlideValues
{
    /// <summary>True for each of the ways to say where a node is.</summary>
    public static bool IsPlace(this GlideValue value) => value <= GlideValue.AnchoredPosition;

    /// <summary>
    /// Two different places count as the same, since both move the node: a glide of Position and
    /// one of LocalPosition would fight.
    /// </summary>
    public static bool IsSameAs(this GlideValue a, GlideValue b) => a == b || a.IsPlace() && b.IsPlace();

    /// <summary>
    /// The entity must be of the kind that the value belongs to, or the cast throws. Lanes that a
    /// value does not use read as 0.
    /// </summary>
    public static Vector4 Read(this GlideValue value, Entity on) => value switch
    {
        GlideValue.Position => new Vector4(((Node)on).Position, 0),
        GlideValue.LocalPosition => new Vector4(((Node)on).LocalPosition, 0),
        GlideValue.AnchoredPosition => new Vector4(((Node)on).Require().AnchoredPosition, 0, 0),
        GlideValue.Scale => new Vector4(((Node)on).LocalScale, 0),
        GlideValue.Angle => new Vector4(((Node)on).LocalAngle, 0, 0, 0),
        GlideValue.Size => new Vector4(((Node)on).Require().Size, 0, 0),
        GlideValue.Color => PartsOf(((Renderer)on).Color),
        _ => new Vector4(((Group)on).Alpha, 0, 0, 0),
    };

    public static void Write(this GlideValue value, Entity on, Vector4 now)
    {
        switch (value)
        {
            case GlideValue.Position:
                ((Node)on).Position = now.AsVector3();
                break;
            case GlideValue.LocalPosition:
                ((Node)on).LocalPosition = now.AsVector3();
                break;
            case GlideValue.AnchoredPosition:
                ((Node)on).Require().AnchoredPosition = now.AsVector2();
                break;
            case GlideValue.Scale:
                ((Node)on).LocalScale = now.AsVector3();
                break;
            case GlideValue.Angle:
                ((Node)on).LocalAngle = now.X;
                break;
            case GlideValue.Size:
                ((Node)on).Require().Size = now.AsVector2();
                break;
            case GlideValue.Color:
                ((Renderer)on).Color = new Color(now.X, now.Y, now.Z, now.W);
                break;
            case GlideValue.GroupAlpha:
                ((Group)on).Alpha = now.X;
                break;
        }
    }

    /// <summary>
    /// With only W chosen, mine (1, 0, 0, 0.5) and others (0, 1, 0, 1) give (0, 1, 0, 0.5).
    /// </summary>
    public static Vector4 Choose(this Lanes lanes, Vector4 mine, Vector4 others) => new(
        (lanes & Lanes.X) != 0 ? mine.X : others.X,
        (lanes & Lanes.Y) != 0 ? mine.Y : others.Y,
        (lanes & Lanes.Z) != 0 ? mine.Z : others.Z,
        (lanes & Lanes.W) != 0 ? mine.W : others.W);

    private static Vector4 PartsOf(Color color) => new(color.R, color.G, color.B, color.A);

    /// <summary>
    /// Even reading a size or anchored position adds a box to a node that has none.
    /// </summary>
    private static Box Require(this Node node) => node.Box ?? node.AddBox();
}
