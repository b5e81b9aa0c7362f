using System.Collections.Concurrent;
using System.Text.Json;

namespace Quillmarsh.Engine;

/// <summary>
/// What packed files there are and what each is good for. It never changes, so that all runs of a process share it.
/// </summary>
public sealed class PackedFiles
{
    private static readonly ConcurrentDictionary<string, PackedFiles> Folders = [];

    private readonly Func<string, byte[]> _read;
    private readonly HashSet<string> _names;
    private readonly FileNames _texts = new();
    private readonly FileNames _records = new();
    private readonly Dictionary<string, string> _types = [];

    /// <summary>Sorts files that the caller can read by name, those of a bundle for example.</summary>
    public PackedFiles(IEnumerable<string> names, Func<string, byte[]> read)
    {
        _read = read;
        _names = [.. names];
        foreach (var name in _names)
            if (name.EndsWith(".txt", StringComparison.Ordinal))
                _texts.Add(name);
            else if (name.EndsWith(".json", StringComparison.Ordinal))
            {
                _records.Add(name);
                _types[name] = TypeOf(read(name));
            }
    }

    public IReadOnlyCollection<string> Names => _names;

    /// <summary>The files of a built content folder.</summary>
    public static PackedFiles InFolder(string folder) => Folders.GetOrAdd(Path.GetFullPath(folder), static folder =>
    {
        var index = new ContentIndex(folder);
        return new PackedFiles(index.Find(start: ""), index.Read);
    });

    public bool Has(string name) => _names.Contains(name);

    public byte[] Read(string name) => _read(name);

    internal string? FindText(string name) => _texts.Find(name);

    /// <summary>The JSON file of that name, and the type that it declares; templates declare none.</summary>
    internal (string File, string Type)? FindRecord(string name) =>
        _records.Find(name) is { } file ? (file, _types[file]) : null;

    internal IEnumerable<string> TextNames => _texts.All;

    internal IEnumerable<(string Name, string Type)> RecordNames =>
        _records.Files.Select(file => (_records.NameOf(file), _types[file]));

    private static string TypeOf(byte[] json)
    {
        var reader = new Utf8JsonReader(json,
            new JsonReaderOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject)
                return "";
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var isType = reader.ValueTextEquals("type");
                reader.Read();
                if (isType)
                    return reader.TokenType == JsonTokenType.String ? reader.GetString()! : "";
                reader.Skip();
            }
        }
        catch (JsonException)
        {
            // Whoever loads the file hears what is wrong with it, and where.
        }
        return "";
    }
}
