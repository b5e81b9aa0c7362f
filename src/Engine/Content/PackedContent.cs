/*
 * Turns packed files into engine objects, picked by the kind that is asked for. Assets calls Load
 * and keeps each answer under its name; a null sends it on to the next source. Sprites and texture
 * pages are left to PackedSprites, while clips and data records are held here. For a JSON file the
 * declared type decides between template and data, and data is created, registered, filled and
 * only then told that it is loaded.
 */
using System.Text;

namespace Quillmarsh.Engine;

/// <summary>
/// Answers assets from packed files. Sprites are named by folder and file ("ui/coin"); templates, records and texts by
/// their file's name, with folders where that is not enough; a file's bare bytes by its whole name.
/// </summary>
public sealed class PackedContent(PackedFiles files) : IContentSource, IDisposable
{
    private readonly PackedSprites _sprites = new(files);
    /// <summary>
    /// Keyed by file, not by the name asked for, so "c" and "b/c" lead to one shared object when
    /// both mean the same file.
    /// </summary>
    private readonly Dictionary<string, DataAsset> _data = [];
    private readonly Dictionary<string, AudioClip> _clips = [];

    public object? Load(Type kind, string name)
    {
        if (kind == typeof(Sprite))
            return _sprites.Find(name);
        if (kind == typeof(Font))
            return LoadFont(name);
        if (kind == typeof(AudioClip))
            return LoadClip(name);
        if (kind == typeof(TextAsset))
            return LoadText(name);
        if (kind == typeof(byte[]))
            return files.Has(name) ? files.Read(name) : null;
        if (kind == typeof(TextStyle) && FindStyle(name) is { } style)
            return style;
        if (files.FindRecord(name) is not { } record)
            return null;
        if (kind == typeof(Template) && record.Type == "")
            return Template.Parse(name, TextOf(record.File), record.File);
        // Plain equality is enough: Assets asks for DataAsset whatever the reader's type, and
        // checks the result against that type afterwards.
        if (kind == typeof(DataAsset))
            return LoadData(record.File, record.Type);
        return null;
    }

    public IEnumerable<string> Names(Type kind)
    {
        if (kind == typeof(Sprite))
            return _sprites.Names;
        if (kind == typeof(Font))
            return FilesIn("fonts/", ".font");
        if (kind == typeof(AudioClip))
            return FilesIn("sounds/", ".sound");
        if (kind == typeof(TextAsset))
            return files.TextNames;
        if (kind == typeof(Template))
            return RecordNames(type => type == "");
        if (kind == typeof(DataAsset))
            return RecordNames(type => IsData(ComponentTypes.Find(type)));
        return [];
    }

    internal void ReleaseUnused()
    {
        _sprites.Pages.ReleaseUnused();
        // In frame 100 a clip last heard in frame 39 is let go, one from frame 40 stays. The clip
        // object itself remains in the dictionary.
        foreach (var clip in _clips.Values)
            if (clip.LastHeard < Time.Frame - 60)
                clip.LetGo();
    }

    /// <summary>
    /// Gives one entry for each sprite, so a page comes up repeatedly and the caller has to drop
    /// duplicates. The added slash keeps "ui" from matching "ui2/coin".
    /// </summary>
    internal IEnumerable<Texture> PagesOf(string folder) =>
        _sprites.Names.Where(name => name.StartsWith(folder + "/", StringComparison.Ordinal))
            .Select(name => _sprites.Find(name)!.Texture);

    /// <summary>Frees its textures; what was loaded from it must no longer be drawn.</summary>
    public void Dispose() => _sprites.Dispose();

    private IEnumerable<string> RecordNames(Func<string, bool> isMeant) =>
        files.RecordNames.Where(record => isMeant(record.Type)).Select(record => record.Name);

    /// <summary>
    /// False for null too, so a record whose type is unknown is left out of the names.
    /// </summary>
    private static bool IsData(Type? type) => typeof(DataAsset).IsAssignableFrom(type);

    private TextAsset? LoadText(string name) =>
        files.FindText(name) is { } file ? new TextAsset(TextOf(file), file) : null;

    private Font? LoadFont(string name)
    {
        if (!files.Has($"fonts/{name}.font"))
            return null;
        var font = FontFile.Read(files.Read($"fonts/{name}.font"));
        // Its texture holds distances, which smaller copies of it would blur.
        return new Font(font, _sprites.Pages.Find(font.Page, shrinksWell: false));
    }

    private AudioClip? LoadClip(string name)
    {
        var file = $"sounds/{name}.sound";
        if (!files.Has(file))
            return null;
        if (!_clips.TryGetValue(name, out var clip))
        {
            clip = Census.Note(SoundFile.Read(name, () => files.Read(file)));
            _clips[name] = clip;
        }
        return clip;
    }

    /// <summary>
    /// The rest keeps its subfolders: "sounds/ui/click.sound" becomes "ui/click", from which
    /// LoadClip builds the same path again.
    /// </summary>
    private IEnumerable<string> FilesIn(string folder, string ending) =>
        files.Names.Where(name => name.StartsWith(folder, StringComparison.Ordinal)
            && name.EndsWith(ending, StringComparison.Ordinal))
            .Select(name => name[folder.Length..^ending.Length]);

    /// <summary>
    /// Asks Assets instead of its own files, so the table of styles may come from another mounted
    /// source.
    /// </summary>
    private TextStyle? FindStyle(string name) =>
        Assets.TryLoad<TextStyles>("text-styles")?.Styles.GetValueOrDefault(name);

    private DataAsset? LoadData(string file, string type)
    {
        if (_data.TryGetValue(file, out var known))
            return known;
        // A template declares no type.
        if (type == "")
            return null;
        var found = ComponentTypes.Find(type);
        if (found == null)
            Assets.Complain($"{file}: no data is of type \"{type}\"");
        // A known type that is not data ends here without a complaint.
        if (found == null || !IsData(found))
            return null;
        var data = (DataAsset)Activator.CreateInstance(found)!;
        data.Name = Path.GetFileNameWithoutExtension(file);
        // Known before it is filled, so that two files can name each other.
        _data[file] = data;
        Fill(data, file);
        // Must follow the filling, since OnLoaded may rely on the fields, those taken over through
        // "like" included.
        data.OnLoaded();
        return data;
    }

    private void Fill(DataAsset record, string file)
    {
        if (TemplateText.Read(file, TextOf(file)) is not { } fields)
            return;
        // A record may begin as another one, and say only what differs.
        if (fields.Remove("like", out var like))
        {
            // Fills the same object from the other file first, so that this file's fields, read
            // last, win. If a is like b and b like c, the order is c, b, a.
            if (files.FindRecord((string)like!) is { } other)
                Fill(record, other.File);
            else
                Assets.Complain($"{file}: like: nothing is called \"{like}\"");
        }
        new ValueReader(file, scope: null).Fill(record, fields, place: "");
    }

    /// <summary>
    /// Decoding keeps a byte order mark as the first character, so it is cut off here before the
    /// text is parsed.
    /// </summary>
    private string TextOf(string file) => Encoding.UTF8.GetString(files.Read(file)).TrimStart('\uFEFF');
}
