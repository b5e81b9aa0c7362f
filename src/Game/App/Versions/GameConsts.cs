namespace Quillmarsh.Game;

/// <summary>What a new player starts with, and the names this build goes by.</summary>
public class GameConsts
{
    public const string BUNDLE_ID = "com.brackenfold.quillmarsh";
    public const string PRODUCT_NAME = "Quillmarsh";
    public const string GAME_ID = "qmz";

    /// <summary>Where players write to.</summary>
    public static string SUPPORT_ADDRESS = Setting("SUPPORT_ADDRESS") is { Length: > 0 } address
        ? address
        : "support@brackenfold.example";

    /// <summary>The page where the game is rated; empty for the game server's own.</summary>
    public static string STORE_PAGE = Setting("STORE_PAGE");

    /// <summary>The service that shortens invitation links; empty for none.</summary>
    public static string SHORTENER = Setting("SHORTENER");
    public static string SHORTENER_TOKEN = Setting("SHORTENER_TOKEN");

    /// <summary>The link that whoever started the game had followed.</summary>
    public static string APP_LINK = Setting("APP_LINK");

    public static GameConsts? instance;

    // none of these services is connected; their keys belong into the environment, never into the source
    public static string FB_APP_ID = Setting("FB_APP_ID");
    public static string APPLE_APP_ID = Setting("APPLE_APP_ID");
    public static string ADJUST_APP_TOKEN = Setting("ADJUST_APP_TOKEN");
    public static string ADJUST_REVENUE_TRACKING_TOKEN = Setting("ADJUST_REVENUE_TRACKING_TOKEN");
    public static string PUSH_APP_CODE = Setting("PUSH_APP_CODE");
    public static string GOOGLE_IAB_KEY = Setting("GOOGLE_IAB_KEY");

    public readonly int START_KEYS = 1;
    public readonly ulong ON_CONNECTED_COIN_BONUS = Protocol.AccountRules.CONNECTION_BONUS;
    public readonly string ON_CONNECTED_GIFT_GUID = Protocol.AccountRules.CONNECTION_GIFT;
    public readonly List<string> INITIAL_THEMES = ["Halvenrun", "Ostrelay"];
    public readonly Dictionary<AdjustExtension.EventTokenIndex, string> ADJUST_EVENTS = [];

    public GameConsts() => instance = this;

    private static string Setting(string name) => Environment.GetEnvironmentVariable("QUILLMARSH_" + name) ?? "";
}
