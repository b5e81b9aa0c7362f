using System.Runtime.InteropServices;

namespace Quillmarsh.Engine;

/// <summary>
/// What the renderer asks of a graphics device. The window brings a real one; without a window nothing is drawn.
/// </summary>
public interface IGpu
{
    /// <summary>False tells the renderer that it need not work at all.</summary>
    bool Draws { get; }

    /// <summary>
    /// Takes rows of RGBA bytes, top row first, and returns a number for them, 0 only where nothing is drawn. A texture
    /// that shrinks well keeps smaller copies.
    /// </summary>
    int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba);

    /// <summary>
    /// Makes a texture that <see cref="FillTexture"/> gives its pixels later; 0 from a device that can only make both
    /// at once.
    /// </summary>
    int ReserveTexture(int width, int height, bool shrinksWell) => 0;

    /// <summary>Gives a texture from <see cref="ReserveTexture"/> its pixels.</summary>
    void FillTexture(int handle, int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba) =>
        throw new NotSupportedException();

    void DestroyTexture(int handle);

    /// <summary>Clears the visible area and draws the calls in order.</summary>
    void Draw(in DrawList list);
}

/// <summary>One frame's triangles and the calls that draw them.</summary>
public readonly ref struct DrawList(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices,
    ReadOnlySpan<DrawCall> calls, Color background)
{
    /// <summary>Indices reach this many vertices, so longer lists are drawn from several pages.</summary>
    public const int PageLength = 1 << 16;

    public ReadOnlySpan<Vertex> Vertices { get; } = vertices;
    public ReadOnlySpan<ushort> Indices { get; } = indices;
    public ReadOnlySpan<DrawCall> Calls { get; } = calls;
    public Color Background { get; } = background;
}

/// <summary>Triangles that share texture and shader. Without a texture they show their own colours.</summary>
/// <param name="Halvings">
/// How often the texture is halved to suit its size on the screen, or <see cref="AnyHalvings"/>.
/// </param>
public record struct DrawCall(
    int Texture, int Halvings, Shader Shader, Material? Material, bool Blends, int Page, int FirstIndex, int Count)
{
    /// <summary>The device halves as each pixel needs it, which costs a software renderer a tenth more.</summary>
    public const int AnyHalvings = -1;

    public const int MostHalvings = 3;
}

/// <summary>
/// A corner on the screen: place times distance, distance, texture place, premultiplied colour and two values for the
/// shader.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public float X, Y, W;
    public float U, V;
    public uint Color;
    public float A, B;
}

public sealed class NoGpu : IGpu
{
    public bool Draws => false;

    public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba) => 0;

    public void DestroyTexture(int handle)
    {
    }

    public void Draw(in DrawList list)
    {
    }
}
