using System.IO.Compression;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>Packs the pixels of a texture page for <see cref="PageFile"/>.</summary>
internal static class PageWriter
{
    /// <summary>Packs a page; strips that an earlier one already held are taken from there, which is quicker.</summary>
    public static byte[] Pack(int width, int height, byte[] pixels, PageFile? earlier = null)
    {
        var strip = width * 4 * PageFile.RowsInStrip;
        var strips = new ReadOnlyMemory<byte>[(height + PageFile.RowsInStrip - 1) / PageFile.RowsInStrip];
        Parallel.For(0, strips.Length, i =>
        {
            var rows = pixels.AsSpan(i * strip, Math.Min(strip, pixels.Length - i * strip));
            strips[i] = earlier != null && earlier.TryFind(rows, i, out var held) ? held : Pack(rows);
        });
        var file = new ByteWriter();
        file.Int(PageFile.Mark, width, height);
        foreach (var part in strips) file.Int(part.Length);
        foreach (var part in strips) file.Bytes(part.Span);
        return file.ToArray();
    }

    private static byte[] Pack(ReadOnlySpan<byte> rows)
    {
        var packed = new byte[BrotliEncoder.GetMaxCompressedLength(rows.Length)];
        if (!BrotliEncoder.TryCompress(rows, packed, out var length, quality: 4, window: 22))
            throw new InvalidOperationException("A page can't be packed.");
        return packed[..length];
    }
}
