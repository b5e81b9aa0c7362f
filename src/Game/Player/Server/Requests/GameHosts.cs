namespace Quillmarsh.Game;

/// <summary>Where the game's servers are. Whoever starts the game may point them elsewhere before it asks.</summary>
public static class GameHosts
{
    private const string LOCAL = "http://127.0.0.1:8181";

    public static string _production = Setting("GAME_SERVER", LOCAL);
    public static string _development = Setting("DEVELOPMENT_SERVER", LOCAL);
    public static string _firstLocal = Setting("LOCAL_SERVER_1", LOCAL);
    public static string _secondLocal = Setting("LOCAL_SERVER_2", LOCAL);
    public static string _content = Setting("CONTENT_HOST", _production);

    /// <summary>The player has named a game server, so the program needs none of its own.</summary>
    public static bool AreSetOutside => Setting("GAME_SERVER", "").Length > 0;

    /// <summary>An address that must not be used, if there is one.</summary>
    public static string? FindUnsafe()
    {
        string[] hosts = [_production, _development, _firstLocal, _secondLocal, _content];
        return Array.Find(hosts, address => !IsSafe(address));
    }

    // The cipher hides nothing, so only TLS may leave this machine.
    private static bool IsSafe(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri))
            return false;
        return uri.Scheme == "https" || uri.Scheme == "http" && uri.IsLoopback;
    }

    /// <summary>Has one server answer for all of them.</summary>
    public static void MoveTo(string address)
    {
        var host = address.TrimEnd('/');
        _production = host;
        _development = host;
        _firstLocal = host;
        _secondLocal = host;
        _content = host;
    }

    private static string Setting(string name, string usual)
    {
        var value = Environment.GetEnvironmentVariable("QUILLMARSH_" + name);
        return value.IsEmpty() ? usual : value.TrimEnd('/');
    }
}
