using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Fills records from the files that <see cref="TuningText"/> reads.</summary>
internal static class TuningFiles
{
    /// <summary>Fills the record from all files in and below a folder; bad lines are told and skipped.</summary>
    public static void Fill(object record, string folder, Action<string> skipped)
    {
        foreach (var file in Directory.GetFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            TuningText.Fill(record, Path.GetFileName(file), File.ReadAllText(file), skipped);
    }

    /// <summary>Reads a file line by line; a bad line is named in the log and skipped, and a missing file has none.</summary>
    public static T[] Rows<T>(string file, Func<string, T> read, Action<string>? log)
    {
        List<T> rows = [];
        foreach (var line in File.Exists(file) ? TuningText.Lines(File.ReadAllText(file)) : [])
            try
            {
                if (line.Length > 0)
                    rows.Add(read(line));
            }
            catch (Exception e) when (e is FormatException or OverflowException or ArgumentException or IndexOutOfRangeException)
            {
                // Further columns may hold a guid.
                log?.Invoke($"game server: {Path.GetFileName(file)}: skipped the line of \"{line.Split(',')[0]}\": {e.Message}");
            }
        return [.. rows];
    }
}
