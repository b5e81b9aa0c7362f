using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The near half of a drum, seen straight on, with one picture bent around it for each cell.</summary>
public sealed class DrumSurface : Renderer
{
    private const int BANDS_OF_A_TILE = 4;

    private float _radius;
    private float _width;
    private float _tileAngle;
    private int _tiles;

    public Sprite? Sprite { get; set; }

    /// <summary>Degrees by which the tiles stand above their places.</summary>
    public float Turn { get; set; }

    public override Rect LocalBounds => Rect.FromCenter(Vector2.Zero, new Vector2(_width, 2 * _radius));

    /// <summary>Lays so many tiles around the line of sight.</summary>
    public void Wrap(float radius, float width, float tileAngle, int tiles)
    {
        _radius = radius;
        _width = width;
        _tileAngle = tileAngle;
        _tiles = tiles;
    }

    protected override void Draw(Painter painter)
    {
        if (Sprite is not { } sprite)
            return;
        var top = Turn + _tileAngle * _tiles / 2;
        var step = _tileAngle / BANDS_OF_A_TILE;
        var left = -_width / 2;
        var right = _width / 2;
        var bandHeight = sprite.Uv.Height / BANDS_OF_A_TILE;
        for (var band = 0; band < _tiles * BANDS_OF_A_TILE; band++)
        {
            var high = HeightAt(top - step * band);
            var low = HeightAt(top - step * (band + 1));
            var uv = sprite.Uv with { Y = sprite.Uv.Y + bandHeight * (band % BANDS_OF_A_TILE), Height = bandHeight };
            if (high > low)
                painter.Quad(sprite.Texture, new(left, low), new(right, low), new(right, high), new(left, high), uv,
                    Color.White, Color.White);
        }
    }

    private float HeightAt(float degrees) => _radius * MathF.Sin(float.DegreesToRadians(Math.Clamp(degrees, -90, 90)));
}
