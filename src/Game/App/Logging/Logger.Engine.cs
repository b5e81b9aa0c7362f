using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public static partial class Logger
{
    // The engine's messages belong into the same log as the game's.
    private static void FromEngine(LogLevel level, string message)
    {
        if (level == LogLevel.Info) Log(message);
        else if (level == LogLevel.Warning) LogWarning(message);
        else if (level == LogLevel.Error) LogError(message);
        else Write("EXCEPTION: ", Line(message), "", LogType.Exception);
    }
}
