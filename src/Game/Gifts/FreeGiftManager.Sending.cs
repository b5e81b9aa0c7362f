namespace Quillmarsh.Game;

// Gifts from one player to another.
public partial class FreeGiftManager
{
    /// <summary>The ways by which such a gift travels.</summary>
    public enum GiftChannelType
    {
        Feed,
        Request,
        FeedBack,
        FBPurchase,
    }

    /// <summary>What it holds.</summary>
    public enum GiftSubType
    {
        Coins,
        FreeSpins,
    }

    /// <summary>There is no limit on how often a friend is sent one, so the record keeps no list of them.</summary>
    public static bool CanSendGift(string snId, GiftSubType subType, bool send, DateTime sendTime) => true;
}
