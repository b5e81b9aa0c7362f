using System.Numerics;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Makes a square texture of grey clouds, as clear as they are dark.</summary>
public sealed class PerlinTextureGenerator : Component
{
    /// <summary>About how many clouds lie side by side.</summary>
    public float _noiseScale = 10;

    /// <summary>Where on the plane of noise the clouds lie, in pixels; another place has other clouds.</summary>
    public Vector2 _noiseOffset;

    private byte[] _colors = [];
    private int _side;

    public Texture? _tex { get; private set; }

    /// <summary>The grey at a place, both from 0 to 1.</summary>
    public float At(Vector2 place) => _colors[4 * (Pixel(place.X) + Pixel(place.Y) * _side)] / 255f;

    [Bindable]
    public void GenerateTexture()
    {
        var step = _noiseScale / _side;
        for (var row = 0; row < _side; row++)
            for (var column = 0; column < _side; column++)
            {
                var grey = Perlin.Noise(step * (_noiseOffset.X + column), step * (_noiseOffset.Y + row));
                _colors.AsSpan(4 * (column + row * _side), 4).Fill((byte)(grey * 255));
            }
        _tex?.Dispose();
        _tex = Texture.From(_side, _side, _colors);
    }

    protected override void OnCreated()
    {
        _side = 256 * (Brain.instance.OrNull()?._scaleFactor ?? 1);
        _colors = new byte[4 * _side * _side];
        GenerateTexture();
    }

    protected override void OnDestroyed() => _tex?.Dispose();

    private int Pixel(float share) => Math.Clamp((int)(share * _side), 0, _side - 1);
}
