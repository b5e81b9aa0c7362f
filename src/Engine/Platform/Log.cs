namespace Quillmarsh.Engine;

public enum LogLevel
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>The engine's own messages. Whoever runs it decides where they go.</summary>
public static class Log
{
    /// <summary>Receives every message. While nobody listens, warnings and errors go to standard error.</summary>
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);
    public static void Exception(Exception e, string where) => Write(LogLevel.Exception, $"{where}: {e}");

    private static void Write(LogLevel level, string message)
    {
        if (Written is { } written)
            written(level, message);
        else if (level != LogLevel.Info)
            Console.Error.WriteLine($"{level}: {message}");
    }
}
