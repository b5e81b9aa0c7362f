namespace Quillmarsh.Protocol;

/// <summary>A product that the shop has handed over; it stays open until the game says that it was delivered.</summary>
public class ShopPurchase : ValidatingMessage
{
    public string? guid;
    public string? deviceId;
    public string? sku;
    public string? orderId;
    public string? receipt;
    public bool sandbox;

    public override string GetHashMessage() => string.Join(',', guid, deviceId, sku, orderId, receipt, sandbox);
}
