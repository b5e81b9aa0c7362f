/*
 * Collects what Logger reports in a queue of at most MAX_LINES and uploads a dump when an
 * exception comes in. OnCreated makes the first component the shared instance and subscribes it;
 * OnDestroyed undoes that. Lines enter through AddMessage and leave, oldest first, through
 * KeepLast.
 */
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Keeps the latest log lines and sends them to the game server when something has failed.</summary>
public partial class ConsoleLog : Component
{
    private const int MAX_LINES = 200;

    public static ConsoleLog? instance;

    private readonly Queue<string> _logs = [];

    protected override void OnCreated()
    {
        if (instance.Exists())
        {
            Node.Active = false;
            return;
        }
        instance = this;
        Scenes.Keep(Node);
        Logger._handleLogCallback += HandleLog;
        AppDomain.CurrentDomain.UnhandledException += OnUnresolvedException;
        SendLastCrash();
    }

    protected override void OnDestroyed()
    {
        // A duplicate never subscribed, so it has nothing to take back.
        if (instance != this) return;
        Logger._handleLogCallback -= HandleLog;
        AppDomain.CurrentDomain.UnhandledException -= OnUnresolvedException;
    }

    public void AddMessage(string? message)
    {
        if (message.IsEmpty()) return;
        // lines of other threads arrive too
        lock (_logs) _logs.Enqueue(message);
        KeepLast(MAX_LINES);
    }

    /// <summary>The latest log lines, the oldest first.</summary>
    public string[] Lines()
    {
        lock (_logs) return [.. _logs];
    }

    public void Clear() => KeepLast(0);

    /// <summary>
    /// A negative count is treated as zero and empties the queue.
    /// </summary>
    private void KeepLast(int count)
    {
        lock (_logs)
            while (_logs.Count > Math.Max(0, count))
                _logs.Dequeue();
    }

    private void HandleLog(string message, string stackTrace, LogType type)
    {
        AddMessage(message);
        // Marker and stack trace are queued before Upload, because on the main thread the dump is
        // made right there and would lack them.
        if (type != LogType.Exception) return;
        AddMessage(nameof(LogType.Exception));
        AddMessage(stackTrace);
        var isOutOfSync = message.Contains("OOSException");
        Upload(isOutOfSync ? RemoteSaves.LogDumpType.OOS : RemoteSaves.LogDumpType.GenericError);
    }
}
