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
        var isFetching = _notifsCor?.IsDone == false;
        if (isFetching)
            return;
        _notifsCor = StartRoutine(AskUntilAnswered(
            isReady: () => IsReady,
            ask: output => PostOnce(output, WIN_NOTIF_URL, AskForWins().HashMessageAndGetForm()),
            read: text => ReadWins(text, cb),
            failed: (failure, _) =>
            {
                Logger.Log($"GetWinNotifications: failed: error({failure})");
                return Pause(10, 30);
            }));
    }

    /// <summary>
    /// The link with which a player invites a friend. It names the public id: the guid would hand over the account.
    /// </summary>
    public static string GetFriendInviteUrl(int friendRequestType)
    {
        var request = new FriendRequest
        {
            senderGuid = PublicId.Of(DataPersister.Existing?._data?.guid ?? ""),
            friendRequestType = friendRequestType,
        };
        request.SetHash();
        var sender = HelperMethods.Base64Encode(request.senderGuid ?? "");
        return $"{FRIEND_INVITE_URL}?senderGuid={sender}&hash={request.hash}"
            + $"&type={friendRequestType}&gameId={GameConsts.GAME_ID}";
    }

    private static PostData AskForWins()
    {
        var log = DataPersister.instance._log!;
        var now = ServerTimeManager.GetServerTimeUtcNow(safe: true);
        // One that was told while the clock was ahead would keep all others away.
        if (log.newestWinNotifTimestamp > now)
            log.newestWinNotifTimestamp = now;
        return new PostData
        {
            snId = log.newestWinNotifTimestamp.ToUniversalTime().ToString(CultureInfo.InvariantCulture),
            snType = log.winNotifTier,
        };
    }

    private string? ReadWins(string text, Action<WinNotif[]>? cb)
    {
        var failure = ReadGuidResponse(text, "GetWinNotificationsCor", out var response);
        // the next fetch comes by itself, and the player has something else to settle
        if (failure == DEVICEID_GUID_MISMATCH_ERROR)
            return null;
        if (failure != null)
            return failure;
        if (!Json.TryRead<WinNotif[]>(response!.pdJson, out var notices) || notices == null)
            return "GetWinNotificationsCor: could not parse pdJson: " + response.pdJson;
        RaiseTier(DataPersister.instance._log!);
        cb.Raise(notices);
        return null;
    }

    // The tier counts the fetches, and begins anew after some days.
    private static void RaiseTier(PersistedDataLog log)
    {
        log.winNotifTier++;
        if (log.lastTierReset.Date.AddDays(DAYS_BETWEEN_TIER_RESETS) > WallClock.UtcNow.Date)
            return;
        log.lastTierReset = WallClock.UtcNow;
        log.winNotifTier = 0;
    }
}
