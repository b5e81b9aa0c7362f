using System.Globalization;
using System.Text;

namespace Quillmarsh.Protocol;

/// <summary>How ids, numbers and dates are spelled in forms and hash messages.</summary>
public static class WireText
{
    /// <summary>Base64 of the text's UTF-16 bytes.</summary>
    public static string Encode(string text) => Convert.ToBase64String(Encoding.Unicode.GetBytes(text));

    /// <summary>The text that was encoded, or null when the argument is not Base64.</summary>
    public static string? Decode(string? base64)
    {
        var bytes = Bytes(base64);
        return bytes == null ? null : Encoding.Unicode.GetString(bytes);
    }

    /// <summary>The bytes that a text holds, or null when it is not Base64.</summary>
    public static byte[]? Bytes(string? base64)
    {
        if (base64 == null)
            return null;
        // Four letters hold three bytes, and the last letters may be fewer.
        var bytes = new byte[base64.Length / 4 * 3 + 3];
        return Convert.TryFromBase64String(base64, bytes, out var count) ? bytes[..count] : null;
    }

    /// <summary>The date in universal time; nothing for one that was never set.</summary>
    public static string Date(DateTime date)
    {
        var wasNeverSet = date.Year == 1;
        if (wasNeverSet)
            return "";
        var utc = date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : date;
        return utc.ToString("u", CultureInfo.InvariantCulture);
    }

    /// <summary>The shortest text that reads back to the same number.</summary>
    public static string Exact(double value) => value.ToString("R", CultureInfo.InvariantCulture);

    /// <summary>Up to 15 digits.</summary>
    public static string Short(double value) => value.ToString("G15", CultureInfo.InvariantCulture);

    /// <summary>Up to 7 digits.</summary>
    public static string Short(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    public static string Whole(long value) => value.ToString(CultureInfo.InvariantCulture);

    public static string Whole(ulong value) => value.ToString(CultureInfo.InvariantCulture);
}
