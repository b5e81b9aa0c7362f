namespace Quillmarsh.Engine;

/// <summary>Files that can be asked for by name alone, or with some or all of the folders before it.</summary>
internal sealed class FileNames
{
    private readonly Dictionary<string, string> _files = [];
    private readonly HashSet<string> _shared = [];

    public List<string> Files { get; } = [];

    public void Add(string file)
    {
        Files.Add(file);
        // "a/b/c.json" is known as "a/b/c", "b/c" and "c".
        var path = WithoutEnding(file);
        var name = path;
        while (true)
        {
            if (!_files.TryAdd(name, file))
            {
                _shared.Add(name);
                // A name that is the whole path of one file means that one, whichever came first.
                if (name == path && WithoutEnding(_files[name]) != path)
                    _files[name] = file;
            }
            var slash = name.IndexOf('/');
            if (slash < 0)
                return;
            name = name[(slash + 1)..];
        }
    }

    public string? Find(string name)
    {
        var file = _files.GetValueOrDefault(name);
        if (_shared.Contains(name) && WithoutEnding(file!) != name)
            Assets.Complain($"several files are called \"{name}\": name the folder too");
        return file;
    }

    /// <summary>The shortest name that means this file alone.</summary>
    public string NameOf(string file)
    {
        var name = WithoutEnding(file);
        // First without folders, then with one more each time.
        for (var start = name.LastIndexOf('/') + 1; start > 0; start = name.LastIndexOf('/', start - 2) + 1)
            if (!_shared.Contains(name[start..]))
                return name[start..];
        return name;
    }

    public IEnumerable<string> All => Files.Select(NameOf);

    private static string WithoutEnding(string file) => file[..file.LastIndexOf('.')];
}
