using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The game's one door to the social network.</summary>
public static partial class SocialNetworkFacebook
{
    private const int HOURS_TO_THE_NEXT_OFFER = 48;

    // The two steps that UiManager._facebookConnectedCloudSync counts.
    private const int LOGIN_BEGUN = 1;
    private const int LOGIN_DONE = 2;

    private static readonly string[] PERMISSIONS_READ = ["public_profile", "email"];
    private static readonly string[] PERMISSIONS_PUBLISH = ["publish_actions"];

    /// <summary>The network behind the door.</summary>
    public static ISocialNetwork _network = new PracticeNetwork();

    private static Action<string>? _onConnected;
    private static Action<string>? _onError;
    private static Action? _onInitCallback;
    private static double _nextLoginAllowed;

    /// <summary>Raised when a login has worked, also one that was kept from an earlier run.</summary>
    public static event Action? _onFbConnected;

    public static bool _loggedIn => _network.AccessToken != null;

    public static string? UserId => _network.UserId;

    /// <summary>The proof of the login, for the game server alone.</summary>
    public static string? AccessToken => _network.AccessToken;

    /// <summary>Starts the network for a record that has just been loaded.</summary>
    public static void FacebookInit()
    {
        SetPortraitDisabled();
        Logger.LogDetail(_network.IsInitialized ? "FacebookInit: already init" : "FacebookInit: starting init");
        if (_network.IsInitialized)
            OnInit();
        else
            // Raised as an event, so that a network which fails to start stops nothing else.
            Events.Raise(() => _network.Init(OnInit));
    }

    /// <summary>
    /// Asks the player to log in; the callbacks hear the first name, or what went wrong.
    /// <paramref name="requirePublish"/> changes nothing.
    /// </summary>
    public static void FacebookLogin(Action<string>? onConnected, Action<string>? onError, bool requirePublish)
    {
        UiManager._facebookConnectedCloudSync = LOGIN_BEGUN;
        _onConnected = onConnected ?? _onConnected;
        _onError = onError ?? _onError;
        if (!_network.IsInitialized)
        {
            Logger.Log("Facebook: tried to login but we're not init'd yet.");
            _onInitCallback = () => FacebookLogin(onConnected, onError, requirePublish);
            return;
        }
        Report(TrackingEventSub2.login);
        Logger.Log("Facebook: logging in");
        _network.LogIn(PERMISSIONS_READ, OnLoginDone);
    }

    /// <summary>Logs out, and takes the id out of the record.</summary>
    public static void Disconnect()
    {
        DataPersister.instance._FacebookUserId = null;
        if (DataPersister.instance._log is { } log)
        {
            log.fbTries = 0;
            log.fbConxNextTime = WallClock.UtcNow.AddHours(HOURS_TO_THE_NEXT_OFFER);
        }
        _network.LogOut();
    }

    private static void ActivateApp()
    {
        if (_network.IsInitialized)
            _network.ActivateApp();
    }

    private static void OnInit()
    {
        Logger.LogDetail($"Facebook OnInit: LoggedIn({_loggedIn}) Init({_network.IsInitialized})");
        if (!_network.IsInitialized)
            return;
        var waiting = _onInitCallback;
        _onInitCallback = null;
        waiting?.Invoke();
        ActivateApp();
        if (_loggedIn)
            OnLoginSuccess();
        // The record belongs to a login that has ended meanwhile.
        else if (waiting == null && DataPersister.instance._FacebookUserId.IsNotEmpty())
            FacebookLogin(onConnected: null, onError: null, requirePublish: false);
        SetUpDeepLink();
    }

    private static void OnLoginDone(NetworkResult result)
    {
        Logger.Log($"Facebook: OnLoginDone. Error({result.Error}) LoggedIn({_loggedIn})");
        if (_loggedIn)
            OnLoginSuccess();
        else
            OnLoginFailed(result.Error ?? "fb.loggedIn = false");
    }

    // The login's result and the start may both tell of one success.
    private static void OnLoginSuccess()
    {
        if (Time.Now < _nextLoginAllowed)
            return;
        _nextLoginAllowed = Time.Now + 1;
        SetPortraitDisabled();
        if (UiManager._facebookConnectedCloudSync == LOGIN_BEGUN)
            UiManager._facebookConnectedCloudSync = LOGIN_DONE;
        _onFbConnected.Raise();
        GetMyInfo();
        GetPermissions(cb: null);
        Report(TrackingEventSub2.connected);
    }

    private static void OnLoginFailed(string error)
    {
        SetPortraitDisabled();
        Logger.LogWarning("Facebook: OnLoginFailed: " + error);
        _network.LogOut();
        Report(TrackingEventSub2.error, error);
        _onError?.Invoke(error);
    }

    private static void Report(TrackingEventSub2 step, string? text = null) =>
        TrackingEngine.UploadEvent(new(TrackingEventCategory.debug)
        {
            sub1 = TrackingEventSub1.fb_connect,
            sub2 = step,
            txt_val = text,
            cnt = 1,
        }, sendToOurTrackingSystem: true);
}
