using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_CLAIMED_GIFTS_STAY_MARKED = 300;

    /// <summary>
    /// Marks a gift as taken on the server, however long that needs. <paramref name="extraData"/> is "new" for a gift
    /// that no server has sent.
    /// </summary>
    public void ClaimFreeGift(string giftGuid, double quantity, string? extraData)
    {
        IEnumerator Claim(WebPostResult output)
        {
            Logger.Log("ClaimFreeGift: started: " + giftGuid);
            var data = new PostData
            {
                giftGuid = giftGuid,
                json = quantity > 0 ? WireText.Exact(quantity) : null,
                snId = extraData,
            };
            // goes with the first try alone
            extraData = null;
            return PostOnce(output, FREE_GIFT_URL + "/claimGift", data.HashMessageAndGetForm());
        }

        StartRoutine(AskUntilAnswered(
            isReady: () => !_apiLocked && DataPersister.HasGuid && DataPersister.instance._loadedData,
            ask: Claim,
            read: text =>
            {
                var failure = ReadGuidResponse(text, "ClaimFreeGift", out var response);
                // In this reply the guid is the gift's.
                if (failure == null)
                    StartRoutine(ForgetClaimCor(response!.guid!));
                return failure;
            },
            failed: (failure, _) =>
            {
                // Claims fail under the same words as the list of gifts.
                Logger.Log($"GetFreeGifts error from {FREE_GIFT_URL}/getGifts : {failure}");
                return Pause(10, 20);
            }));
    }

    private static IEnumerator ForgetClaimCor(string giftGuid)
    {
        Logger.Log("ClaimFreeGift: server claimed: " + giftGuid);
        yield return Wait.Seconds(SECONDS_CLAIMED_GIFTS_STAY_MARKED);
        DataPersister.instance._data?.claimedGifts.Remove(giftGuid);
        FreeGiftManager.instance?._claimedGiftsOnServer.Remove(giftGuid);
    }

    /// <summary>Why a guid reply can't be used, null if it can; a device conflict also locks the exchanges.</summary>
    private string? ReadGuidResponse(string text, string request, out GuidResponse? response)
    {
        response = null;
        // a failure too, only one without words
        if (text == "")
            return "";
        if (text == "0")
            return request + ": got 0 response code.";
        if (!Json.TryRead(text, out response) || response == null)
            return $"{request}: could not parse response: {Unread(text)}";
        if (response.guid == DEVICEID_GUID_MISMATCH_ERROR)
        {
            ShowDeviceGuidConflictScreen();
            return response.guid;
        }
        if (!response.ValidateMessage(expectedRandomId: 0))
            return $"{request}: hash did not match";
        return response.deviceId == HelperMethods.DeviceId
            ? null
            : $"{request}: device ids did not match: {response.deviceId} vs {HelperMethods.DeviceId}";
    }
}
