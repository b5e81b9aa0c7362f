/*
 * Has the server confirm a purchase and ends in either check.Success or check.Error.
 * VerifyReceiptCor repeats a request that fails, but takes the first reply as final, and
 * ReadReceipt holds that reply against the latest request, the device, the account and the order.
 * The callbacks hand their results back through the locals they share with the coroutine, and once
 * the asking is over a null failure is what lets the purchase through.
 */
using System.Collections;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const int MOST_RECEIPT_ATTEMPTS = 5;

    /// <summary>Has the server look at a purchase before the player gets the goods.</summary>
    public void VerifyReceipt(IapSignatureCheck check) => StartRoutine(VerifyReceiptCor(check));

    private IEnumerator VerifyReceiptCor(IapSignatureCheck check)
    {
        var attempt = 0;
        var data = new PostData();
        ReceiptVerificationResponse? receipt = null;
        // Stays as it is only if the asking ends before either callback has run, so that such an
        // end is never mistaken for success.
        string? failure = "another player has been loaded";
        IEnumerator Verify(WebPostResult output)
        {
            attempt++;
            Logger.Log($"IAP: verifying receipt: {check}, attempt #{attempt}");
            // Each attempt gets its own random id. Kept in the shared variable, it lets
            // ReadReceipt check the reply against the request sent last.
            data = new PostData(generateRandomId: true)
            {
                giftGuid = check.orderId,
                json = check.json,
                forcePromo = IAPManager.GetOverrideSku(check.sku),
            };
            return PostOnce(output, IAP_VERIFICATION_URL, data.HashMessageAndGetForm());
        }
        void MarkFailure()
        {
            DataPersister.instance._data!.SetShady("IAP: failed receipt verification");
            Logger.Log($"IAP: receipt verification failed. attemptNumber({attempt}) error({failure})");
            Logger.Log(IAP_VERIFICATION_URL);
        }

        yield return AskUntilAnswered(
            isReady: () => IsReady && TuningDataManager.HasTuning,
            ask: Verify,
            read: text =>
            {
                // whatever the server says is final
                failure = ReadReceipt(text, data, check, out receipt);
                if (failure != null)
                    MarkFailure();
                return null;
            },
            failed: (error, _) =>
            {
                failure = "error in request: " + error;
                MarkFailure();
                // Verify has already counted this attempt, so failures 1 to 4 lead to another try
                // and the fifth returns null, which leaves the last error in failure.
                return attempt < MOST_RECEIPT_ATTEMPTS ? Pause(3, 6) : null;
            });

        if (failure != null)
        {
            ConsoleLog.instance?.SendLogDump();
            check.Error("IAP receipt verification failure: " + failure);
            yield break;
        }
        Logger.Log("IAP: receipt validation success: "
            + $"sku={check.sku} attemptNumber={attempt} sandbox={receipt!.sandbox}");
        // Needed even after a success, as each failed attempt before it has called SetShady.
        DataPersister.instance._data!.UnsetShady();
        IAPManager.AddReceipt(check.orderId, check.sku, check.tracking, receipt.sandbox);
        check.Success();
    }

    /// <summary>
    /// Returns why the receipt is refused, or null if it is good. The receipt may be set on a
    /// refusal too, so look at the result first.
    /// </summary>
    private static string? ReadReceipt(string text, PostData data, IapSignatureCheck check,
        out ReceiptVerificationResponse? receipt)
    {
        receipt = null;
        if (text.Length == 0)
            return "post.text is null or empty";
        if (!Json.TryRead(text, out receipt) || receipt == null)
            return "iap receipt json could not be parsed: " + Unread(text);
        if (!receipt.valid)
            return "iap receipt was not valid.";
        if (!receipt.ValidateMessage(data.rid))
            return "iap receipt validate message failed.";
        if (receipt.deviceId != HelperMethods.DeviceId || receipt.guid != DataPersister.instance._data!.guid
            || receipt.receiptId != check.orderId)
            return "iap receipt is not valid or the data doesnt match up with our device id, guid, or receipt";
        // A genuine receipt is still refused if its order id is not unique.
        return IAPManager.IsUniqueReceipt(check.orderId) ? null : "not a unique receipt.";
    }
}
