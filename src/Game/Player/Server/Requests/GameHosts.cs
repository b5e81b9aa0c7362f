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

    /// <summary>An address that must not be used, if there is one: the cipher hides nothing, so only TLS may leave this machine.</summary>
    public static string? FindUnsafe() => Array.Find([_production, _development, _firstLocal, _secondLocal, _content], address =>
        !Uri.TryCreate(address, UriKind.Absolute, out var uri)
            || uri is not ({ Scheme: "https" } or { Scheme: "http", IsLoopback: true }));

    /// <summary>Has one server answer for all of them.</summary>
    public static void MoveTo(string address) =>
        _production = _development = _firstLocal = _secondLocal = _content = address.TrimEnd('/');

    private static string Setting(string name, string usual) =>
        Environment.GetEnvironmentVariable("QUILLMARSH_" + name) is { Length: > 0 } value ? value.TrimEnd('/') : usual;
}
