/*
 * Draws a tumbling coin as a ring of flat edge pieces and then one picture for the side that faces
 * the viewer. The edge is built in the node's own space, where the front lies at negative Z, and
 * the world matrix tells which pieces and which side are seen. Rim gives the corners that
 * neighbouring pieces share.
 */
using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A coin with a thickness, for nodes that tumble: its visible face, and the milled edge below.</summary>
public sealed class SolidCoin : Renderer
{
    /// <summary>
    /// Even, so that lighter and darker pieces still alternate where the last meets the first.
    /// </summary>
    private const int SIDES = 20;

    public Sprite? Face { get; set; }

    /// <summary>The face's picture is drawn so wide; the metal in it has <see cref="Radius"/>.</summary>
    public float Size { get; set; } = 62;
    public float Radius { get; set; } = 27;
    public float Thickness { get; set; } = 8;
    public Color EdgeLight { get; set; } = Color.White;
    public Color EdgeShade { get; set; } = Color.Black;

    public override Rect LocalBounds => Rect.FromCenter(Vector2.Zero, new Vector2(Size));

    protected override void Draw(Painter painter)
    {
        var world = Node.WorldMatrix;
        var front = -Thickness / 2;
        var back = Thickness / 2;
        for (var side = 0; side < SIDES; side++)
        {
            var from = Rim(side);
            var to = Rim(side + 1);
            // The sum of two corners points out through the middle of their piece; a world Z of 0
            // or more is turned away.
            var outwards = Vector3.Normalize(Vector3.TransformNormal(from + to, world));
            if (outwards.Z >= 0)
                continue;
            // The light comes from the top left, as everywhere.
            var light = 0.45f + 0.35f * (outwards.Y - outwards.X) + 0.15f * (side % 2);
            // A piece facing the top left gets up to about 0.95, and the 0.15 of an odd one takes
            // it past 1, hence the clamp.
            var color = Color.Lerp(EdgeShade, EdgeLight, Math.Clamp(light, 0, 1));
            MeshPoint At(Vector3 rim, float z) => new(rim with { Z = z }, default, color);
            painter.Triangle(texture: null, At(from, front), At(to, front), At(to, back));
            painter.Triangle(texture: null, At(from, front), At(to, back), At(from, back));
        }
        if (Face == null)
            return;
        var showsFront = world.M33 > 0;
        // Seen from behind, the picture would be reversed; flipping X makes it read the same on
        // both sides.
        var mirroring = Matrix4x4.CreateScale(showsFront ? 1 : -1, 1, 1);
        var depth = Matrix4x4.CreateTranslation(0, 0, showsFront ? front : back);
        // Set only after the edge, whose triangles need the node's own space.
        painter.SetSpace(mirroring * depth * world);
        painter.Sprite(Face, LocalBounds, Color.White);
    }

    private Vector3 Rim(int corner)
    {
        var (sine, cosine) = MathF.SinCos(MathF.Tau * corner / SIDES);
        return new Vector3(cosine, sine, 0) * Radius;
    }
}
