/*
 * Reads a friend's request from JSON and judges the gift inside it. The constructor fills the
 * plain fields, has FacebookRequestData parse the gift and asks FindFault for a verdict. Only a
 * request without fault gets its prizeType and quantity; otherwise they keep their defaults and
 * the reason is logged, so isValid has to be checked before the gift is used. ClaimGiftComplete
 * only logs and reports a claim, and pays nothing out.
 */
using System.Globalization;

namespace Quillmarsh.Game;

public enum SocialNetworkActionType
{
    Send = 0,
    Askfor = 1,
    Invite = 2,
    FreeGift = 3,
}

/// <summary>A friend's request with a gift, as a network writes it.</summary>
public class FacebookRequest
{
    public string? requestId;
    public SocialNetworkActionType actionType;
    public string? fromUserName;
    public string? fromUserId;
    public string? message;
    public DateTime createdTime;
    public string? data;
    public TreasurePrizeType prizeType;
    public ulong quantity;

    /// <summary>The request is whole, and its gift was sealed by the one who sent it.</summary>
    public bool isValid;

    public FacebookRequest(string json)
    {
        var request = NetworkJson.Read(json);
        requestId = request.Text("id");
        message = request.Text("message");
        data = request.Text("data");
        fromUserName = request.Text("from", "name");
        fromUserId = request.Text("from", "id");
        // Case doesn't matter, so "askfor" gives Askfor. Missing or unknown text leaves 0, which
        // is Send, and doesn't make the request invalid.
        _ = Enum.TryParse(request.Text("action_type"), ignoreCase: true, out actionType);
        // Kept in UTC: a time without a zone is taken as UTC, and 12:00+02:00 becomes 10:00.
        var isDated = DateTime.TryParse(request.Text("created_time"), CultureInfo.InvariantCulture,
            DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal, out createdTime);
        // Data of "3|500|77|" and a hash gives type 3, quantity 500 and sender "77"; fewer than
        // four parts give null.
        var gift = requestId != null && isDated && data != null ? FacebookRequestData.CreateFromCsv(data) : null;
        var fault = FindFault(isDated, gift);
        if (fault == null)
        {
            isValid = true;
            // The gift can't be null here, since FindFault names a fault for a null one.
            prizeType = gift!._prizeType;
            quantity = gift._quantity;
        }
        else
            Logger.LogWarning($"FacebookRequest: not a valid request because {fault}. {requestId}");
    }

    public string prizeName =>
        prizeType == TreasurePrizeType.CoinVariableAmount ? $"gold x{quantity}" : prizeType.ToString();

    /// <summary>Reports that the request's gift was taken.</summary>
    public void ClaimGiftComplete(bool claimSuccess, TreasurePrizeType prizeId)
    {
        Logger.Log($"FacebookRequest.ClaimGiftComplete: reqId({requestId}) success({claimSuccess})");
        if (claimSuccess)
            TrackingEngine.UploadEvent(new(TrackingEventCategory.channel)
            {
                sub2 = TrackingEventSub2.gift,
                sub3 = prizeId.ToString(),
                sub4 = "client",
                sub5 = "facebook",
                sub6 = "claim",
                cnt = 1,
                val = quantity,
                txt_val = message,
                target_fbId = fromUserId,
                fb_req_id = requestId,
            }, sendToOurTrackingSystem: true);
    }

    public override string ToString() =>
        $"Request <{requestId}> of type {actionType} from {fromUserName} : {message} with data: {data}";

    /// <summary>
    /// Returns the first fault, or null for none. Missing data is tested before a null gift, or it
    /// would be reported as data that failed to parse.
    /// </summary>
    private string? FindFault(bool isDated, FacebookRequestData? gift)
    {
        if (requestId == null)
            return "it has no id";
        if (!isDated)
            return "date is missing or invalid";
        if (data == null)
            return "data is missing";
        if (gift == null)
            return "data failed to parse";
        // 0, since a gift answers no request of ours.
        if (!gift.ValidateMessage(expectedRandomId: 0))
            return "data failed security check";
        // The sender's id is part of the hashed text, so a sealed gift counts only in a request
        // that comes from that same sender.
        return gift._senderFbId != fromUserId ? "request sender id's dont match" : null;
    }
}
