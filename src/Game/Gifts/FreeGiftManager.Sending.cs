namespace Quillmarsh.Game;

// Gifts from one player to another.
public partial class FreeGiftManager
{
    /// <summary>The ways by which a gift travels from player to player.</summary>
    public enum GiftChannelType
    {
        Feed,
        Request,
        FeedBack,
        FBPurchase,
    }

    /// <summary>What a gift from another player holds.</summary>
    public enum GiftSubType
    {
        Coins,
        FreeSpins,
    }

    /// <summary>Whether a friend may be sent a gift: always, so the record keeps no list of them.</summary>
    public static bool CanSendGift(string snId, GiftSubType subType, bool send, DateTime sendTime) => true;
}
