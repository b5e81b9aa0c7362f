namespace Quillmarsh.Game;

/// <summary>Tells a developer what his own action has logged.</summary>
internal static class LogTap
{
    private static List<string>? _caught;

    /// <summary>
    /// Adds a line to what <see cref="Catch"/> answers, but not to the log, which gets sent: for secrets such as the
    /// guid, which opens the player's account.
    /// </summary>
    public static void Tell(string line) => _caught?.Add(line);

    /// <summary>
    /// Runs the action and answers its lines without their time; what it throws is logged like any unhandled error.
    /// </summary>
    public static List<string> Catch(Action action)
    {
        List<string> lines = [];
        _caught = lines;
        var thread = Environment.CurrentManagedThreadId;
        Logger._handleLogCallback += Keep;
        try
        {
            action();
        }
        catch (Exception e)
        {
            Logger.LogException(e);
        }
        Logger._handleLogCallback -= Keep;
        _caught = null;
        return lines;

        void Keep(string line, string stackTrace, LogType type)
        {
            if (Environment.CurrentManagedThreadId == thread)
                lines.Add(line[(line.IndexOf('\t') + 1)..]);
        }
    }
}
