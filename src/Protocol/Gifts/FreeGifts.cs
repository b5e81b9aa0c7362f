using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>One gift of coins, experience, VIP points or keys.</summary>
public class FreeGifts
{
    public string? guid;
    public string? giftGuid;
    public int? versionNumber;
    public DateTime createdDate = DateTime.UtcNow;
    public int prizeId;
    public ulong quantity;
    public string? giftDescription;
    public bool claimed;
    public bool isAdmin;
    public bool isPermanent;
    public bool isTournament;
    public bool isProgressive;
    public string? giftSource;
    public string? senderFirstName;
    public string? senderLastName;
    public string? senderSnId;
    public string? senderAvatarUrl;
    public string? sku;
    public int realPrizeId;
    public ulong realQuantity;
    public bool isClientOnly;
    public bool bypassGiftLimits;

    /// <summary>The gift for a log line, with the prize kind's name.</summary>
    public string Describe(string prizeKind) => string.Create(CultureInfo.InvariantCulture,
        $"giftGuid({giftGuid}) prize({quantity} x {prizeKind}) admin({isAdmin}) "
        + $"tourney({isTournament}) giftSource({giftSource}) desc({giftDescription}) claimed({claimed}) "
        + $"progressive({isProgressive})");
}
