using System.Buffers.Binary;
using System.Text;

namespace Quillmarsh.Engine;

/// <summary>Reads a packed file's numbers and texts in turn; one cut short ends in an InvalidDataException.</summary>
internal ref struct ByteReader(ReadOnlySpan<byte> bytes)
{
    private ReadOnlySpan<byte> _rest = bytes;

    public int Int() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    public float Float() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public string Text() => Encoding.UTF8.GetString(Take(Count()));

    /// <summary>A number of things that follow, each at least one byte long.</summary>
    public int Count()
    {
        var count = Int();
        if (count < 0 || count > _rest.Length) throw new InvalidDataException("A packed file is damaged.");
        return count;
    }

    public ReadOnlySpan<byte> Take(int length)
    {
        if (length < 0 || length > _rest.Length) throw new InvalidDataException("A packed file is cut short.");
        var taken = _rest[..length];
        _rest = _rest[length..];
        return taken;
    }

    public void Expect(int mark, string what)
    {
        if (_rest.Length < 4 || Int() != mark)
            throw new InvalidDataException($"This is no {what} of this version of the game.");
    }
}
