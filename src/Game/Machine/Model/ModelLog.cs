namespace Quillmarsh.Game;

/// <summary>Where the machine's model reports, whether or not the game runs around it.</summary>
internal static class ModelLog
{
    /// <summary>Receives each line with its kind; the tools and tests listen here.</summary>
    public static Action<string, bool>? _listener;

    public static void Info(string message) => _listener?.Invoke(message, false);

    public static void Warning(string message) => _listener?.Invoke(message, true);

    public static void Error(string message) => _listener?.Invoke(message, true);
}
