namespace Quillmarsh.Server;

/// <summary>Finds what the server gives out.</summary>
internal static class Nearby
{
    private const string RepositoryMark = "Quillmarsh.slnx";

    /// <summary>
    /// A file or folder of the repository that the program was built in, where it
    /// is edited; elsewhere the copy beside the program.
    /// </summary>
    public static string? Find(string path)
    {
        var above = AppContext.BaseDirectory;
        while (above != null && !File.Exists(Path.Combine(above, RepositoryMark)))
            above = Path.GetDirectoryName(above);
        var place = Path.Combine(above ?? AppContext.BaseDirectory, path);
        return Path.Exists(place) ? place : null;
    }
}
