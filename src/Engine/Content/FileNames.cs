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
        var name = file[..file.LastIndexOf('.')];
        for (var start = 0; ; start = name.IndexOf('/', start) + 1)
        {
            if (!_files.TryAdd(name[start..], file))
                _shared.Add(name[start..]);
            if (name.IndexOf('/', start) < 0)
                break;
        }
    }

    public string? Find(string name)
    {
        if (_shared.Contains(name) && _files[name][.._files[name].LastIndexOf('.')] != name)
            Assets.Complain($"several files are called \"{name}\": name the folder too");
        return _files.GetValueOrDefault(name);
    }

    /// <summary>The shortest name that means this file alone.</summary>
    public string NameOf(string file)
    {
        var name = file[..file.LastIndexOf('.')];
        for (var start = name.LastIndexOf('/') + 1; start > 0; start = name.LastIndexOf('/', start - 2) + 1)
            if (!_shared.Contains(name[start..]))
                return name[start..];
        return name;
    }

    public IEnumerable<string> All => Files.Select(NameOf);
}
