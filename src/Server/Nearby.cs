namespace Quillmarsh.Server;

/// <summary>Finds what lies around the program.</summary>
internal static class Nearby
{
    /// <summary>The file or folder with that path that is nearest to the root: the repository's, where it is edited, rather than a copy beside the program.</summary>
    public static string? Find(string path)
    {
        string? found = null;
        for (var above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            if (Path.Combine(above, path) is var place && Path.Exists(place))
                found = place;
        return found;
    }
}
