using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>Checksums and message hashes: they find damage, they do not keep anyone out.</summary>
public static class SimpleHash
{
    public static readonly MurmurHash2InlineBitConverter instance = new();

    // changing a seed makes every existing save file unreadable
    public const uint seed1 = 0x6d617273;
    public const uint seed2 = 0x71756c6c;

    /// <summary>The 12-character checksum of some bytes.</summary>
    public static string HashConstantLength(ReadOnlySpan<byte> data)
    {
        Span<byte> first = stackalloc byte[4];
        Span<byte> second = stackalloc byte[4];
        BinaryPrimitives.WriteUInt32LittleEndian(first, instance.Hash(data, seed1));
        BinaryPrimitives.WriteUInt32LittleEndian(second, instance.Hash(data, seed2));
        Span<byte> block = stackalloc byte[8];
        for (var i = 0; i < 4; i++)
        {
            block[2 * i] = first[i];
            block[2 * i + 1] = second[i];
        }
        return Convert.ToBase64String(block);
    }

    /// <summary>The 12-character checksum of a text.</summary>
    public static string Checksum(string text) => HashConstantLength(Encoding.UTF8.GetBytes(text));

    /// <summary>The longer form that hashed records carry.</summary>
    public static string Hash(ReadOnlySpan<byte> data)
    {
        var h1 = instance.Hash(data, seed1).ToString(CultureInfo.InvariantCulture);
        var h2 = instance.Hash(data, seed2).ToString(CultureInfo.InvariantCulture);
        return WireText.Encode(h1 + h2);
    }
}
