namespace Quillmarsh.Content;

/// <summary>Checks and copies texts, templates, themes and settings under the names that they have in the content folder.</summary>
internal static class DataBuild
{
    /// <summary>What other steps build, and what only the server reads.</summary>
    private static readonly string[] _others = ["art", "fonts", "sounds", "server", "bundles.json"];

    /// <summary>The server's tables that the game carries too, for a first start without a server.</summary>
    private static readonly string[] _builtInTuning =
        [.. new[] { "levels", "xpLevels", "jackpotPrizesPick2", "vip-ladder", "_masteryStarsData" }.Select(table => $"server/tuning/{table}.txt")];

    public static void Run(string folder, OutputFolder output)
    {
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var name = Path.GetRelativePath(folder, path).Replace('\\', '/');
            var isJson = name.EndsWith(".json", StringComparison.Ordinal);
            if (_others.Contains(name.Split('/')[0]) && !_builtInTuning.Contains(name)
                || !isJson && !name.EndsWith(".txt", StringComparison.Ordinal))
                continue;
            output.Make(name, OutputFolder.KeyOfFile(path), () =>
            {
                if (isJson) JsonSource.Read(path, _ => true);
                return new() { [name] = File.ReadAllBytes(path) };
            });
        }
    }
}
