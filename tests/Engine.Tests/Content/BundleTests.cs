/*
 * Packs three small files, one of them empty, into a bundle and opens it again, expecting the same
 * checksum, names in the same order and equal bytes. Bytes that are cut short, altered or
 * lengthened must throw InvalidDataException instead.
 */
namespace Quillmarsh.Engine.Tests;

public sealed class BundleTests : EngineTest
{
    private static readonly KeyValuePair<string, byte[]>[] _files =
    [
        new("themes/brook/note.txt", "Mind the otters."u8.ToArray()),
        new("themes/brook/empty.txt", []),
        new("themes/brook/rules.json", "{ }"u8.ToArray()),
    ];

    [Fact]
    public void Gives_back_what_was_packed()
    {
        var bundle = Bundle.Open(Bundle.Pack(_files, out var checksum));

        Assert.Equal(checksum, bundle.Checksum);
        Assert.Equal(_files.Select(file => file.Key), bundle.Files.Names);
        Assert.All(_files, file => Assert.Equal(file.Value, bundle.Files.Read(file.Key)));
    }

    [Fact]
    public void Refuses_what_did_not_arrive_whole()
    {
        var bytes = Bundle.Pack(_files, out _);

        for (var length = 0; length < bytes.Length; length++)
            Assert.Throws<InvalidDataException>(() => Bundle.Open(bytes.AsMemory(0, length)));
        for (var i = 0; i < bytes.Length; i++)
        {
            bytes[i] ^= 1;
            Assert.Throws<InvalidDataException>(() => Bundle.Open(bytes));
            // Flips the same bit back, so that the next round again differs from a whole bundle in
            // one byte only.
            bytes[i] ^= 1;
        }
        Assert.Throws<InvalidDataException>(() => Bundle.Open((byte[])[.. bytes, 0]));
    }
}
