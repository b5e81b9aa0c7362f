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

    /// <summary>The lines of a file without its remarks.</summary>
    public static string[] Lines(string file) => TuningText.Lines(File.ReadAllText(file));
}
