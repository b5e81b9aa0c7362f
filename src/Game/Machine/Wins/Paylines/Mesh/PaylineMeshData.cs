using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes the ribbons of paylines; for developers, those of every possible line at once.</summary>
public sealed class PaylineMeshData : Component
{
    public int _NUM_REELS = 5;
    public int _NUM_SYMBOLS = 3;
    public float _PAYLINE_WIDTH = 10;

    /// <summary>Set it, and the next frame makes the ribbons over the machine on the screen.</summary>
    public bool _GENERATE_PAYLINES;

    /// <summary>The triangles of any one ribbon.</summary>
    public ushort[] _tris { get; private set; } = [];

    /// <summary>All ribbons, in the order of their rows read as a number.</summary>
    public Vector3[] _paylineVerts { get; private set; } = [];

    /// <summary>Four corners for each stretch between two points; neighbours meet in a mitre, so that no bend gapes.</summary>
    public static Vector3[] Ribbon(Vector3[] points, float width)
    {
        var corners = new Vector3[4 * Math.Max(0, points.Length - 1)];
        for (var i = 0; i < corners.Length; i++)
        {
            var point = i / 4 + i % 2;
            corners[i] = points[point] + new Vector3(Mitre(points, point) * (IsUpper(i) ? width : -width) / 2, 0);
        }
        return corners;
    }

    /// <summary>Whether that corner of a ribbon lies on its upper edge.</summary>
    public static bool IsUpper(int corner) => corner % 4 < 2;

    /// <summary>The triangles of a ribbon through so many points.</summary>
    public static ushort[] Triangles(int points) =>
        [.. Enumerable.Range(0, Math.Max(0, points - 1))
            .SelectMany(stretch => ((int[])[0, 3, 1, 2, 3, 0]).Select(corner => (ushort)(4 * stretch + corner)))];

    protected override void OnUpdate()
    {
        if (_GENERATE_PAYLINES && _NUM_REELS is 3 or 5)
            CreateMeshes();
        _GENERATE_PAYLINES = false;
    }

    private void CreateMeshes()
    {
        int[] Rows(int id) => [.. Enumerable.Range(1, _NUM_REELS)
            .Select(reel => id / (int)Math.Pow(_NUM_SYMBOLS, _NUM_REELS - reel) % _NUM_SYMBOLS)];
        var shapes = Enumerable.Range(0, (int)Math.Pow(_NUM_SYMBOLS, _NUM_REELS));
        _paylineVerts = [.. shapes.SelectMany(id => Ribbon(new PaylineSymbolPositions(Rows(id))._positions, _PAYLINE_WIDTH))];
        _tris = Triangles(_NUM_REELS + 2);
    }

    private static Vector2 Mitre(Vector3[] points, int point)
    {
        var before = Normal(points, Math.Max(0, point - 1));
        var after = Normal(points, Math.Min(point, points.Length - 2));
        return (before + after) / Math.Max(0.5f, 1 + Vector2.Dot(before, after));
    }

    private static Vector2 Normal(Vector3[] points, int stretch) =>
        (points[stretch + 1] - points[stretch]).AsVector2() is var way && way != Vector2.Zero
            ? new Vector2(-way.Y, way.X) / way.Length()
            : Vector2.UnitY;
}
