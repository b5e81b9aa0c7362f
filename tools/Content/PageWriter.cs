using System.IO.Compression;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>Packs the pixels of a texture page for <see cref="PageFile"/>.</summary>
internal static class PageWriter
{
    public static byte[] Pack(int width, int height, byte[] pixels)
    {
        var strip = width * 4 * PageFile.RowsInStrip;
        var strips = new byte[(height + PageFile.RowsInStrip - 1) / PageFile.RowsInStrip][];
        Parallel.For(0, strips.Length, i =>
        {
            var rows = pixels.AsSpan(i * strip, Math.Min(strip, pixels.Length - i * strip));
            var packed = new byte[BrotliEncoder.GetMaxCompressedLength(rows.Length)];
            if (!BrotliEncoder.TryCompress(rows, packed, out var length, quality: 4, window: 22))
                throw new InvalidOperationException("A page can't be packed.");
            strips[i] = packed[..length];
        });
        var file = new ByteWriter();
        file.Int(PageFile.Mark, width, height);
        foreach (var part in strips) file.Int(part.Length);
        foreach (var part in strips) file.Bytes(part);
        return file.ToArray();
    }
}
