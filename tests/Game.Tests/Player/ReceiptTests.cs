/*
 * Buys products from a real server's shop and checks what the player's record holds once their
 * receipts have been verified. Buy places the order, Verify hands it to the receipt check, and the
 * tests compare the outcome with the order ids and the shady flag in the record. Both helpers run
 * frames until their answer is there, so a test starts the game and lets it meet the server first.
 */
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game.Tests;

public class ReceiptTests : PlayerTest
{
    [Fact]
    public void A_purchase_is_credited_once_and_only_when_the_server_knows_it()
    {
        StartGame();
        MeetServer();
        var purchase = Buy("coin1_99");

        Assert.Equal("success", Verify(purchase, purchase.receipt!));
        Assert.Equal([purchase.orderId!], Data.iapReceipts);
        Assert.False(Data.shady);

        Assert.Equal("IAP receipt verification failure: not a unique receipt.", Verify(purchase, purchase.receipt!));
        // This order is real and only its receipt text is not, so the list of receipts must stay
        // at one.
        Assert.Equal("IAP receipt verification failure: iap receipt was not valid.", Verify(Buy("coin4_99"), "forged"));
        Assert.True(Data.shady);
        Assert.Single(Data.iapReceipts);
    }

    [Fact]
    public async Task A_receipt_that_nobody_answers_for_fails_in_the_end()
    {
        StartGame();
        MeetServer();
        var purchase = Buy("coin1_99");
        await StopServer();
        try
        {
            Assert.StartsWith("IAP receipt verification failure: error in request",
                Verify(purchase, purchase.receipt!));
            Assert.True(Data.shady);
        }
        finally
        {
            // DisposeAsync stops the server too, so one runs again even when an assertion above
            // has failed.
            await StartServer();
        }
    }

    /// <summary>Orders like the shop: <c>forcePromo</c> is the product, <c>giftGuid</c> this one purchase.</summary>
    private ShopPurchase Buy(string sku)
    {
        var form = new PostData(generateRandomId: true) { forcePromo = sku, giftGuid = Guid.NewGuid().ToString() };
        using var post = WebRequest.PostForm(Address + "/shop/buy", form.HashMessageAndGetForm());
        RunUntil(() => post.IsDone);
        Assert.True(Json.TryRead<ShopPurchase>(post.Text, out var purchase));
        return purchase!;
    }

    /// <summary>
    /// Either callback ends the wait: success gives the word "success", failure its error text.
    /// </summary>
    private static string Verify(ShopPurchase purchase, string receipt)
    {
        string? outcome = null;
        new IapSignatureCheck(purchase.sku!, purchase.orderId!, receipt, new TrackingEvent(),
            _ => outcome = "success", (error, _) => outcome = error).Verify();
        RunUntil(() => outcome != null);
        return outcome!;
    }
}
