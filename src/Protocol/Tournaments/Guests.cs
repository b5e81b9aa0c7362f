using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>Name and picture of a player who has neither; game and server come to the same.</summary>
public static class Guests
{
    private const int NUM_GUEST_PICTURES = 8;
    private const string PICTURE = "guest-";

    public static string Name(string? guid) =>
        "Guest " + Number(guid).ToString(CultureInfo.InvariantCulture).PadRight(4, '0')[..4];

    public static string PictureName(string? guid) => PICTURE + Number(guid) % NUM_GUEST_PICTURES;

    /// <summary>Which guest's picture a picture's name means; null for any other text.</summary>
    public static int? NumberOfPicture(string? name) =>
        name?.StartsWith(PICTURE, StringComparison.Ordinal) == true
            && ushort.TryParse(name.AsSpan(PICTURE.Length), out var number)
            ? number
            : null;

    /// <summary>A number for a text that, unlike the runtime's own hash, is the same in every run.</summary>
    public static long Number(string? guid)
    {
        Span<int> lanes = [5381, 5381];
        for (var i = 0; i < guid?.Length && guid[i] != '\0'; i++)
            lanes[i % 2] = unchecked(lanes[i % 2] * 33) ^ guid[i];
        return Math.Abs((long)unchecked(lanes[0] + lanes[1] * 1566083941));
    }
}
