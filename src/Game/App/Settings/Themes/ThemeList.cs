using System.Globalization;
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

/// <summary>Reads the server's list of machines: four lines each, in the order of the lobby.</summary>
public static partial class ThemeList
{
    /// <summary>One machine of the list, as written.</summary>
    public sealed record Entry(string Id, string Tag, string BetRange, int? DefaultBet, int? UnlockLevel);

    /// <summary>
    /// The well-formed entries; anything else in the text is skipped. A default bet or level too large for an int
    /// spoils the whole list.
    /// </summary>
    public static List<Entry> Read(string text)
    {
        var entries = new List<Entry>();
        var reading = new DataText(text, "server/tuning/_gameSettingsThemeData.txt");
        var lines = text.Split('\n', StringSplitOptions.TrimEntries);
        try
        {
            for (var i = 0; i + 3 < lines.Length; i++)
            {
                var entry = ReadEntry(lines.AsSpan(i, 4), error => reading.ComplainOfLine(i + 1, error));
                if (entry == null) continue;
                entries.Add(entry);
                // the entry's other lines
                i += 3;
            }
            return entries;
        }
        catch (OverflowException e)
        {
            Logger.LogError("theme list: " + e.Message);
            return [];
        }
    }

    private static Entry? ReadEntry(ReadOnlySpan<string> lines, Action<string> complain)
    {
        var head = Head().Match(lines[0]);
        var bets = Value(lines[1], "betOverrides:");
        var defaultBet = Value(lines[2], "defaultbet:");
        var unlock = Value(lines[3], "unlock:");
        if (!head.Success || bets == null || defaultBet == null || unlock == null) return null;
        if (IsBetRange(bets) && TryNumber(defaultBet, out var index) && TryNumber(unlock, out var level))
            return new Entry(head.Groups["id"].Value, head.Groups["tag"].Value, bets, index, level);
        complain("theme list: cannot read the entry of " + lines[0]);
        return null;
    }

    private static string? Value(string line, string name) =>
        line.StartsWith(name, StringComparison.Ordinal) ? line[name.Length..].Trim() : null;

    // Places in the row of bets, with commas between them; one comma more may end the line.
    private static bool IsBetRange(string text)
    {
        var pieces = text.Split(',');
        for (var i = 0; i < pieces.Length; i++)
        {
            var isLast = i == pieces.Length - 1;
            if (pieces[i].Length == 0 && !isLast) return false;
            if (!pieces[i].All(char.IsAsciiDigit)) return false;
        }
        return true;
    }

    private static bool TryNumber(string text, out int? number)
    {
        number = null;
        if (text.Length == 0) return true;
        if (!text.All(char.IsAsciiDigit)) return false;
        number = int.Parse(text, CultureInfo.InvariantCulture);
        return true;
    }

    [GeneratedRegex(@"^(?<id>\w+)(\s*\[(?<tag>[^\]]*)\])?$")]
    private static partial Regex Head();
}
