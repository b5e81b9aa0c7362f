using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>
/// Packs the themes and lobby cards of content/bundles.json for download, and lists them in a manifest.
/// </summary>
internal static class BundleBuild
{
    private const string Manifest = "assetBundleManifest.android.txt";

    public static void Run(string folder, OutputFolder output)
    {
        var themes = JsonSource.Read(Path.Combine(folder, "bundles.json"), plan => plan.EnumerateObject()
            .Select(theme => (theme.Name, IsBuiltIn: theme.Value.GetProperty("builtIn").GetBoolean()))
            .ToList());
        var bundles = themes.ConvertAll(theme => (theme.Name, theme.IsBuiltIn, Files: FilesOf(theme.Name, output)));
        var key = OutputFolder.Key(bundles.SelectMany(bundle => bundle.Files)
            .Select(file => $"{file} {output.KeyOf(file)}"));
        output.Make("bundles", key, () =>
        {
            var made = new Dictionary<string, byte[]>();
            var manifest = new List<string>();
            foreach (var (name, _, files) in bundles)
            {
                var bundle = Pack(files, output, out var checksum);
                made[$"hosted/bundles-4/{name}/{name}.2x.android.{checksum}.bundle"] = bundle;
                manifest.Add($"{name} {bundle.Length} {checksum}");
            }
            made[Manifest] = System.Text.Encoding.UTF8.GetBytes(string.Join('\n', manifest));
            return made;
        });
        PackOffers(folder, output);
        // The game finds the others only once it has downloaded them.
        foreach (var bundle in bundles.Where(bundle => !bundle.IsBuiltIn)) output.Hide(bundle.Files);
    }

    // Each window in promos/offers is a download with the drawings of its name; the game knows of none until the
    // server names it.
    private static void PackOffers(string folder, OutputFolder output)
    {
        foreach (var path in Directory.GetFiles(Path.Combine(folder, "promos", "offers"), "*.json"))
        {
            var name = Path.GetFileNameWithoutExtension(path);
            var files = output.Find(name).ToList();
            // The game asks for version 1 of its offers, and for 0 in the place of a checksum.
            var bundle = $"hosted/promos-4/1/{name}/{name}.2x.android.0.bundle";
            var key = OutputFolder.Key(files.Select(file => $"{file} {output.KeyOf(file)}"));
            output.Make(bundle, key, () => new() { [bundle] = Pack(files, output, out _) });
            output.Hide(files);
        }
    }

    private static byte[] Pack(List<string> files, OutputFolder output, out string checksum) =>
        Bundle.Pack([.. files.Select(file => KeyValuePair.Create(file, output.Read(file)))], out checksum);

    // A theme's own files carry its name, in whatever folder they lie.
    private static List<string> FilesOf(string theme, OutputFolder output)
    {
        var files = output.Find(theme);
        var isCard = theme.StartsWith("lobbycard-", StringComparison.Ordinal);
        return [.. isCard ? files : files.Where(IsForMachine)];
    }

    // The lobby shows a machine's card before the machine is there, layouts outlive every machine, and what is hosted
    // is fetched by itself.
    private static bool IsForMachine(string file) =>
        !file.StartsWith("lobby/", StringComparison.Ordinal)
            && !file.StartsWith("machines/layouts/", StringComparison.Ordinal)
            && !file.StartsWith("hosted/", StringComparison.Ordinal)
            && !file.Contains("card", StringComparison.Ordinal);
}
