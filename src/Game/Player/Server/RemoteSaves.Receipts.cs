using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const int MOST_RECEIPT_ATTEMPTS = 5;

    /// <summary>Has the server look at a purchase before the player gets the goods.</summary>
    public void VerifyReceipt(IapSignatureCheck check) => StartRoutine(VerifyReceiptCor(check));

    private IEnumerator VerifyReceiptCor(IapSignatureCheck check)
    {
        while (!IsReady || TuningDataManager.instance?._tuningDataDownloaded != true)
            yield return Wait.Seconds(1);
        for (var attempt = 1; ; attempt++)
        {
            var data = new PostData(true)
            {
                giftGuid = check.orderId,
                json = check.json,
                forcePromo = IAPManager.GetOverrideSku(check.sku),
            };
            Logger.Log($"IAP: verifying receipt: {check}, attempt #{attempt}");
            using var post = Post(IAP_VERIFICATION_URL, data);
            yield return post;
            var failure = ReadReceipt(post, data, check, out var receipt);
            if (failure == null)
            {
                Logger.Log($"IAP: receipt validation success: sku={check.sku} attemptNumber={attempt} sandbox={receipt!.sandbox}");
                DataPersister.instance._data!.UnsetShady();
                IAPManager.AddReceipt(check.orderId, check.sku, check.tracking, receipt.sandbox);
                check.Success();
                yield break;
            }
            DataPersister.instance._data!.SetShady("IAP: failed receipt verification");
            Logger.Log($"IAP: receipt verification failed. attemptNumber({attempt}) error({failure})");
            Logger.Log(IAP_VERIFICATION_URL);
            if (post.Error == null || attempt == MOST_RECEIPT_ATTEMPTS)
            {
                ConsoleLog.instance?.SendLogDump();
                check.Error("IAP receipt verification failure: " + failure);
                yield break;
            }
            yield return Pause(3, 6);
        }
    }

    private static string? ReadReceipt(WebRequest post, PostData data, IapSignatureCheck check, out ReceiptVerificationResponse? receipt)
    {
        receipt = null;
        if (post.Error != null)
            return "error in request: " + post.Error;
        if (post.Text.Length == 0)
            return "post.text is null or empty";
        if (!Json.TryRead(post.Text, out receipt) || receipt == null)
            return "iap receipt json could not be parsed: " + Unread(post.Text);
        if (!receipt.valid)
            return "iap receipt was not valid.";
        if (!receipt.ValidateMessage(data.rid))
            return "iap receipt validate message failed.";
        if (receipt.deviceId != HelperMethods.DeviceId || receipt.guid != DataPersister.instance._data!.guid || receipt.receiptId != check.orderId)
            return "iap receipt is not valid or the data doesnt match up with our device id, guid, or receipt";
        return IAPManager.IsUniqueReceipt(check.orderId) ? null : "not a unique receipt.";
    }
}
