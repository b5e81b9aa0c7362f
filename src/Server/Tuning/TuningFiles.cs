using System.Text.RegularExpressions;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Fills records from the files that <see cref="TuningText"/> reads.</summary>
internal static class TuningFiles
{
    // What lines look like in the tables that only the game reads, since it passes over a slip without a word.
    // N is a number above 0.
    private static readonly Dictionary<string, string> GameTables = new()
    {
        ["xpLevels.txt"] = "N, *N",
        ["jackpotPrizesPick2.txt"] = "N:( *(maxbet|(coins|keys|vip|xp) N) *(;|$))+",
        ["forceResults.txt"] = "N,N,N",
        ["_masteryStarsData.txt"] = "N, *N",
        ["_mysteryGift.txt"] = "N, *N",
        ["_winnerBonusData.txt"] = "N,N,N",
    };

    /// <summary>Fills the record from all files in and below a folder; bad lines are told and skipped.</summary>
    public static void Fill(object record, string folder, Action<string> skipped)
    {
        var files = Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        foreach (var file in files)
        {
            var name = Path.GetFileName(file);
            var text = File.ReadAllText(file);
            if (GameTables.TryGetValue(name, out var shape))
                text = string.Join('\n', TuningText.Lines(text).Where(line => IsReadable(line, shape, name, skipped)));
            TuningText.Fill(record, name, text, skipped);
        }
    }

    private static bool IsReadable(string line, string shape, string file, Action<string> skipped)
    {
        var pattern = shape.Replace("N", "0*[1-9][0-9]*");
        if (line.Length == 0 || Regex.IsMatch(line, $"^({pattern}) *$"))
            return true;
        skipped($"{file}: unreadable line: {line}");
        return false;
    }

    /// <summary>
    /// Reads a file line by line; a bad line is named in the log and skipped, and a missing file has none.
    /// </summary>
    public static T[] Rows<T>(string file, Func<string, T> read, Action<string>? log)
    {
        if (!File.Exists(file))
            return [];
        List<T> rows = [];
        foreach (var line in TuningText.Lines(File.ReadAllText(file)))
        {
            if (line.Length == 0)
                continue;
            try
            {
                rows.Add(read(line));
            }
            catch (Exception e) when (IsSlip(e))
            {
                // Further columns may hold a guid.
                var start = line.Split(',')[0];
                log?.Invoke($"game server: {Path.GetFileName(file)}: skipped the line of \"{start}\": {e.Message}");
            }
        }
        return [.. rows];
    }

    private static bool IsSlip(Exception e) =>
        e is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException;
}
