using System.Numerics;

namespace Quillmarsh.Engine;

/// <summary>A named part of a texture with its size in design pixels.</summary>
public sealed class Sprite
{
    private Texture _texture = null!;
    private Rect _uv;
    private Rect? _content;

    public required string Name { get; init; }
    public required Texture Texture { get => _texture; init => _texture = value; }

    /// <summary>The part of the texture, 0..1, y down.</summary>
    public required Rect Uv { get => _uv; init => _uv = value; }

    /// <summary>The drawing's full size, trimmed air included.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>Where the stored part lies inside the full size, from the lower left; all of it if untrimmed.</summary>
    public Rect Content { get => _content ?? new Rect(0, 0, Size.X, Size.Y); init => _content = value; }

    /// <summary>The corners that keep their size when stretched: left, top, right, bottom.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Changes to another resolution of its drawing.</summary>
    internal void Repoint(Texture texture, in Rect uv, in Rect content)
    {
        _texture = texture;
        _uv = uv;
        _content = content;
    }

    public override string ToString() => Name;
}
