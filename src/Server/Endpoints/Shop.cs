/*
 * Keeps a development shop's purchases in the orders table and answers four requests about them.
 * /shop/buy writes an order with its receipt, /rv/a2 checks a receipt against that order,
 * /shop/purchases lists the player's orders not yet consumed, and /shop/consume takes one off that
 * list by setting a flag. The buying and listing paths both shape their answers with Purchase.
 */
using System.Security.Cryptography;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>A shop for development: it sells everything in the product list and takes no money.</summary>
internal sealed class Shop(Database database, Tuning tuning, Func<DateTime> utcNow)
{
    // In a game's form, forcePromo is the product, giftGuid the purchase or its order, and json the receipt.
    public void Map(GameRoutes routes)
    {
        routes.Post("/shop/buy", async http =>
        {
            var form = await Requests.Form(http);
            if (string.IsNullOrEmpty(form.guid) || string.IsNullOrEmpty(form.giftGuid)
                || string.IsNullOrEmpty(form.forcePromo))
                throw new BadHttpRequestException("the form names no player, purchase or product");
            // Received, but without an order: the game takes that for a refusal.
            if (!tuning.Sells(form.forcePromo))
                return "0";
            // The lookup and the insert in Buy share one call to the database, so two equal
            // requests cannot both find the purchase missing.
            return await database.Run(sql => Buy(sql, form));
        });

        routes.Post("/shop/consume", async http =>
        {
            var form = await Requests.Form(http);
            // Asking for the guid too keeps one player from consuming another's order. The row
            // count is ignored: an unknown or already consumed order also gets "0".
            await database.Run(sql => sql.Run(
                "UPDATE orders SET consumed = 1 WHERE order_id = $1 AND guid = $2", form.giftGuid, form.guid));
            return "0";
        });

        routes.Post("/shop/purchases", async http =>
        {
            var form = await Requests.Form(http);
            var orders = await database.Run(sql => sql.Rows(
                "SELECT order_id, sku, receipt FROM orders WHERE guid = $1 AND consumed = 0 ORDER BY rowid",
                form.guid));
            // ConvertAll builds the list at once, so the loop seals the same objects that are
            // returned. A lazy Select would make new, unsealed ones.
            var open = orders.ConvertAll(row => Purchase(form, (string)row[0]!, (string)row[1]!, (string)row[2]!));
            // Only single records are sealed on their way out.
            foreach (var purchase in open)
                purchase.SetHash();
            return open;
        });

        routes.Post("/rv/a2", async http =>
        {
            var form = await Requests.Form(http);
            // All four values must match one order. SQLite counts matched rows even if verified
            // was 1 already, so checking the same receipt again still gives valid = true.
            var verified = await database.Run(sql => sql.Run("""
                UPDATE orders SET verified = 1 WHERE order_id = $1 AND guid = $2 AND sku = $3 AND receipt = $4
                """, form.giftGuid, form.guid, form.forcePromo, form.json));
            return new ReceiptVerificationResponse
            {
                guid = form.guid,
                valid = verified == 1,
                deviceId = form.deviceId,
                receiptId = form.giftGuid,
                sandbox = true,
                rid = form.rid,
            };
        });
    }

    // the game names each purchase itself, so that asking twice buys once
    private ShopPurchase Buy(Sql sql, PostForm form)
    {
        // The stored order wins over the form: if a token bought product A and comes again with
        // product B, the answer is A with its first receipt, even when that order has been
        // consumed.
        var known = sql.Rows("SELECT order_id, sku, receipt FROM orders WHERE guid = $1 AND token = $2",
            form.guid, form.giftGuid).FirstOrDefault();
        if (known != null)
            return Purchase(form, (string)known[0]!, (string)known[1]!, (string)known[2]!);
        var orderId = "dev." + Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(12));
        // The receipt is stored as the very text that is sent, because /rv/a2 compares it as text.
        var receipt = Json.Write(new ShopReceipt
        {
            orderId = orderId,
            productId = form.forcePromo,
            purchaseTime = utcNow(),
            sandbox = true,
        });
        sql.Run("INSERT INTO orders (order_id, guid, token, sku, receipt) VALUES ($1, $2, $3, $4, $5)",
            orderId, form.guid, form.giftGuid, form.forcePromo, receipt);
        return Purchase(form, orderId, form.forcePromo!, receipt);
    }

    /// <summary>
    /// guid, deviceId and rid come from the request at hand, so a repeated purchase gets the old
    /// order under the new rid.
    /// </summary>
    private static ShopPurchase Purchase(PostForm form, string orderId, string sku, string receipt) => new()
    {
        guid = form.guid,
        deviceId = form.deviceId,
        sku = sku,
        orderId = orderId,
        receipt = receipt,
        sandbox = true,
        rid = form.rid,
    };
}
