namespace Quillmarsh.Content;

/// <summary>Checks and copies texts, templates, themes and settings under their names in the content folder.</summary>
internal static class DataBuild
{
    /// <summary>What other steps build, and what only the server reads.</summary>
    private static readonly string[] _others = ["art", "fonts", "sounds", "server", "bundles.json"];

    /// <summary>The server's tables that the game carries too, for a first start without a server.</summary>
    private static readonly string[] _builtInTuning =
    [
        "server/tuning/levels.txt",
        "server/tuning/xpLevels.txt",
        "server/tuning/jackpotPrizesPick2.txt",
        "server/tuning/vip-ladder.txt",
        "server/tuning/_masteryStarsData.txt",
    ];

    public static void Run(string folder, OutputFolder output)
    {
        var files = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
        foreach (var path in files)
        {
            var name = Path.GetRelativePath(folder, path).Replace('\\', '/');
            var isJson = name.EndsWith(".json", StringComparison.Ordinal);
            var isText = name.EndsWith(".txt", StringComparison.Ordinal);
            var isForOthers = _others.Contains(name.Split('/')[0]) && !_builtInTuning.Contains(name);
            var isData = isJson || isText;
            if (isForOthers || !isData) continue;
            output.Make(name, OutputFolder.KeyOfFile(path), () =>
            {
                // A fault in the file stops the build here.
                if (isJson) JsonSource.Read(path, _ => true);
                return new() { [name] = File.ReadAllBytes(path) };
            });
        }
    }
}
