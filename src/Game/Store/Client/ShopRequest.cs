using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

/// <summary>
/// One exchange with the game server's development shop, which takes no money. Run one of its routines, then read the
/// outcome.
/// </summary>
internal sealed class ShopRequest
{
    private const float TIMEOUT = 10;

    /// <summary>The orders that the shop named, all of them checked.</summary>
    public List<ShopPurchase> Orders { get; private set; } = [];

    /// <summary>Why there is no answer to rely on, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>Asks for the player's orders that were never closed.</summary>
    public IEnumerator AskForOpenOrders() =>
        Send("purchases", new PostData(generateRandomId: true),
            text => Json.TryRead(text, out List<ShopPurchase>? orders) ? orders : null);

    /// <summary>Orders one product: <c>forcePromo</c> names it, and <c>giftGuid</c> this one purchase.</summary>
    public IEnumerator Buy(string sku) =>
        Send("buy", new PostData(generateRandomId: true) { forcePromo = sku, giftGuid = Guid.NewGuid().ToString("N") },
            text => Json.TryRead(text, out ShopPurchase? order) && order?.sku == sku ? [order] : null);

    /// <summary>Tells the shop that the order is safe in the player's record.</summary>
    public IEnumerator Close(string orderId) => Send("consume", new PostData { giftGuid = orderId }, _ => []);

    private IEnumerator Send(string what, PostData form, Func<string, List<ShopPurchase>?> read)
    {
        using var post = WebRequest.PostForm($"{RemoteSaves.SAVE_HOST}/shop/{what}",
            form.HashMessageAndGetForm(), TIMEOUT);
        yield return post;
        if (post.Error != null)
            Error = $"{what}: {post.Error}";
        else if (read(post.Text) is not { } orders)
            Error = $"{what}: the answer names no order";
        else if (!orders.TrueForAll(order => Answers(order, form)))
            Error = $"{what}: the answer is not meant for this request";
        else
            Orders = orders;
    }

    private static bool Answers(ShopPurchase? order, PostData form)
    {
        if (order?.sku == null || order.orderId == null || order.receipt == null)
            return false;
        return order.ValidateMessage(form.rid) && order.guid == form.guid && order.deviceId == form.deviceId;
    }
}
