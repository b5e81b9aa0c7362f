namespace Quillmarsh.Engine;

/// <summary>Finds and mounts the game's built content.</summary>
public static class GameContent
{
    private static readonly string[] Places = ["content", "artifacts/content"];

    /// <summary>
    /// Makes all built content loadable by name, from the folder given or else from <see cref="Find"/>.
    /// </summary>
    public static PackedContent Mount(string? folder = null)
    {
        var content = new PackedContent(PackedFiles.InFolder(folder ?? Find()));
        Assets.Mount(content);
        return content;
    }

    /// <summary>
    /// Mounts all built content and what a player has to download; for tools and tests that run without the game.
    /// </summary>
    public static void MountWithBundles()
    {
        var built = PackedFiles.InFolder(Find());
        foreach (var name in built.Names.Where(name => name.EndsWith(".bundle", StringComparison.Ordinal)))
            Assets.Mount(new PackedContent(Bundle.Open(built.Read(name)).Files));
        Mount();
    }

    /// <summary>The folder of the built content, looked for upwards from the program's own.</summary>
    public static string Find()
    {
        for (var above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            foreach (var place in Places)
                if (File.Exists(Path.Combine(above, place, ContentIndex.FileName)))
                    return Path.Combine(above, place);
        throw new DirectoryNotFoundException("There is no built content here or above. Build the solution first.");
    }
}
