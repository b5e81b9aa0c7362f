namespace Quillmarsh.Protocol;

/// <summary>Where checks complain; the game puts its own logger here.</summary>
public static class ProtocolLog
{
    public static Action<string>? _info;
    public static Action<string>? _error;

    public static void Info(string line) => _info?.Invoke(line);

    public static void Error(string line) => _error?.Invoke(line);
}
