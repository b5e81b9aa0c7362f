using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes the ribbons of paylines; for developers, those of every possible line at once.</summary>
public sealed class PaylineMeshData : Component
{
    /// <summary>3 or 5; for any other number no ribbons are made.</summary>
    public int _NUM_REELS = 5;
    public int _NUM_SYMBOLS = 3;
    public float _PAYLINE_WIDTH = 10;

    /// <summary>Set it, and the next frame makes the ribbons over the machine on the screen.</summary>
    public bool _GENERATE_PAYLINES;

    /// <summary>The triangles of any one ribbon.</summary>
    public ushort[] _tris { get; private set; } = [];

    /// <summary>All ribbons, in the order of their rows read as a number.</summary>
    public Vector3[] _paylineVerts { get; private set; } = [];

    /// <summary>
    /// Four corners for each stretch between two points: the upper edge's start and end, then the lower edge's.
    /// Neighbours meet in a mitre, without a gap.
    /// </summary>
    public static Vector3[] Ribbon(Vector3[] points, float width)
    {
        var corners = new Vector3[4 * Math.Max(0, points.Length - 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            var point = i / 4 + i % 2;
            var offset = Mitre(points, point) * (IsUpper(i) ? width : -width) / 2;
            corners[i] = points[point] + new Vector3(offset, 0);
        }
        return corners;
    }

    /// <summary>Whether a corner of a ribbon lies on its upper edge.</summary>
    public static bool IsUpper(int corner) => corner % 4 < 2;

    /// <summary>The triangles of a ribbon through so many points.</summary>
    public static ushort[] Triangles(int points)
    {
        var corners = new List<ushort>();
        for (var stretch = 0; stretch < points - 1; stretch++)
            foreach (var corner in (ReadOnlySpan<int>)[0, 3, 1, 2, 3, 0])
                corners.Add((ushort)(4 * stretch + corner));
        return [.. corners];
    }

    protected override void OnUpdate()
    {
        if (_GENERATE_PAYLINES && _NUM_REELS is 3 or 5)
            CreateMeshes();
        _GENERATE_PAYLINES = false;
    }

    private void CreateMeshes()
    {
        var shapes = (int)Math.Pow(_NUM_SYMBOLS, _NUM_REELS);
        var corners = new List<Vector3>();
        for (var shape = 0; shape < shapes; shape++)
            corners.AddRange(Ribbon(new PaylineSymbolPositions(RowsOf(shape))._positions, _PAYLINE_WIDTH));
        _paylineVerts = [.. corners];
        // A line also has a point at each edge of the reels.
        _tris = Triangles(_NUM_REELS + 2);
    }

    // The digits of the shape's number are its rows, the last reel's at the end.
    private int[] RowsOf(int shape)
    {
        var rows = new int[_NUM_REELS];
        for (var reel = _NUM_REELS - 1; reel >= 0; reel--)
        {
            rows[reel] = shape % _NUM_SYMBOLS;
            shape /= _NUM_SYMBOLS;
        }
        return rows;
    }

    // At a sharp bend the corner is cut short, or it would stick out far.
    private static Vector2 Mitre(Vector3[] points, int point)
    {
        var before = Normal(points, Math.Max(0, point - 1));
        var after = Normal(points, Math.Min(point, points.Length - 2));
        return (before + after) / Math.Max(0.5f, 1 + Vector2.Dot(before, after));
    }

    private static Vector2 Normal(Vector3[] points, int stretch)
    {
        var way = (points[stretch + 1] - points[stretch]).AsVector2();
        return way == Vector2.Zero ? Vector2.UnitY : new Vector2(-way.Y, way.X) / way.Length();
    }
}
