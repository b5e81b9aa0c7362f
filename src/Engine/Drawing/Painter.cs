using System.Numerics;
using System.Runtime.Intrinsics;

namespace Quillmarsh.Engine;

/// <summary>
/// Collects the triangles of a frame and sends them to the device in as few calls as possible. Renderers hand it shapes
/// in their node's own space; it moves them to the screen, clips them and leaves out what nobody would see.
/// </summary>
public sealed partial class Painter
{
    private Matrix4x4 _toClip;
    private Matrix4x4 _toScreen;
    private Vector2 _halfScreen;
    private Rect _bandArea;
    private Shader _shader;
    private Material? _material;
    private bool _adds;
    private bool _isPremultiplied;

    /// <summary>The present renderer's colour, with all that fades it.</summary>
    public Color Color { get; private set; }

    /// <summary>How many window pixels one unit of the present space covers, at its origin.</summary>
    public float PixelsPerUnit
    {
        get
        {
            var up = new Vector2(_toScreen.M21 * Stage.Size.X, _toScreen.M22 * Stage.Size.Y);
            var w = _toScreen.M44;
            return up.Length() / 2 / Math.Max(w, 1e-3f);
        }
    }

    /// <summary>
    /// Measures shapes from now on in a space of the caller's; renderers begin in that of their node.
    /// </summary>
    public void SetSpace(in Matrix4x4 toWorld) => _toScreen = toWorld * _toClip;

    /// <summary>Draws a rectangle with a part of a texture (0..1, y down); without a texture in plain colour.</summary>
    public void Rectangle(in Rect rect, Texture? texture, in Rect uv, Color color) =>
        Quad(texture, rect.Min, new(rect.X + rect.Width, rect.Y), rect.Max,
            new(rect.X, rect.Y + rect.Height), uv, color, color);

    /// <summary>Draws a whole sprite into a rectangle.</summary>
    public void Sprite(Sprite sprite, in Rect rect, Color color)
    {
        var scale = rect.Size / sprite.Size;
        var content = sprite.Content;
        var place = new Rect(rect.X + content.X * scale.X, rect.Y + content.Y * scale.Y,
            content.Width * scale.X, content.Height * scale.Y);
        Rectangle(place, sprite.Texture, sprite.Uv, color);
    }

    /// <summary>
    /// Draws four corners, counter-clockwise from the picture's lower left, in a colour for each end.
    /// </summary>
    public void Quad(Texture? texture, Vector2 a, Vector2 b, Vector2 c, Vector2 d, in Rect uv, Color bottom, Color top)
    {
        var low = Pack(bottom);
        var high = bottom == top ? low : Pack(top);
        var corners = Reserve();
        Put(ref corners[0], a, uv.X, uv.Y + uv.Height, low);
        Put(ref corners[1], b, uv.X + uv.Width, uv.Y + uv.Height, low);
        Put(ref corners[2], c, uv.X + uv.Width, uv.Y, high);
        Put(ref corners[3], d, uv.X, uv.Y, high);
        var isOpaque = low >> 24 == 255 && high >> 24 == 255;
        Take(count: 4, texture, Halvings(corners, texture, uv), _shader, mayCover: isOpaque);
    }

    /// <summary>Draws a triangle; texture places are shares of the whole texture.</summary>
    public void Triangle(Texture? texture, in MeshPoint a, in MeshPoint b, in MeshPoint c)
    {
        var corners = Reserve();
        Put(ref corners[0], a);
        Put(ref corners[1], b);
        Put(ref corners[2], c);
        Take(count: 3, texture, DrawCall.AnyHalvings, _shader, mayCover: false);
    }

    /// <summary>
    /// Draws a letter: its alpha is the texture's distance times a slope plus an offset. A negative slope takes the
    /// distance from the texture's alpha instead of its red, since that one reaches further from the edge.
    /// </summary>
    internal void Letter(Texture font, Vector2 a, Vector2 b, Vector2 c, Vector2 d, in Rect uv, uint bottom, uint top,
        float slope, float offset)
    {
        var corners = Reserve();
        Put(ref corners[0], a, uv.X, uv.Y + uv.Height, bottom);
        Put(ref corners[1], b, uv.X + uv.Width, uv.Y + uv.Height, bottom);
        Put(ref corners[2], c, uv.X + uv.Width, uv.Y, top);
        Put(ref corners[3], d, uv.X, uv.Y, top);
        foreach (ref var corner in corners[..4])
        {
            corner.A = slope;
            corner.B = offset;
        }
        Take(count: 4, font, DrawCall.AnyHalvings, Shader.Text, mayCover: false);
    }

