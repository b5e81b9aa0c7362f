/*
 * Links the console's HTTP server to the game loop. Server threads call Enqueue, which queues a
 * line and returns a task; OnUpdate runs the line on the main thread and completes that task,
 * whereupon the server can reply. Meanwhile Keep gathers log lines in _unread, which the "log"
 * command empties. Listen has to succeed before Address is there, and quitting or destroying the
 * component closes the server.
 */
using System.Collections.Concurrent;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Runs the commands that a developer sends from a browser or with curl, each on the main thread.</summary>
public sealed class RemoteConsole : Component
{
    public const string NAME = "Remote console";

    private const int MOST_UNREAD_LINES = 500;

    public static RemoteConsole? instance;

    private readonly ConcurrentQueue<(string Line, TaskCompletionSource<string> Answer)> _waiting = [];
    private readonly ConcurrentQueue<string> _unread = [];
    private ConsoleServer? _server;
    /// <summary>
    /// Set while a command runs, so that Keep leaves out lines which the command's own answer
    /// already carries.
    /// </summary>
    private bool _isRunningCommand;

    /// <summary>The address of the console's page, with its token; null until it listens.</summary>
    public string? Address => _server?.Address;

    /// <summary>Waits for commands at a port; false when that is taken.</summary>
    public bool Listen(int port)
    {
        _server = ConsoleServer.Open(port, Enqueue);
        return _server != null;
    }

    protected override void OnCreated()
    {
        instance = this;
        // Starts with what ConsoleLog holds, so that the first "log" also covers the time before
        // this component subscribed.
        foreach (var line in ConsoleLog.instance.OrNull()?.Lines() ?? [])
            _unread.Enqueue(line);
        Logger._handleLogCallback += Keep;
    }

    protected override void OnUpdate()
    {
        while (_waiting.TryDequeue(out var command))
            command.Answer.SetResult(Run(command.Line));
    }

    protected override void OnQuit() => _server?.Dispose();

    protected override void OnDestroyed()
    {
        Logger._handleLogCallback -= Keep;
        _server?.Dispose();
    }

    private Task<string> Enqueue(string line)
    {
        // Without this option SetResult could run the server's continuation, which sends the
        // reply, on the main thread in the middle of OnUpdate.
        var answer = new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously);
        _waiting.Enqueue((line, answer));
        return answer.Task;
    }

    /// <summary>Runs one line and answers what it has logged.</summary>
    private string Run(string line)
    {
        // A null separator splits at any white space, and empty pieces are dropped, so a trailing
        // line break does no harm and a blank line gets an empty answer.
        var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        var lines = words switch
        {
            [] => [],
            ["help"] => Help(),
            ["log"] => TakeUnread(),
            _ => RunCommand(words),
        };
        return string.Concat(lines.Select(text => text + "\n"));
    }

    private List<string> RunCommand(string[] words)
    {
        foreach (var command in DevConsoleCommands.All)
        {
            var name = command.Words.Split(' ');
            // Whole words are compared: "set fps 30" begins with "set" and "fps", so Run gets just
            // "30", while "setfps 30" finds nothing.
            if (!words.AsSpan().StartsWith(name))
                continue;
            _isRunningCommand = true;
            var lines = LogTap.Catch(() => command.Run(words[name.Length..]));
            _isRunningCommand = false;
            return lines;
        }
        return [$"There is no command \"{string.Join(' ', words)}\". \"help\" lists them."];
    }

    private static List<string> Help()
    {
        static string Line(string words, string help) => $"{words,-26}{help}";
        var lines = DevConsoleCommands.All.Select(command => Line(command.Words, command.Help)).ToList();
        lines.Add(Line("help", "lists the commands"));
        lines.Add(Line("log", "prints what the game has logged since you last asked"));
        lines.Sort(StringComparer.Ordinal);
        return lines;
    }

    private List<string> TakeUnread()
    {
        List<string> lines = [];
        while (_unread.TryDequeue(out var line))
            lines.Add(line);
        return lines;
    }

    private void Keep(string line, string stackTrace, LogType type)
    {
        if (_isRunningCommand)
            return;
        _unread.Enqueue(line);
        // One line in, at most one out: the 501st pushes out the oldest, and 500 stay.
        if (_unread.Count > MOST_UNREAD_LINES)
            _unread.TryDequeue(out _);
    }
}
