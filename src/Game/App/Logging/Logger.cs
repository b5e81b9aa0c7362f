/*
 * Turns each log call into one stamped line and sends it to the log file and to the callback's
 * subscribers. The overloads of a level end in its string version, which builds the text with Line
 * and passes it to Write. Only the file gets the level as a prefix; subscribers get it as a
 * LogType.
 */
using System.Globalization;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Where every part of the game writes its log lines.</summary>
public static partial class Logger
{
    /// <summary>Lets the details through; QUILLMARSH_LOG=details sets it.</summary>
    public static bool isDebugBuild = Environment.GetEnvironmentVariable("QUILLMARSH_LOG") == "details";

    /// <summary>
    /// Guards the file writer, so that Close cannot dispose it in the middle of another thread's
    /// line.
    /// </summary>
    private static readonly object _lock = new();

    /// <summary>Receives every line without its file prefix, with a stack trace for exceptions.</summary>
    public static event Action<string, string, LogType>? _handleLogCallback;

    public static void Log(string? message) => Write("", Line(message), "", LogType.Log);
    public static void Log(object? message) => Log(message?.ToString());
    public static void Log(string message, object? value) => Log($"{message}, {value}");
    public static void LogFormat(string format, params object?[] arguments) => Log(Fill(format, arguments));

    /// <summary>Logs a step that comes with every spin, save or screen, for developers who ask for it.</summary>
    public static void LogDetail(string message)
    {
        if (isDebugBuild) Log(message);
    }

    public static void LogWarning(string? message) => Write("WARNING: ", Line(message), "", LogType.Warning);
    public static void LogWarning(object? message) => LogWarning(message?.ToString());
    public static void LogWarning(string message, object? value) => LogWarning($"{message}, {value}");

    public static void LogWarningFormat(string format, params object?[] arguments) =>
        LogWarning(Fill(format, arguments));

    public static void LogError(string? message) => Write("ERROR: ", Line(message), "", LogType.Error);
    public static void LogError(object? message) => LogError(message?.ToString());
    public static void LogError(string message, object? value) => LogError($"{message}, {value}");
    public static void LogErrorFormat(string format, params object?[] arguments) => LogError(Fill(format, arguments));

    /// <summary>
    /// An exception that was never thrown has no stack trace; the trace of this call stands in for
    /// it.
    /// </summary>
    public static void LogException(Exception exception) => Write(
        "EXCEPTION: ",
        Line($"{exception.GetType().FullName}: {exception.Message}"),
        exception.StackTrace ?? Environment.StackTrace,
        LogType.Exception);

    /// <summary>
    /// The invariant culture keeps numbers alike on all devices: 1.5 is written with a point
    /// everywhere.
    /// </summary>
    private static string Fill(string format, object?[] arguments) =>
        string.Format(CultureInfo.InvariantCulture, format, arguments);

    /// <summary>
    /// Seconds with two decimals, then the frame: 12.346 seconds at frame 740 gives "12.35 (740)",
    /// a tab and the message.
    /// </summary>
    private static string Line(string? message) => $"{Time.Real:N2} ({Time.Frame})\t{message}";

    /// <summary>
    /// The file comes first, so the line is written even if a subscriber throws. Subscribers run on
    /// the caller's thread and outside the lock.
    /// </summary>
    private static void Write(string prefix, string line, string stackTrace, LogType type)
    {
        LogToFile(prefix + line);
        _handleLogCallback?.Invoke(line, stackTrace, type);
    }
}
