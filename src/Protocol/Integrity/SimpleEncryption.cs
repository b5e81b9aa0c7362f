using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>Makes texts unreadable at a glance. Obfuscation only: whoever has the game has the key.</summary>
public static class SimpleEncryption
{
    private const string Main = "Lanterns drift over the reeds while a patient heron counts all coins by moon";
    private const string Second = "Seven quills, one ink, no shadow";
    private const string Third = "the tide keeps its own ledger";

    private static readonly byte[] binaryPassword = BuildKey();

    public static int passwordLength => binaryPassword.Length;

    /// <summary>The text's UTF-16 bytes under the key.</summary>
    public static byte[] EncryptBytes(string input) => Apply(Encoding.Unicode.GetBytes(input));

    /// <summary>The form in which requests carry a text.</summary>
    public static string Encrypt(string input) => Convert.ToBase64String(EncryptBytes(input));

    /// <summary>The plain text, or null when the input cannot be read.</summary>
    public static string? Decrypt(string? input, bool utf8)
    {
        var bytes = DecryptBytes(input);
        if (bytes == null)
            return null;
        var encoding = utf8 ? Encoding.UTF8 : Encoding.Unicode;
        return encoding.GetString(bytes);
    }

    /// <summary>The plain bytes, or null when the input cannot be read.</summary>
    public static byte[]? DecryptBytes(string? input)
    {
        if (input == null)
            return null;
        var bytes = WireText.Bytes(input);
        if (bytes != null)
            return Apply(bytes);
        ProtocolLog.Error($"Decrypt failed because base64 decode failed. {input.Length} characters");
        return null;
    }

    /// <summary>Puts the array's own bytes under the key, or takes them out again.</summary>
    public static byte[] Apply(byte[] bytes)
    {
        for (var i = 0; i < bytes.Length; i++)
            bytes[i] ^= binaryPassword[i % binaryPassword.Length];
        return bytes;
    }

    private static byte[] BuildKey()
    {
        var key = Encoding.Unicode.GetBytes(Main);
        var second = Encoding.Unicode.GetBytes(Second);
        var third = Encoding.Unicode.GetBytes(Third);
        for (var i = 0; i < key.Length; i++)
            key[i] ^= (byte)(second[i % second.Length] ^ third[i % third.Length]);
        return key;
    }
}
