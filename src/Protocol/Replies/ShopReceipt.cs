namespace Quillmarsh.Protocol;

/// <summary>What the shop's receipt says.</summary>
public class ShopReceipt
{
    public string? orderId;
    public string? productId;
    public DateTime purchaseTime;
    public bool sandbox;
}
