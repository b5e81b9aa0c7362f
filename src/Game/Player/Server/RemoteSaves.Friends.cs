using System.Collections;
using System.Globalization;
using Quillmarsh.Engine;
using Quillmarsh.Protocol;

namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    private const int DAYS_BETWEEN_TIER_RESETS = 6;

    public Routine? _notifsCor;

    /// <summary>Fetches other players' big wins, one fetch at a time.</summary>
    public void GetWinNotifications(Action<WinNotif[]>? cb)
    {
        if (_notifsCor is not { IsDone: false })
            _notifsCor = StartRoutine(GetWinNotificationsCor(cb));
    }

    /// <summary>The link with which a player invites a friend. It names the public id, since the guid would hand over the account.</summary>
    public static string GetFriendInviteUrl(int friendRequestType)
    {
        var request = new FriendRequest { senderGuid = PublicId.Of(DataPersister.Existing?._data?.guid ?? ""), friendRequestType = friendRequestType };
        request.SetHash();
        var sender = HelperMethods.Base64Encode(request.senderGuid ?? "");
        return $"{FRIEND_INVITE_URL}?senderGuid={sender}&hash={request.hash}&type={friendRequestType}&gameId={GameConsts.GAME_ID}";
    }

    private IEnumerator GetWinNotificationsCor(Action<WinNotif[]>? cb)
    {
        while (true)
        {
            while (!IsReady)
                yield return Wait.Seconds(1);
            var log = DataPersister.instance._log!;
            var data = new PostData
            {
                snId = log.newestWinNotifTimestamp.ToUniversalTime().ToString(CultureInfo.InvariantCulture),
                snType = log.winNotifTier,
            };
            using var post = Post(WIN_NOTIF_URL, data);
            yield return post;
            WinNotif[]? notices = null;
            var failure = ReadGuidResponse(post, WIN_NOTIF_URL, "GetWinNotificationsCor", out var response);
            if (response?.guid == DEVICEID_GUID_MISMATCH_ERROR)
                yield break;
            if (failure == null && (!Json.TryRead(response!.pdJson, out notices) || notices == null))
                failure = "GetWinNotificationsCor: could not parse pdJson: " + response.pdJson;
            if (failure == null)
            {
                RaiseTier(log);
                cb?.Invoke(notices!);
                yield break;
            }
            Logger.Log($"GetWinNotifications: failed: error({failure})");
            yield return Pause(10, 30);
        }
    }

    private static void RaiseTier(PersistedDataLog log)
    {
        log.winNotifTier++;
        if (log.lastTierReset.Date.AddDays(DAYS_BETWEEN_TIER_RESETS) > WallClock.UtcNow.Date)
            return;
        log.lastTierReset = WallClock.UtcNow;
        log.winNotifTier = 0;
    }
}
