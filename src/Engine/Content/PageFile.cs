using System.IO.Compression;

namespace Quillmarsh.Engine;

/// <summary>
/// The pixels of one texture, packed in strips that are unpacked side by side. Colours are premultiplied with alpha.
/// </summary>
public sealed class PageFile
{
    public const int Mark = 'Q' | 'P' << 8 | 'G' << 16 | 1 << 24;
    public const int RowsInStrip = 64;

    private readonly ReadOnlyMemory<byte>[] _strips;

    private PageFile(int width, int height, ReadOnlyMemory<byte>[] strips)
    {
        Width = width;
        Height = height;
        _strips = strips;
    }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Four bytes for each pixel: red, green, blue, alpha.</summary>
    public int Length => Width * Height * 4;

    /// <summary>Reads the head of the file; the pixels wait for <see cref="Unpack"/>.</summary>
    public static PageFile Read(ReadOnlyMemory<byte> file)
    {
        var reader = new ByteReader(file.Span);
        reader.Expect(Mark, "texture page");
        var width = reader.Int();
        var height = reader.Int();
        if (width is < 1 or > 16384 || height is < 1 or > 16384)
            throw new InvalidDataException("A texture page is damaged.");
        var strips = new ReadOnlyMemory<byte>[(height + RowsInStrip - 1) / RowsInStrip];
        // The strips follow mark, width, height and their own lengths.
        var at = 12 + 4 * strips.Length;
        for (var i = 0; i < strips.Length; i++)
        {
            var length = reader.Int();
            if (length < 0 || at > file.Length - length) throw new InvalidDataException("A texture page is cut short.");
            strips[i] = file.Slice(at, length);
            at += length;
        }
        return new PageFile(width, height, strips);
    }

    /// <summary>Writes the pixels, row by row from the top, into memory of <see cref="Length"/> bytes.</summary>
    public void Unpack(Memory<byte> pixels)
    {
        var strip = Width * 4 * RowsInStrip;
        Parallel.For(0, _strips.Length, i =>
        {
            var target = pixels[(i * strip)..Math.Min(Length, (i + 1) * strip)].Span;
            if (!BrotliDecoder.TryDecompress(_strips[i].Span, target, out var written) || written != target.Length)
                throw new InvalidDataException("A texture page is damaged.");
        });
    }

    /// <summary>Gives the packed strip with that number, if it holds exactly these rows.</summary>
    public bool TryFind(ReadOnlySpan<byte> rows, int number, out ReadOnlyMemory<byte> strip)
    {
        strip = number < _strips.Length ? _strips[number] : default;
        var held = new byte[rows.Length];
        return BrotliDecoder.TryDecompress(strip.Span, held, out var length)
            && rows.SequenceEqual(held.AsSpan(0, length));
    }
}
