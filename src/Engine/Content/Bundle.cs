using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;

namespace Quillmarsh.Engine;

/// <summary>Many files in one, for downloads: plain data behind a head with its size and checksum.</summary>
public sealed class Bundle
{
    private const int Mark = 'Q' | 'B' << 8 | 'N' << 16 | 1 << 24;
    private const int HashLength = 32;

    // Mark and length, then the hash.
    private const int HeadLength = 8 + HashLength;

    private readonly Dictionary<string, ReadOnlyMemory<byte>> _files = [];

    private PackedFiles? _mountable;

    private Bundle(string checksum) => Checksum = checksum;

    /// <summary>What the manifest must say of this bundle.</summary>
    public string Checksum { get; }

    /// <summary>What it holds, ready to be mounted.</summary>
    public PackedFiles Files => _mountable ??= new PackedFiles(_files.Keys, name => _files[name].ToArray());

    /// <summary>Opens a bundle that arrived whole; anything else ends in an InvalidDataException.</summary>
    public static Bundle Open(ReadOnlyMemory<byte> bytes)
    {
        var head = new ByteReader(bytes.Span);
        head.Expect(Mark, "bundle");
        var length = head.Int();
        var hash = head.Take(HashLength);
        if (length != bytes.Length - HeadLength || !hash.SequenceEqual(SHA256.HashData(bytes.Span[HeadLength..])))
            throw new InvalidDataException("The bundle did not arrive whole.");

        var bundle = new Bundle(Text(hash));
        var entries = new ByteReader(bytes.Span[HeadLength..]);
        var names = new (string Name, int Length)[entries.Count()];
        for (var i = 0; i < names.Length; i++)
            names[i] = (entries.Text(), entries.Count());
        // The files themselves fill the end, in the same order.
        var at = bytes.Length - names.Sum(entry => (long)entry.Length);
        if (at < HeadLength)
            throw new InvalidDataException("The bundle is damaged.");
        foreach (var entry in names)
        {
            bundle._files[entry.Name] = bytes.Slice((int)at, entry.Length);
            at += entry.Length;
        }
        return bundle;
    }

    /// <summary>Packs files into one and tells its checksum.</summary>
    public static byte[] Pack(IReadOnlyCollection<KeyValuePair<string, byte[]>> files, out string checksum)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(new byte[HeadLength]);
        writer.Write(files.Count);
        foreach (var (name, file) in files)
        {
            var text = Encoding.UTF8.GetBytes(name);
            writer.Write(text.Length);
            writer.Write(text);
            writer.Write(file.Length);
        }
        foreach (var (_, file) in files)
            writer.Write(file);

        var packed = bytes.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(packed, Mark);
        BinaryPrimitives.WriteInt32LittleEndian(packed.AsSpan(4), packed.Length - HeadLength);
        var hash = SHA256.HashData(packed.AsSpan(HeadLength));
        hash.CopyTo(packed, 8);
        checksum = Text(hash);
        return packed;
    }

    private static string Text(ReadOnlySpan<byte> hash) => Convert.ToHexStringLower(hash);
}
