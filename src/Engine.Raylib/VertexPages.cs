/*
 * Holds vertices in pages of at most DrawList.PageLength, each with its own buffer and vertex
 * array, and one index buffer that all the pages share. Fill uploads a frame and enlarges buffers
 * where they are too small; Use then binds a page for drawing. Indices count from the start of
 * their page, which keeps them within 16 bits.
 */
using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Quillmarsh.Engine.Raylib;

/// <summary>One frame's vertices and indices in the device's memory.</summary>
internal sealed unsafe class VertexPages
{
    private const int Float = 0x1406, UnsignedByte = 0x1401;

    /// <summary>
    /// Bytes is the room the buffer has, not what the current frame fills.
    /// </summary>
    private readonly List<(uint Array, uint Buffer, int Bytes)> _pages = [];
    private uint _indices;
    private int _indexBytes;

    public void Fill(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices)
    {
        if (_indexBytes < indices.Length * sizeof(ushort))
        {
            if (_indices != 0)
                Rlgl.UnloadVertexBuffer(_indices);
            // Twice the need, so that slow growth does not make a new buffer each frame: 10,000
            // indices get room for 20,000, or 40,000 bytes. The least is 16,384 indices.
            _indexBytes = Math.Max(indices.Length * 2, 1 << 14) * sizeof(ushort);
            // Made as a plain buffer: a strict driver takes an index buffer only while a vertex array is bound.
            _indices = Rlgl.LoadVertexBuffer(null, _indexBytes, dynamic: true);
            // Each page's array refers to the old index buffer.
            foreach (var page in _pages)
                Rlgl.UnloadVertexArray(page.Array);
            // Must come after the new index buffer is made, since Describe records it in each
            // array. The vertex buffers stay.
            for (var i = 0; i < _pages.Count; i++)
                _pages[i] = _pages[i] with { Array = Describe(_pages[i].Buffer) };
        }
        for (var start = 0; start < vertices.Length; start += DrawList.PageLength)
        {
            var end = Math.Min(start + DrawList.PageLength, vertices.Length);
            Fill(start / DrawList.PageLength, vertices[start..end]);
        }
        fixed (ushort* first = indices)
            Rlgl.UpdateVertexBuffer(_indices, first, indices.Length * sizeof(ushort), 0);
    }

    public void Use(int page) => Rlgl.EnableVertexArray(_pages[page].Array);

    private void Fill(int index, ReadOnlySpan<Vertex> vertices)
    {
        var bytes = vertices.Length * sizeof(Vertex);
        // Pages are filled in order from 0, so a missing one is always the next.
        if (index == _pages.Count)
            _pages.Add(default);
        if (_pages[index].Bytes < bytes)
        {
            var (array, buffer, _) = _pages[index];
            if (array != 0)
                Rlgl.UnloadVertexArray(array);
            if (buffer != 0)
                Rlgl.UnloadVertexBuffer(buffer);
            // Doubles the need, with at least 128 KiB, but never takes more than a full page can
            // use.
            var room = Math.Min(Math.Max(bytes * 2, 1 << 17), DrawList.PageLength * sizeof(Vertex));
            buffer = Rlgl.LoadVertexBuffer(null, room, dynamic: true);
            _pages[index] = (Describe(buffer), buffer, room);
        }
        fixed (Vertex* first = vertices)
            Rlgl.UpdateVertexBuffer(_pages[index].Buffer, first, bytes, 0);
    }

    /// <summary>
    /// Offsets follow from the sizes: three floats end at 12, two more at 20, four colour bytes at
    /// 24. They must match the layout of Vertex.
    /// </summary>
    private uint Describe(uint buffer)
    {
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        Rlgl.EnableVertexBuffer(buffer);
        // The fields of a Vertex, by the locations that the shaders give them.
        Attribute(index: 0, parts: 3, Float, normalized: false, offset: 0);
        Attribute(index: 1, parts: 2, Float, normalized: false, offset: 12);
        Attribute(index: 2, parts: 4, UnsignedByte, normalized: true, offset: 20);
        Attribute(index: 3, parts: 2, Float, normalized: false, offset: 24);
        Rlgl.EnableVertexBufferElement(_indices);
        // Unbinds the array, so that later index buffer bindings do not change it.
        Rlgl.DisableVertexArray();
        return array;
    }

    private static void Attribute(uint index, int parts, int type, bool normalized, int offset)
    {
        Rlgl.SetVertexAttribute(index, parts, type, normalized, Unsafe.SizeOf<Vertex>(), offset);
        Rlgl.EnableVertexAttribute(index);
    }
}
