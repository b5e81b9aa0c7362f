using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>The gift that a friend's request carries, sealed against changes on the way.</summary>
public class FacebookRequestData : ValidatingMessage
{
    private const int LONGEST_TEXT = 255;

    public TreasurePrizeType _prizeType;
    public ulong _quantity;
    public string? _senderFbId;

    /// <summary>Reads the text form, without judging its seal; null when it is none.</summary>
    public static FacebookRequestData? CreateFromCsv(string text)
    {
        var parts = text.Split('|');
        if (parts.Length >= 4 && int.TryParse(parts[0], out var type) && ulong.TryParse(parts[1], out var quantity))
            return new()
            {
                _prizeType = (TreasurePrizeType)type,
                _quantity = quantity,
                _senderFbId = parts[2],
                hash = parts[3],
            };
        Logger.LogError("FacebookRequestData.CreateFromCsv: error: " + text);
        return null;
    }

    public override string GetHashMessage() =>
        string.Create(CultureInfo.InvariantCulture, $"{(int)_prizeType}|{_quantity}|{_senderFbId}");

    /// <summary>The sealed text form, or "error" when a request can't carry so much.</summary>
    public string HashAndSerializeToCsv()
    {
        SetHash();
        var text = $"{GetHashMessage()}|{hash}";
        if (text.Length <= LONGEST_TEXT)
            return text;
        Logger.LogError($"FacebookRequestData.HashAndSerializeToCsv: FB only supports {LONGEST_TEXT} chars"
            + $" and we're {text.Length}! {text}");
        return "error";
    }

    public override string ToString() => $"{_prizeType}-{_senderFbId}";
}
