namespace Quillmarsh.Engine;

/// <summary>The files that the content build made, by names such as "art/common@2x.atlas".</summary>
public sealed class ContentIndex
{
    public const string FileName = "content.index";

    private readonly string _folder;
    private readonly SortedSet<string> _names = new(StringComparer.Ordinal);

    /// <summary>Reads the index of a built content folder.</summary>
    public ContentIndex(string folder)
    {
        _folder = folder;
        var index = Path.Combine(folder, FileName);
        if (!File.Exists(index))
            throw new FileNotFoundException($"There is no built content in {folder}. Build the solution first.");
        foreach (var name in File.ReadLines(index)) _names.Add(name);
    }

    /// <summary>All names that begin and end so, in order.</summary>
    public IEnumerable<string> Find(string start, string end = "") =>
        _names.Where(name => name.StartsWith(start, StringComparison.Ordinal)
            && name.EndsWith(end, StringComparison.Ordinal));

    public byte[] Read(string name) =>
        _names.Contains(name)
            ? File.ReadAllBytes(Path.Combine(_folder, name))
            : throw new FileNotFoundException($"There is no content named {name}.");
}
