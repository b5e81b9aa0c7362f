namespace Quillmarsh.Game;

/// <summary>The kind of a log line.</summary>
public enum LogType
{
    Error = 0,
    Warning = 2,
    Log = 3,
    Exception = 4,
}
