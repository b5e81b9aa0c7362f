/*
 * Cuts each shape to the visible area before it becomes triangles. Take calls Clipped on the
 * corners just written at the end of _vertices, which are changed in place and not yet counted in
 * _vertexCount. Corners stay undivided (X, Y, W) throughout, so one routine, Cut, serves the near
 * plane, the mask rectangle and the slanted mask edges. It goes round the polygon once per edge
 * and builds the result in the shared _cut.
 */
using System.Numerics;

namespace Quillmarsh.Engine;

public sealed partial class Painter
{
    private const float Near = 0.5f;

    private readonly Vertex[] _cut = new Vertex[MaxCorners];
    private Clip _clip;
    private bool _perspective;

    /// <summary>
    /// Straight edges of masks that are no upright rectangles: inside is where (x, y, distance) · edge is at least 0.
    /// </summary>
    internal List<Vector3> Edges { get; } = [];

    /// <summary>
    /// Cuts the polygon at the list's end to what may show. Returns how many corners are left, and the area that the
    /// polygon took before masks cut it.
    /// </summary>
    private int Clipped(int count, out Vector2 min, out Vector2 max)
    {
        var corners = _vertices.AsSpan(_vertexCount, MaxCorners);
        // Must come before Measure, which divides by W: a corner with W at or below zero would
        // give a meaningless place.
        if (_perspective)
            count = CutNear(corners, count);
        if (count == 0)
        {
            min = default;
            max = default;
            return 0;
        }
        Measure(corners[..count], out min, out max);
        if (min.X >= _clip.Max.X || max.X <= _clip.Min.X || min.Y >= _clip.Max.Y || max.Y <= _clip.Min.Y)
            return 0;
        if (_clip.IsOpen)
            return count;

        // Only sides that the polygon crosses cost a cut. With Min.X = -0.5 the edge is (1, 0,
        // 0.5), so X + 0.5 * W >= 0 keeps X / W >= -0.5.
        if (min.X < _clip.Min.X)
            count = Cut(corners, count, new Vector3(1, 0, -_clip.Min.X));
        if (max.X > _clip.Max.X)
            count = Cut(corners, count, new Vector3(-1, 0, _clip.Max.X));
        if (min.Y < _clip.Min.Y)
            count = Cut(corners, count, new Vector3(0, 1, -_clip.Min.Y));
        if (max.Y > _clip.Max.Y)
            count = Cut(corners, count, new Vector3(0, -1, _clip.Max.Y));
        // Each cut may add a corner; a full list stays as it is.
        for (var i = 0; i < _clip.Edges && count is > 0 and < MaxCorners; i++)
            count = Cut(corners, count, Edges[_clip.FirstEdge + i]);
        return count;
    }

    private static void Measure(ReadOnlySpan<Vertex> corners, out Vector2 min, out Vector2 max)
    {
        min = new Vector2(corners[0].X, corners[0].Y) / corners[0].W;
        max = min;
        foreach (ref readonly var corner in corners[1..])
        {
            var place = new Vector2(corner.X, corner.Y) / corner.W;
            min = Vector2.MinNative(min, place);
            max = Vector2.MaxNative(max, place);
        }
    }

    private int CutNear(Span<Vertex> corners, int count)
    {
        var behind = false;
        foreach (ref readonly var corner in corners[..count])
            behind |= corner.W < Near;
        return behind ? Cut(corners, count, new Vector3(0, 0, 1), offset: -Near) : count;
    }

    /// <summary>Keeps the part of a convex polygon that lies on an edge's inner side.</summary>
    private int Cut(Span<Vertex> corners, int count, Vector3 edge, float offset = 0)
    {
        if (count == 0)
            return 0;
        var kept = 0;
        // Starting from the last corner also tests the side that closes the polygon.
        ref readonly var last = ref corners[count - 1];
        var lastSide = Side(last, edge) + offset;
        for (var i = 0; i < count; i++)
        {
            ref readonly var next = ref corners[i];
            var side = Side(next, edge) + offset;
            // The signs differ here, so the divisor cannot be zero. Sides 3 and -1 give 3 / 4,
            // three quarters of the way to the next corner.
            if ((lastSide >= 0) != (side >= 0))
                _cut[kept++] = Between(last, next, lastSide / (lastSide - side));
            if (side >= 0)
                _cut[kept++] = next;
            last = ref next;
            lastSide = side;
        }
        // Copied back only now, since the loop still reads the old corners while a cut may add
        // one.
        _cut.AsSpan(0, kept).CopyTo(corners);
        return kept < 3 ? 0 : kept;
    }

    private static float Side(in Vertex corner, Vector3 edge) =>
        corner.X * edge.X + corner.Y * edge.Y + corner.W * edge.Z;

    /// <summary>
    /// Blends before the division by W, so texture places stay right in perspective.
    /// </summary>
    private static Vertex Between(in Vertex a, in Vertex b, float share) => new()
    {
        X = a.X + (b.X - a.X) * share,
        Y = a.Y + (b.Y - a.Y) * share,
        W = a.W + (b.W - a.W) * share,
        U = a.U + (b.U - a.U) * share,
        V = a.V + (b.V - a.V) * share,
        A = a.A + (b.A - a.A) * share,
        B = a.B + (b.B - a.B) * share,
        Color = a.Color == b.Color ? a.Color : Mix(a.Color, b.Color, share),
    };

    /// <summary>
    /// Blends each byte by itself, rounded: 200 to 100 at 0.25 gives 175. The float cast keeps a
    /// falling difference from wrapping round as unsigned.
    /// </summary>
    private static uint Mix(uint a, uint b, float share)
    {
        var mixed = 0u;
        for (var shift = 0; shift < 32; shift += 8)
        {
            var from = a >> shift & 255;
            var to = b >> shift & 255;
            mixed |= (uint)(from + ((float)to - from) * share + 0.5f) << shift;
        }
        return mixed;
    }
}
