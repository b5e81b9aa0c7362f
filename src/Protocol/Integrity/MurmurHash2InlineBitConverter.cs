using System.Buffers.Binary;

namespace Quillmarsh.Protocol;

/// <summary>The 32-bit hash under every checksum and message hash.</summary>
public sealed class MurmurHash2InlineBitConverter
{
    private const uint m = 0x5bd1e995;
    private const int r = 24;

    /// <summary>The hash of some bytes; no bytes give 0 whatever the seed.</summary>
    public uint Hash(ReadOnlySpan<byte> data, uint seed)
    {
        if (data.IsEmpty)
            return 0;
        var h = seed ^ (uint)data.Length;
        while (data.Length >= 4)
        {
            var k = BinaryPrimitives.ReadUInt32LittleEndian(data) * m;
            k = (k ^ (k >> r)) * m;
            h = (h * m) ^ k;
            data = data[4..];
        }
        if (data.Length > 0)
        {
            for (var i = 0; i < data.Length; i++)
                h ^= (uint)data[i] << (8 * i);
            h *= m;
        }
        h = (h ^ (h >> 13)) * m;
        return h ^ (h >> 15);
    }
}
