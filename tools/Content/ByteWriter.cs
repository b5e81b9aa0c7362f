/*
 * Gathers values in memory one after another, with nothing between them to tell their kind, so a
 * reader must ask for the same kinds in the same order.
 */
using System.Text;

namespace Quillmarsh.Content;

/// <summary>Writes numbers and texts in the order in which the engine reads them.</summary>
internal sealed class ByteWriter
{
    private readonly MemoryStream _bytes = new();

    public void Int(params ReadOnlySpan<int> values)
    {
        foreach (var value in values) _bytes.Write(BitConverter.GetBytes(value));
    }

    public void Float(params ReadOnlySpan<float> values)
    {
        foreach (var value in values) _bytes.Write(BitConverter.GetBytes(value));
    }

    /// <summary>
    /// The length counts bytes, not characters: "€" is written as 3 and then its three bytes.
    /// </summary>
    public void Text(string text)
    {
        var bytes = Encoding.UTF8.GetBytes(text);
        Int(bytes.Length);
        Bytes(bytes);
    }

    public void Bytes(ReadOnlySpan<byte> bytes) => _bytes.Write(bytes);

    public byte[] ToArray() => _bytes.ToArray();
}
