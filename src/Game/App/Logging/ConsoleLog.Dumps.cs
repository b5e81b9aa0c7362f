/*
 * Turns the kept lines into a dump and hands it to RemoteSaves. Upload sends at once on the main
 * thread; on another thread it only notes the type in _dueDump, and OnUpdate sends the dump on a
 * later frame, with the lines kept by then.
 */
namespace Quillmarsh.Game;

public partial class ConsoleLog
{
    private const int MAX_DUMP_LENGTH = 15000;
    private const string SEPARATOR = "\n===================================================\n";

    private int _mainThread = Environment.CurrentManagedThreadId;
    /// <summary>
    /// Holds one type only: a second one noted before the next update replaces the first, and one
    /// dump goes out.
    /// </summary>
    private volatile RemoteSaves.LogDumpType _dueDump;

    /// <summary>Who plays on what, and the latest lines.</summary>
    public static string GetLogDump() => instance?.MakeDump() ?? "";

    /// <summary>The latest lines alone, each with its line break.</summary>
    public string GetLogDumpRaw(int numMessages) =>
        string.Concat(Lines().TakeLast(numMessages).Select(line => line + "\n"));

    /// <summary>Sends the latest lines because something noteworthy went wrong.</summary>
    public void SendLogDump()
    {
        AddMessage("ERROR!\n" + Environment.StackTrace);
        Upload(RemoteSaves.LogDumpType.GenericError);
    }

    private void Upload(RemoteSaves.LogDumpType type)
    {
        if (Environment.CurrentManagedThreadId == _mainThread) RemoteSaves.instance?.UploadLogDump(MakeDump(), type);
        else _dueDump = type;
    }

    // Only the main thread may begin a request.
    protected override void OnUpdate()
    {
        if (_dueDump == RemoteSaves.LogDumpType.None) return;
        var type = _dueDump;
        _dueDump = RemoteSaves.LogDumpType.None;
        Upload(type);
    }

    private string MakeDump()
    {
        var lines = GetLogDumpRaw(MAX_LINES);
        var header = $"\n\nlog dump size: {lines.Length * sizeof(char)}";
        // The limit counts characters while the header reports bytes, two for each: 15000
        // characters show as 30000. The cut keeps the end of the text, where the newest lines are.
        if (lines.Length >= MAX_DUMP_LENGTH)
        {
            header += $"\nlog dump was greater than maxSize: {lines.Length * sizeof(char)}";
            lines = lines[^MAX_DUMP_LENGTH..];
            header += $"\nnew size: {lines.Length * sizeof(char)}";
        }
        return header + SEPARATOR + HelperMethods.GetClientDebugInfo() + SEPARATOR + lines;
    }
}
