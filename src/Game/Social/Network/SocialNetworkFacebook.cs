using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The door to the social network. The desktop game is connected to none, so nobody is ever logged in.</summary>
public static class SocialNetworkFacebook
{
    private const string NOT_AVAILABLE = "the social network is not available on this device";
    private const int HOURS_TO_THE_NEXT_OFFER = 48;

    /// <summary>Somebody is logged in.</summary>
    public static bool _loggedIn => UserId != null;

    /// <summary>Who is logged in.</summary>
    public static string? UserId => null;

    /// <summary>Tries to log in; exactly one of the callbacks hears the outcome.</summary>
    public static void FacebookLogin(Action<string>? onConnected, Action<string>? onError, bool requirePublish)
    {
        Logger.LogWarning("Facebook: OnLoginFailed: " + NOT_AVAILABLE);
        TrackingEngine.UploadEvent(new(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.fb_connect,
            sub2 = TrackingEventSub2.error,
            txt_val = NOT_AVAILABLE,
            cnt = 1,
        }, true);
        onError?.Invoke(NOT_AVAILABLE);
    }

    /// <summary>The player has allowed what the game asks for.</summary>
    public static bool AreAllPermissionsGranted(bool publishPermissions) => _loggedIn;

    /// <summary>Asks for the address of somebody's picture.</summary>
    public static void GetAvatarURL(string fbid, Action<string> onSuccess, Action? onFail) => onFail?.Invoke();

    /// <summary>Forgets the id that the record may have brought from another device.</summary>
    public static void Disconnect()
    {
        DataPersister.instance._FacebookUserId = null;
        if (DataPersister.instance._log is { } log)
            (log.fbTries, log.fbConxNextTime) = (0, WallClock.UtcNow.AddHours(HOURS_TO_THE_NEXT_OFFER));
    }
}
