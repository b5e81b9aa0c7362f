using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>A haze: one noise drifts behind another, which masks it; both thin out towards top and bottom.</summary>
public sealed class PlaneEffect : Renderer
{
    private const int COLUMNS = 12, ROWS = 4;

    /// <summary>The share of each noise that is in sight at once.</summary>
    private const float WINDOW = 0.5f;

    /// <summary>The noise that is seen.</summary>
    public PerlinTextureGenerator? _p1;

    /// <summary>The noise that masks the other.</summary>
    public PerlinTextureGenerator? _p2;

    public Vector2 _size = new(256, 256);

    /// <summary>Seconds in which the noise drifts there and back.</summary>
    public float _driftTime = 30;

    public override Rect LocalBounds => Rect.FromCenter(Vector2.Zero, _size);

    protected override void Draw(Painter painter)
    {
        if (_p1?._tex is not { } texture || _p2 == null)
            return;
        var (sin, cos) = Math.SinCos(Math.Tau * Time.Now / _driftTime);
        var drift = new Vector2(1 + (float)sin, 1 + (float)cos) * (1 - WINDOW) / 2;
        for (var row = 0; row < ROWS; row++)
            for (var column = 0; column < COLUMNS; column++)
            {
                var first = Point(column, row, drift);
                var last = Point(column + 1, row + 1, drift);
                painter.Triangle(texture, first, Point(column + 1, row, drift), last);
                painter.Triangle(texture, first, last, Point(column, row + 1, drift));
            }
    }

    private MeshPoint Point(int column, int row, Vector2 drift)
    {
        var share = new Vector2((float)column / COLUMNS, (float)row / ROWS);
        // With its directions swapped, the mask drifts another way than the noise.
        var mask = _p2!.At(share * WINDOW + new Vector2(drift.Y, drift.X)) * MathF.Sin(MathF.PI * share.Y);
        var place = new Vector3((share - new Vector2(0.5f)) * _size, 0);
        return new MeshPoint(place, share * WINDOW + drift, Color.White.WithAlpha(Math.Max(mask, 0)));
    }
}
