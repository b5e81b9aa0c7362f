using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

/// <summary>A text that is being read; names the place of each complaint, and lines that nothing understood.</summary>
internal sealed class DataText(string text, string file = "")
{
    private readonly HashSet<int> _understood = [];

    public string Text => text;

    public void Understood(Match match)
    {
        // a pattern may begin or end with the blanks around its line
        int last = LineOf(match.Index + match.Value.TrimEnd().Length);
        for (int line = LineOf(match.Index); line <= last; line++)
            _understood.Add(line);
    }

    public void Complain(int at, string message) => ComplainOfLine(LineOf(at), message);

    public void ComplainOfLine(int line, string message)
    {
        var place = file == "" ? $"line {line}" : $"{file}:{line}";
        Logger.LogError($"{message} ({place})");
    }

    /// <summary>Reports each line that nothing understood; remarks behind # or // may stand.</summary>
    public void ComplainOfTheRest()
    {
        var lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            if (_understood.Contains(i + 1)) continue;
            var line = lines[i].Trim();
            var isRemark = line.StartsWith('#') || line.StartsWith("//", StringComparison.Ordinal);
            if (line != "" && !isRemark) ComplainOfLine(i + 1, "Not understood: " + line);
        }
    }

    private int LineOf(int at) => text.AsSpan(0, Math.Min(at, text.Length)).Count('\n') + 1;
}
