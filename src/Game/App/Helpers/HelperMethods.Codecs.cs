/*
 * Converts between text, bytes and Base64. Methods that name no encoding use UTF-16, so
 * Base64Encode pairs with Base64Decode and Base64EncodeUtf8 with Base64DecodeUtf8; crossing the
 * pairs garbles the text. Every Base64 decoder ends in DecodeBase64, which turns malformed input
 * into a logged error and null.
 */
using System.Text;

namespace Quillmarsh.Game;

public static partial class HelperMethods
{
    public static byte[] GetBytesUtf8(string source) => Encoding.UTF8.GetBytes(source);
    /// <summary>
    /// Characters outside ASCII become question marks, so they do not survive the way back.
    /// </summary>
    public static byte[] GetBytesAscii(string source) => Encoding.ASCII.GetBytes(source);

    /// <summary>The text as UTF-16, low byte first, without a byte-order mark.</summary>
    public static byte[] GetBytes(string source) => Encoding.Unicode.GetBytes(source);

    /// <summary>The text that <see cref="GetBytes"/> wrote.</summary>
    public static string GetString(byte[] source) => Encoding.Unicode.GetString(source);
    public static string GetStringAscii(byte[] source) => Encoding.ASCII.GetString(source);
    public static string GetStringUtf8(byte[] source) => Encoding.UTF8.GetString(source);

    public static string GetStringUtf8(byte[] source, int index, int count) =>
        Encoding.UTF8.GetString(source, index, count);

    /// <summary>
    /// Plus signs are replaced before unescaping, so that an escaped one survives: "a+b%2Bc" gives
    /// "a b+c".
    /// </summary>
    public static string UrlDecode(string source) => Uri.UnescapeDataString(source.Replace('+', ' '));

    public static string ToBase64(byte[] source) => Convert.ToBase64String(source);
    public static string Base64Encode(string source) => ToBase64(GetBytes(source));
    public static string Base64EncodeUtf8(string source) => ToBase64(GetBytesUtf8(source));

    public static byte[]? Base64DecodeIntoBytes(string? source) => DecodeBase64(source, "Base64Decode");

    public static string? Base64Decode(string? source) =>
        DecodeBase64(source, "Base64Decode") is { } bytes ? GetString(bytes) : null;

    public static string? Base64DecodeUtf8(string? source) =>
        DecodeBase64(source, "Base64DecodeUtf8") is { } bytes ? GetStringUtf8(bytes) : null;

    /// <summary>Reads the URL-safe alphabet, in which padding may be missing.</summary>
    public static string? Base64UrlDecode(string? source)
    {
        if (source == null) return null;
        var text = source.Replace('-', '+').Replace('_', '/');
        // Pads to the next multiple of four: 6 characters become 8, while 8 stay 8. The decoded
        // bytes are then read as UTF-16, not UTF-8.
        return Base64Decode(text.PadRight((text.Length + 3) / 4 * 4, '='));
    }

    /// <summary>
    /// Null returns null without a log line; empty text gives an empty array. The operation only
    /// labels the error.
    /// </summary>
    private static byte[]? DecodeBase64(string? source, string operation)
    {
        if (source == null) return null;
        try
        {
            return Convert.FromBase64String(source);
        }
        catch (FormatException e)
        {
            Logger.LogError(operation + " failed: " + source + "\n\n" + e);
            return null;
        }
    }
}
