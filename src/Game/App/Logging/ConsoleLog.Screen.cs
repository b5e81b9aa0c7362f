using System.Collections;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

// For a developer who wants the log on the screen, or in a text of their own.
public partial class ConsoleLog
{
    private const int DISPLAYED_LINES = 20;
    private const float SECONDS_ON_DISPLAY = 5;

    /// <summary>The lines as they were last put on display.</summary>
    public string Displayed { get; private set; } = "";

    public static string EscapeQuotes(string text) => text.Replace("\"", "\\\"");

    /// <summary>Not the log that <see cref="Logger"/> keeps; nothing writes this file.</summary>
    public static string GetLogFilename() => Device.Current.DataFolder + "/log.txt";

    /// <summary>Forgets all but a screenful of lines and puts those on display.</summary>
    public void Display()
    {
        KeepLast(DISPLAYED_LINES);
        Displayed = GetLogDumpRaw(DISPLAYED_LINES);
    }

    /// <summary>Lets the displayed lines go one by one, the oldest first.</summary>
    public IEnumerator UnloadNextMessage()
    {
        while (_logs.Count > 0)
        {
            yield return Wait.Seconds(SECONDS_ON_DISPLAY);
            KeepLast(_logs.Count - 1);
            Display();
        }
    }
}
