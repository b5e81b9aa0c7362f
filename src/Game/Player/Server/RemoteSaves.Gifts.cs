using System.Collections;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const double SECONDS_CLAIMED_GIFTS_STAY_MARKED = 300;

    /// <summary>Marks a gift as taken on the server, however long that needs.</summary>
    public void ClaimFreeGift(string giftGuid, double quantity, string? extraData) =>
        StartRoutine(ClaimFreeGiftCor(giftGuid, quantity, extraData));

    private IEnumerator ClaimFreeGiftCor(string giftGuid, double quantity, string? extraData)
    {
        GuidResponse? response;
        while (true)
        {
            while (_apiLocked || !DataPersister.HasGuid || !DataPersister.instance._loadedData)
                yield return null;
            var data = new PostData
            {
                giftGuid = giftGuid,
                json = quantity > 0 ? WireText.Exact(quantity) : null,
                snId = extraData,
            };
            Logger.Log("ClaimFreeGift: started: " + giftGuid);
            using var post = Post(FREE_GIFT_URL + "/claimGift", data);
            yield return post;
            var failure = ReadGuidResponse(post, FREE_GIFT_URL + "/getGifts", "ClaimFreeGift", out response);
            if (failure == null)
                break;
            if (_apiLocked)
                continue;
            Logger.Log($"GetFreeGifts error from {FREE_GIFT_URL}/getGifts : {failure}");
            yield return Pause(10, 20);
        }
        Logger.Log("ClaimFreeGift: server claimed: " + response!.guid);
        yield return Wait.Seconds(SECONDS_CLAIMED_GIFTS_STAY_MARKED);
        DataPersister.instance._data?.claimedGifts.Remove(response.guid!);
        FreeGiftManager.instance?._claimedGiftsOnServer.Remove(response.guid!);
    }

    /// <summary>Why a guid reply cannot be used; a device conflict also locks the exchanges.</summary>
    private string? ReadGuidResponse(WebRequest post, string url, string request, out GuidResponse? response)
    {
        response = null;
        if (post.Error != null)
            return $"{post.Error}, {url}";
        if (post.Text.Length == 0)
            return "";
        if (post.Text == "0")
            return request + ": got 0 response code.";
        if (!Json.TryRead(post.Text, out response) || response == null)
            return $"{request}: could not parse response: {Unread(post.Text)}";
        if (response.guid == DEVICEID_GUID_MISMATCH_ERROR)
        {
            ShowDeviceGuidConflictScreen();
            return response.guid;
        }
        if (!response.ValidateMessage(0))
            return $"{request}: hash did not match";
        return response.deviceId == HelperMethods.DeviceId
            ? null
            : $"{request}: device ids did not match: {response.deviceId} vs {HelperMethods.DeviceId}";
    }
}
