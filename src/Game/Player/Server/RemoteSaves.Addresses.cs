namespace Quillmarsh.Game;

public partial class RemoteSaves
{
    public static ServerType _server = ServerType.Prod;

    /// <summary>Odd for the first local development server, even for the second.</summary>
    public static int _localServerCounter;

    /// <summary>Chooses the version file that is asked for: its name ends with this.</summary>
    public static string _versionVersion = "prod";

    /// <summary>The game server in use.</summary>
    public static string SAVE_HOST => _server switch
    {
        ServerType.Prod => GameHosts._production,
        ServerType.Dev => GameHosts._development,
        _ => _localServerCounter % 2 == 1 ? GameHosts._firstLocal : GameHosts._secondLocal,
    };

    /// <summary>The host of everything that the game downloads.</summary>
    public static string VERSION_HOST => GameHosts._content;
    public static string VERSION_URL => $"{VERSION_HOST}/version-android2-{_versionVersion}.txt";
    public static string SAVE_PUT_URL => SAVE_HOST + "/saves/put2";
    public static string REGISTER_GUID_URL => SAVE_HOST + "/tuning/registerGuid";
    public static string TUNING_TIME_URL => SAVE_HOST + "/tuning/time";
    public static string REGISTER_SN_URL => SAVE_HOST + "/saves/addSnId";
    public static string FREE_GIFT_URL => SAVE_HOST + "/gifts";
    public static string IAP_VERIFICATION_URL => SAVE_HOST + "/rv/a2";
    public static string USER_TRACKING_DATA_URL => SAVE_HOST + "/utd";
    public static string LOG_DUMP_URL => SAVE_HOST + "/logs/postLog2";
    public static string WIN_NOTIF_URL => SAVE_HOST + "/winNotification/WinNotifs";
    public static string FRIEND_INVITE_URL => SAVE_HOST + "/friendInvite/invite";
    public static string TOURNAMENTS_URL => SAVE_HOST + "/leaderboard";

    /// <summary>The game's page in the store, whatever the platform.</summary>
    public static string ANDROID_STORE_URL =>
        GameConsts.STORE_PAGE.IsEmpty() ? ANDROID_STORE_URL_ALTERNATE : GameConsts.STORE_PAGE;

    public static string ANDROID_STORE_URL_ALTERNATE => SAVE_HOST + "/store-link/?platform=android";

    /// <summary>Applies a stored choice of server; only developers' devices keep theirs.</summary>
    public void SetServerType(ServerType serverType)
    {
        if (serverType == ServerType.Unset)
            return;
        if (!DataPersister.IsAdmin)
        {
            PersistedDataLog.GetLog()?.serverTypeOverride = (int)ServerType.Unset;
            serverType = ServerType.Prod;
        }
        _server = serverType;
    }
}
