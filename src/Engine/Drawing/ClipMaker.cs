using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>Finds what part of the screen a mask leaves free.</summary>
internal static class ClipMaker
{
    /// <summary>
    /// The part of <paramref name="outer"/> that lies inside the mask; edges that are not upright join the list.
    /// </summary>
    public static Clip Inside(Mask mask, Clip outer, List<Vector3> edges, in Matrix4x4 worldToClip)
    {
        var toClip = mask.Node.WorldMatrix * worldToClip;
        Span<Vector3> corners = stackalloc Vector3[mask.Shape?.Length ?? 4];
        if (mask.Shape is { } shape)
        {
            for (var i = 0; i < shape.Length; i++)
                corners[i] = Project(shape[i], toClip);
        }
        else
        {
            var area = mask.Area;
            corners[0] = Project(area.Min, toClip);
            corners[1] = Project(new(area.X + area.Width, area.Y), toClip);
            corners[2] = Project(area.Max, toClip);
            corners[3] = Project(new(area.X, area.Y + area.Height), toClip);
        }
        outer.IsOpen = false;
        if (IsUpright(corners))
        {
            var a = Flat(corners[0]);
            var b = Flat(corners[2]);
            outer.Min = Vector2.Max(outer.Min, Vector2.Min(a, b));
            outer.Max = Vector2.Min(outer.Max, Vector2.Max(a, b));
            return outer;
        }
        return AddEdges(corners, outer, edges);
    }

    private static Clip AddEdges(ReadOnlySpan<Vector3> corners, Clip outer, List<Vector3> edges)
    {
        // Edges of masks above are repeated, so that those of one clip stand in a row.
        var first = edges.Count;
        for (var i = 0; i < outer.Edges; i++)
            edges.Add(edges[outer.FirstEdge + i]);
        // The sign of the sum tells which way round the corners go, and so which side of the edges is the inner one.
        var turn = 0f;
        for (var i = 0; i < corners.Length; i++)
            turn += Turn(Flat(corners[i]), Flat(corners[(i + 1) % corners.Length]));
        // The cross product of two corners is the line through both.
        for (var i = 0; i < corners.Length; i++)
            edges.Add(Vector3.Cross(corners[i], corners[(i + 1) % corners.Length]) * MathF.Sign(turn));
        return outer with { FirstEdge = first, Edges = edges.Count - first };
    }

    private static float Turn(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private static bool IsUpright(ReadOnlySpan<Vector3> corners)
    {
        if (corners.Length != 4)
            return false;
        var a = Flat(corners[0]);
        var b = Flat(corners[1]);
        var c = Flat(corners[2]);
        var d = Flat(corners[3]);
        const float Noise = 1e-5f;
        return Math.Abs(a.Y - b.Y) < Noise && Math.Abs(b.X - c.X) < Noise
            && Math.Abs(c.Y - d.Y) < Noise && Math.Abs(d.X - a.X) < Noise;
    }

    private static Vector2 Flat(Vector3 corner) => new Vector2(corner.X, corner.Y) / corner.Z;

    /// <summary>A place on the screen times its distance, and that distance as z.</summary>
    private static Vector3 Project(Vector2 place, in Matrix4x4 toClip)
    {
        var projected = Vector4.Transform(place, toClip);
        return new Vector3(projected.X, projected.Y, projected.W);
    }
}
