using System.Collections;

namespace Quillmarsh.Engine;

/// <summary>Content by name: sprites, clips, templates, texts and data. Each is loaded once, for all who ask.</summary>
public static class Assets
{
    private static List<IContentSource> _sources = [];
    private static Dictionary<(Type Kind, string Name), object> _loaded = [];

    // An asset may be asked for under several names, of which its source lists only one.
    private static Dictionary<(Type Kind, string Name), IContentSource> _origins = [];

    /// <summary>Every complaint about content since the run began.</summary>
    public static IReadOnlyList<string> Errors => _errors;

    private static List<string> _errors = [];

    /// <summary>Adds a source; later ones are asked first.</summary>
    public static void Mount(IContentSource source) => _sources.Insert(0, source);

    /// <summary>Takes a source out and forgets what came from it.</summary>
    public static void Unmount(IContentSource source)
    {
        if (!_sources.Remove(source))
            return;
        foreach (var (key, origin) in _origins)
            if (origin == source)
            {
                _loaded.Remove(key);
                _origins.Remove(key);
            }
        (source as IDisposable)?.Dispose();
    }

    /// <summary>The asset of that name, or null (and an error in the log) when there is none.</summary>
    public static T? Load<T>(string name) where T : class => (T?)Load(typeof(T), name);

    /// <summary>As <see cref="Load{T}"/>, but a missing asset is nothing to complain of.</summary>
    public static T? TryLoad<T>(string name) where T : class => (T?)TryLoad(typeof(T), name);

    public static object? Load(Type kind, string name)
    {
        var found = TryLoad(kind, name);
        if (found == null)
            Complain($"no {kind.Name} is called \"{name}\"");
        return found;
    }

    /// <summary>Loads over the coming frames; several loads of one asset share their result.</summary>
    public static LoadOperation LoadAsync<T>(string name) where T : class => LoadOperation.Start<T>(name);

    /// <summary>Puts an asset of the caller's own under a name.</summary>
    public static void Add<T>(string name, T asset) where T : class => _loaded[(typeof(T), name)] = asset;

    /// <summary>Frees clips and textures that were not heard or seen lately; they come back when needed.</summary>
    public static IWait ReleaseUnused()
    {
        // With a sound card the mixing does this.
        if (Mixer.Output == null)
            Mixer.Voices.DropEnded();
        foreach (var source in _sources)
            (source as PackedContent)?.ReleaseUnused();
        return Wait.Frames(1);
    }

    /// <summary>
    /// Brings the drawings of a folder to the graphics device, a page in two frames, so that no one frame has to.
    /// </summary>
    public static IEnumerator Warm(string folder)
    {
        var pages = Stage.Gpu.Draws
            ? _sources.OfType<PackedContent>().SelectMany(source => source.PagesOf(folder)).Distinct().ToList()
            : [];
        foreach (var page in pages)
            page.BeginToUnpack();
        foreach (var page in pages.Where(page => page.Handle == 0))
        {
            // On a stepped clock one frame must do, however slow the machine is; "Use" waits for the rest.
            do
                yield return null;
            while (page.IsUnpacking && !Time.Stepped);
            // Half the work is done in this frame, half in the next.
            page.Reserve();
            yield return null;
            page.Use();
        }
        // What follows begins in a frame of its own.
        if (pages.Count > 0)
            yield return null;
    }

    public static IEnumerable<string> Names<T>() => _sources.SelectMany(source => source.Names(typeof(T))).Distinct();

    internal static void Complain(string error)
    {
        _errors.Add(error);
        Log.Error(error);
    }

    internal static object? TryLoad(Type kind, string name)
    {
        // All data assets share one space of names, whatever type the reader expects.
        var space = typeof(DataAsset).IsAssignableFrom(kind) ? typeof(DataAsset) : kind;
        if (!_loaded.TryGetValue((space, name), out var found))
        {
            foreach (var source in _sources)
            {
                found = source.Load(space, name);
                if (found == null)
                    continue;
                _origins[(space, name)] = source;
                break;
            }
            if (found == null)
                return null;
            _loaded[(space, name)] = found;
        }
        return kind.IsInstanceOfType(found) ? found : null;
    }
}
