namespace Quillmarsh.Server;

/// <summary>Finds what lies beside the program, or in the repository around it.</summary>
internal static class Nearby
{
    /// <summary>The first file or folder with that path, upwards from the program's own folder.</summary>
    public static string? Find(string path)
    {
        for (var above = AppContext.BaseDirectory; above != null; above = Path.GetDirectoryName(above))
            if (Path.Combine(above, path) is var place && Path.Exists(place))
                return place;
        return null;
    }
}
