using System.Runtime.CompilerServices;
using Raylib_cs;
using Rectangle = System.Drawing.Rectangle;

namespace Quillmarsh.Engine.Raylib;

/// <summary>Draws the renderer's lists with the graphics device of the open window.</summary>
internal sealed unsafe class RaylibGpu : IGpu
{
    private const int MagFilter = 0x2800, MinFilter = 0x2801, WrapS = 0x2802, WrapT = 0x2803;
    private const int Linear = 0x2601, LinearOfNearestSize = 0x2701, ClampToEdge = 0x812F;
    private const int One = 1, OneMinusSourceAlpha = 0x0303, Add = 0x8006;

    /// <summary>The device may still read the buffers of earlier frames while the next one is written.</summary>
    private const int FramesInWork = 3;

    private readonly Shaders _shaders = new();
    private readonly VertexPages[] _pages = new VertexPages[FramesInWork];
    private int _frame;

    public RaylibGpu()
    {
        for (var i = 0; i < FramesInWork; i++)
            _pages[i] = new VertexPages();
    }

    public bool Draws => true;

    /// <summary>The part of the window that the game covers, in pixels from the lower left.</summary>
    public Rectangle Area { get; set; }

    public int CreateTexture(int width, int height, bool shrinksWell, ReadOnlySpan<byte> rgba)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        uint id;
        fixed (byte* first = rgba)
            id = Rlgl.LoadTexture(first, width, height, Format, 1);
        if (shrinksWell)
        {
            int sizes;
            Rlgl.GenTextureMipmaps(id, width, height, Format, &sizes);
        }
        Rlgl.TextureParameters(id, MagFilter, Linear);
        Rlgl.TextureParameters(id, MinFilter, shrinksWell ? LinearOfNearestSize : Linear);
        Rlgl.TextureParameters(id, WrapS, ClampToEdge);
        Rlgl.TextureParameters(id, WrapT, ClampToEdge);
        return (int)id;
    }

    public void DestroyTexture(int handle) => Rlgl.UnloadTexture((uint)handle);

    public void Draw(in DrawList list)
    {
        Rlgl.DrawRenderBatchActive();
        Clear(list.Background);
        Rlgl.Viewport(Area.X, Area.Y, Area.Width, Area.Height);
        // All colours are premultiplied, so one way of blending serves light and paint alike.
        Rlgl.SetBlendFactors(One, OneMinusSourceAlpha, Add);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Rlgl.DisableBackfaceCulling();
        Rlgl.ActiveTextureSlot(0);

        var pages = _pages[_frame = (_frame + 1) % FramesInWork];
        pages.Fill(list.Vertices, list.Indices);
        var (page, texture, blends) = (-1, -1, true);
        foreach (ref readonly var call in list.Calls)
        {
            if (page != call.Page)
                pages.Use(page = call.Page);
            if (texture != call.Texture)
                Rlgl.EnableTexture((uint)(texture = call.Texture));
            if (blends != call.Blends)
            {
                if (blends = call.Blends)
                    Rlgl.EnableColorBlend();
                else
                    Rlgl.DisableColorBlend();
            }
            _shaders.Use(call);
            Rlgl.DrawVertexArrayElements(call.FirstIndex, call.Count, null);
        }
        if (!blends)
            Rlgl.EnableColorBlend();
        _shaders.End();
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    private void Clear(Color background)
    {
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        if (background == Color.Black)
            return;
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(Area.X, Area.Y, Area.Width, Area.Height);
        Rlgl.ClearColor(Byte(background.R), Byte(background.G), Byte(background.B), 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableScissorTest();
    }

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}

/// <summary>One frame's vertices and indices in the device's memory.</summary>
internal sealed unsafe class VertexPages
{
    private const int Float = 0x1406, UnsignedByte = 0x1401;

    private readonly List<(uint Array, uint Buffer, int Bytes)> _pages = [];
    private uint _indices;
    private int _indexBytes;

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        if (_indexBytes < indices.Length * sizeof(ushort))
        {
            if (_indices != 0)
                Rlgl.UnloadVertexBuffer(_indices);
            Rlgl.DisableVertexArray();
            _indexBytes = Math.Max(indices.Length * 2, 1 << 14) * sizeof(ushort);
            _indices = Rlgl.LoadVertexBufferElement(null, _indexBytes, true);
            foreach (var page in _pages)
                Rlgl.UnloadVertexArray(page.Array);
            for (var i = 0; i < _pages.Count; i++)
                _pages[i] = _pages[i] with { Array = Describe(_pages[i].Buffer) };
        }
        for (var i = 0; i * DrawList.PageLength < vertices.Length; i++)
            Fill(i, vertices[(i * DrawList.PageLength)..Math.Min(vertices.Length, (i + 1) * DrawList.PageLength)]);
        Rlgl.DisableVertexArray();
        fixed (ushort* first = indices)
            Rlgl.UpdateVertexBufferElements(_indices, first, indices.Length * sizeof(ushort), 0);
    }

    public void Use(int page) => Rlgl.EnableVertexArray(_pages[page].Array);

    private void Fill(int index, ReadOnlySpan<Vertex> vertices)
    {
        var bytes = vertices.Length * sizeof(Vertex);
        if (index == _pages.Count)
            _pages.Add(default);
        if (_pages[index].Bytes < bytes)
        {
            var (array, buffer, _) = _pages[index];
            if (array != 0)
                Rlgl.UnloadVertexArray(array);
            if (buffer != 0)
                Rlgl.UnloadVertexBuffer(buffer);
            var room = Math.Min(Math.Max(bytes * 2, 1 << 17), DrawList.PageLength * sizeof(Vertex));
            buffer = Rlgl.LoadVertexBuffer(null, room, true);
            _pages[index] = (Describe(buffer), buffer, room);
        }
        fixed (Vertex* first = vertices)
            Rlgl.UpdateVertexBuffer(_pages[index].Buffer, first, bytes, 0);
    }

    private uint Describe(uint buffer)
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(buffer);
        Attribute(0, 3, Float, false, 0);
        Attribute(1, 2, Float, false, 12);
        Attribute(2, 4, UnsignedByte, true, 20);
        Attribute(3, 2, Float, false, 24);
        Rlgl.EnableVertexBufferElement(_indices);
        Rlgl.DisableVertexArray();
        return array;
    }

    private static void Attribute(uint index, int parts, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, Unsafe.SizeOf<Vertex>(), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
