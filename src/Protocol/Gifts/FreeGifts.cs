using System.Globalization;

namespace Quillmarsh.Protocol;

/// <summary>One gift of coins, experience, VIP points or keys.</summary>
public class FreeGifts
{
    /// <summary>The player who gets the gift.</summary>
    public string? guid;

    /// <summary>The gift's own id, by which it is claimed.</summary>
    public string? giftGuid;

    // Nobody reads this, isPermanent, sku, realPrizeId, realQuantity, bypassGiftLimits or the sender's name and avatar.
    public int? versionNumber;
    public DateTime createdDate = DateTime.UtcNow;

    /// <summary>The number of the prize's kind, such as 1001 for coins.</summary>
    public int prizeId;

    /// <summary>How many coins, points or keys.</summary>
    public ulong quantity;
    public string? giftDescription;
    public bool claimed;
    public bool isAdmin;
    public bool isPermanent;

    /// <summary>A tournament's prize.</summary>
    public bool isTournament;

    /// <summary>A jackpot that the player has won.</summary>
    public bool isProgressive;
    public string? giftSource;
    public string? senderFirstName;
    public string? senderLastName;

    /// <summary>The sender's id in the social network.</summary>
    public string? senderSnId;
    public string? senderAvatarUrl;
    public string? sku;
    public int realPrizeId;
    public ulong realQuantity;

    /// <summary>The gift exists on this device alone, and the server is never asked for it.</summary>
    public bool isClientOnly;
    public bool bypassGiftLimits;

    /// <summary>The gift for a log line, with the prize kind's name.</summary>
    public string Describe(string prizeKind) => string.Create(CultureInfo.InvariantCulture,
        $"giftGuid({giftGuid}) prize({quantity} x {prizeKind}) admin({isAdmin}) "
        + $"tourney({isTournament}) giftSource({giftSource}) desc({giftDescription}) claimed({claimed}) "
        + $"progressive({isProgressive})");
}
