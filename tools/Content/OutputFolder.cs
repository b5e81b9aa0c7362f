using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>
/// The built content. It remembers what each step was made from, and repeats only those whose sources changed.
/// </summary>
internal sealed class OutputFolder
{
    private const string Record = ".built";

    private readonly DateTime _began = DateTime.UtcNow;
    private readonly string _folder;
    private readonly Dictionary<string, (string Key, string[] Names)> _before = [];
    private readonly List<string> _record = [];
    private readonly SortedSet<string> _names = new(StringComparer.Ordinal);
    private readonly HashSet<string> _hidden = [];

    public OutputFolder(string folder)
    {
        _folder = folder;
        var record = Path.Combine(folder, Record);
        if (!File.Exists(record)) return;
        foreach (var line in File.ReadLines(record))
        {
            var parts = line.Split('\t');
            _before[parts[0]] = (Key: parts[1], Names: parts[2..]);
        }
    }

    public int Count => _names.Count;

    public int Changed { get; private set; }

    /// <summary>Runs a step that returns files by name, unless it already ran with the same key.</summary>
    public void Make(string step, string key, Func<Dictionary<string, byte[]>> make)
    {
        string[] names;
        if (IsMade(step, key))
        {
            names = _before[step].Names;
        }
        else
        {
            var files = make();
            foreach (var (name, bytes) in files) Write(name, bytes);
            Changed += files.Count;
            names = [.. files.Keys];
        }
        _names.UnionWith(names);
        _record.Add(string.Join('\t', [step, key, .. names]));
    }

    /// <summary>Runs steps that make one file each, side by side.</summary>
    public void MakeAll(IEnumerable<(string Name, string Key, Func<byte[]> Make)> steps)
    {
        var all = steps.ToList();
        var made = new ConcurrentDictionary<string, byte[]>();
        SideBySide.Do(all.Where(step => !IsMade(step.Name, step.Key)), step => made[step.Name] = step.Make());
        foreach (var step in all) Make(step.Name, step.Key, () => new() { [step.Name] = made[step.Name] });
    }

    /// <summary>Names of finished files that hold the text.</summary>
    public IEnumerable<string> Find(string part) => _names.Where(name => name.Contains(part, StringComparison.Ordinal));

    public bool Has(string name) => File.Exists(PathOf(name));

    public byte[] Read(string name) => File.ReadAllBytes(PathOf(name));

    public string KeyOf(string name) => KeyOfFile(PathOf(name));

    /// <summary>Leaves files out of the index, so that the game doesn't find them.</summary>
    public void Hide(IEnumerable<string> names) => _hidden.UnionWith(names);

    /// <summary>Writes the index and removes what no step made any more.</summary>
    public void Finish()
    {
        Write(ContentIndex.FileName, Encoding.UTF8.GetBytes(string.Join('\n', _names.Except(_hidden))));
        foreach (var old in _before.Values.SelectMany(step => step.Names).Where(name => !_names.Contains(name)))
            File.Delete(PathOf(old));
        Write(Record, Encoding.UTF8.GetBytes(string.Join('\n', _record)));
        // A source that was changed during the build must look newer than it.
        File.SetLastWriteTimeUtc(PathOf(Record), _began);
    }

    /// <summary>A short text that changes with any of the parts.</summary>
    public static string Key(params IEnumerable<string> parts) =>
        KeyOfBytes(Encoding.UTF8.GetBytes(string.Join('\0', parts)));

    public static string KeyOfFile(string path) => KeyOfBytes(File.ReadAllBytes(path));

    private static string KeyOfBytes(byte[] bytes) => Convert.ToHexString(SHA256.HashData(bytes))[..24];

    private bool IsMade(string step, string key) =>
        _before.TryGetValue(step, out var before) && before.Key == key && before.Names.All(Has);

    private string PathOf(string name) => Path.Combine(_folder, name);

    private void Write(string name, byte[] bytes) => WriteWhole(PathOf(name), bytes);

    /// <summary>
    /// Writes a file in one step: whoever reads meanwhile finds the old one or the new one, never half of it.
    /// </summary>
    public static void WriteWhole(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }
}
