using System.Buffers.Binary;
using System.IO.Compression;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Reads downloaded PNG pictures of 8 bits a channel. Whatever else a server sends is refused as a whole.</summary>
public static class PngReader
{
    private const int LARGEST_SIDE = 4096;

    /// <summary>The picture as a texture, or null when the bytes hold none.</summary>
    public static Texture? Read(ReadOnlySpan<byte> png)
    {
        try
        {
            return Decode(png);
        }
        catch (Exception e) when (e is InvalidDataException or IndexOutOfRangeException or ArgumentOutOfRangeException or EndOfStreamException)
        {
            return null;
        }
    }

    private static Texture Decode(ReadOnlySpan<byte> png)
    {
        if (!png.StartsWith((ReadOnlySpan<byte>)[0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10])) throw new InvalidDataException();
        ReadOnlySpan<byte> header = [], palette = [], alphas = [];
        using var packed = new MemoryStream();
        for (var at = 8; at < png.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(png[at..]);
            var kind = png.Slice(at + 4, 4);
            var data = png.Slice(at + 8, length);
            if (kind.SequenceEqual("IHDR"u8)) header = data;
            else if (kind.SequenceEqual("PLTE"u8)) palette = data;
            else if (kind.SequenceEqual("tRNS"u8)) alphas = data;
            else if (kind.SequenceEqual("IDAT"u8)) packed.Write(data);
            else if (kind.SequenceEqual("IEND"u8)) break;
            at += length + 12;
        }

        var (width, height) = (BinaryPrimitives.ReadInt32BigEndian(header), BinaryPrimitives.ReadInt32BigEndian(header[4..]));
        var channels = header[9] switch { 0 or 3 => 1, 2 => 3, 4 => 2, 6 => 4, _ => throw new InvalidDataException() };
        var isPlain = header[8] == 8 && header[12] == 0;
        if (!isPlain || width is < 1 or > LARGEST_SIDE || height is < 1 or > LARGEST_SIDE) throw new InvalidDataException();

        packed.Position = 0;
        using var unpacked = new ZLibStream(packed, CompressionMode.Decompress);
        var rgba = new byte[width * height * 4];
        var (row, above) = (new byte[width * channels], new byte[width * channels]);
        for (var y = 0; y < height; y++)
        {
            var filter = unpacked.ReadByte();
            unpacked.ReadExactly(row);
            Unfilter(filter, row, above, channels);
            for (var x = 0; x < width; x++)
            {
                var pixel = row.AsSpan(x * channels, channels);
                var (r, g, b, a) = header[9] switch
                {
                    0 => (pixel[0], pixel[0], pixel[0], (byte)255),
                    2 => (pixel[0], pixel[1], pixel[2], (byte)255),
                    3 => (palette[pixel[0] * 3], palette[pixel[0] * 3 + 1], palette[pixel[0] * 3 + 2], pixel[0] < alphas.Length ? alphas[pixel[0]] : (byte)255),
                    4 => (pixel[0], pixel[0], pixel[0], pixel[1]),
                    _ => (pixel[0], pixel[1], pixel[2], pixel[3]),
                };
                var target = rgba.AsSpan((y * width + x) * 4, 4);
                target[0] = (byte)(r * a / 255);
                target[1] = (byte)(g * a / 255);
                target[2] = (byte)(b * a / 255);
                target[3] = a;
            }
            (row, above) = (above, row);
        }
        return Texture.From(width, height, rgba);
    }

    private static void Unfilter(int filter, byte[] row, byte[] above, int channels)
    {
        for (var i = 0; i < row.Length; i++)
        {
            var left = i < channels ? 0 : row[i - channels];
            var corner = i < channels ? 0 : above[i - channels];
            row[i] += (byte)(filter switch
            {
                0 => 0,
                1 => left,
                2 => above[i],
                3 => (left + above[i]) / 2,
                4 => Nearest(left, above[i], corner),
                _ => throw new InvalidDataException(),
            });
        }
    }

    // whichever neighbour is closest to left + above - corner
    private static int Nearest(int left, int above, int corner)
    {
        var (toLeft, toAbove, toCorner) = (Math.Abs(above - corner), Math.Abs(left - corner), Math.Abs(left + above - 2 * corner));
        return toLeft <= toAbove && toLeft <= toCorner ? left : toAbove <= toCorner ? above : corner;
    }
}