    internal void BeginCamera(in Matrix4x4 worldToClip, bool perspective)
    {
        _toClip = worldToClip;
        _perspective = perspective;
        _halfScreen = Stage.Size / 2;
    }

    internal void BeginRenderer(Renderer renderer, Color color, in Clip clip)
    {
        _toScreen = renderer.Node.WorldMatrix * _toClip;
        _clip = clip;
        _material = renderer.Material;
        _shader = _material?.Shader ?? Shader.Plain;
        _adds = renderer.Blend == Blend.Additive;
        _isPremultiplied = renderer.Blend == Blend.Premultiplied;
        if (_shader == Shader.Band)
            _bandArea = renderer.LocalBounds;
        Color = color;
    }

    /// <summary>A colour times the present renderer's, as the device wants it.</summary>
    internal uint Pack(Color color)
    {
        var value = new Vector4(color.R, color.G, color.B, color.A) * new Vector4(Color.R, Color.G, Color.B, Color.A);
        if (!_isPremultiplied)
            value *= new Vector4(value.W, value.W, value.W, 1);
        var bytes = Vector4.ClampNative(value, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        var parts = Vector128.ConvertToInt32Native(bytes.AsVector128()).AsUInt32();
        // Without alpha a colour hides nothing: its light is added to what lies behind.
        return parts[0] | parts[1] << 8 | parts[2] << 16 | (_adds ? 0 : parts[3] << 24);
    }

    /// <summary>How often a texture can be halved and still have a point for each pixel of a flat quad.</summary>
    private int Halvings(ReadOnlySpan<Vertex> corners, Texture? texture, in Rect uv)
    {
        if (texture == null || _perspective || _shader != Shader.Plain)
            return DrawCall.AnyHalvings;
        var across = new Vector2(corners[1].X - corners[0].X, corners[1].Y - corners[0].Y) * _halfScreen;
        var up = new Vector2(corners[3].X - corners[0].X, corners[3].Y - corners[0].Y) * _halfScreen;
        var points = new Vector2(uv.Width * texture.Width, uv.Height * texture.Height);
        var squared = points * points / new Vector2(across.LengthSquared(), up.LengthSquared());
        // A hair below the squares of 2, 4 and 8, lest what is shown at exactly half its size waver between two.
        return MathF.Min(squared.X, squared.Y) switch
        {
            < 3.9f => 0,
            < 15.6f => 1,
            < 62.4f => 2,
            _ => DrawCall.MostHalvings,
        };
    }

    private void Put(ref Vertex vertex, Vector2 at, float u, float v, uint color)
    {
        var place = new Vector4(_toScreen.M11, _toScreen.M12, _toScreen.M13, _toScreen.M14) * at.X
            + new Vector4(_toScreen.M21, _toScreen.M22, _toScreen.M23, _toScreen.M24) * at.Y
            + new Vector4(_toScreen.M41, _toScreen.M42, _toScreen.M43, _toScreen.M44);
        vertex.X = place.X;
        vertex.Y = place.Y;
        vertex.W = place.W;
        vertex.U = u;
        vertex.V = v;
        vertex.Color = color;
        if (_shader == Shader.Band)
        {
            vertex.A = (at.X - _bandArea.X) / _bandArea.Width;
            vertex.B = (at.Y - _bandArea.Y) / _bandArea.Height;
        }
    }

    private void Put(ref Vertex vertex, in MeshPoint point)
    {
        Put(ref vertex, new Vector2(point.Position.X, point.Position.Y), point.Uv.X, point.Uv.Y, Pack(point.Color));
        vertex.X += _toScreen.M31 * point.Position.Z;
        vertex.Y += _toScreen.M32 * point.Position.Z;
        vertex.W += _toScreen.M34 * point.Position.Z;
    }
}
