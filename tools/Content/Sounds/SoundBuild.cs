using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Quillmarsh.Content;

/// <summary>Turns the recipes of the content folder into clips.</summary>
internal static class SoundBuild
{
    private const string StudioFile = "studio.json", InstrumentFile = "instruments.json";

    /// <summary>
    /// Writes a clip for every recipe that changed and drops clips without one; a bad recipe fails the build.
    /// </summary>
    public static void Run(string contentFolder, string to)
    {
        var from = Path.Combine(contentFolder, "sounds");
        Directory.CreateDirectory(to);
        var names = new HashSet<string>();
        var work = new List<(string Name, Recipe Recipe, Studio Studio, byte[] Mark)>();
        foreach (var folder in Directory.GetDirectories(from).Prepend(from).Order(StringComparer.Ordinal))
        {
            var (studio, shared) = StudioFor(folder, from);
            var recipes = Directory.GetFiles(folder, "*.json")
                .Where(file => Path.GetFileName(file) is not (StudioFile or InstrumentFile))
                .Order(StringComparer.Ordinal);
            foreach (var file in recipes)
            {
                var mark = SHA256.HashData([.. shared, .. File.ReadAllBytes(file)]);
                foreach (var (name, recipe) in Studio.Read<Dictionary<string, Recipe>>(file))
                {
                    if (!names.Add(name))
                        throw new ContentException(file, $"two sounds are called {name}");
                    if (!WaveFile.HasMark(Path.Combine(to, name + ".wav"), mark))
                        work.Add((name, recipe, studio, mark));
                }
            }
        }
        foreach (var file in Directory.GetFiles(to))
        {
            if (!names.Contains(Path.GetFileNameWithoutExtension(file)))
                File.Delete(file);
        }

        var faults = new ConcurrentBag<string>();
        // the longest first, so that no core ends up alone with a piece of music
        var order = work.OrderByDescending(item => item.Recipe.Loop)
            .ThenByDescending(item => item.Recipe.Parts.Sum(part => part.Notes.Length));
        SideBySide.Do(order, item =>
        {
            var clip = Path.Combine(to, item.Name + ".wav");
            foreach (var fault in Make(item.Studio, item.Name, item.Recipe, clip, item.Mark))
                faults.Add($"{item.Name} {fault}");
            // A piece of music leaves 200 MB behind, of which the collector would let gigabytes pile up.
            if (item.Recipe.Loop)
                GC.Collect();
        });
        if (!faults.IsEmpty)
            throw new ContentException(from, string.Join("; ", faults.Order(StringComparer.Ordinal)));
    }

    /// <summary>
    /// The studio with all instruments that a folder's recipes may use, and the bytes that it was read from.
    /// </summary>
    private static (Studio Studio, byte[] Source) StudioFor(string folder, string top)
    {
        var studioFile = Path.Combine(top, StudioFile);
        var instruments = new Dictionary<string, Instrument>();
        byte[] source = [.. OwnSource(), .. File.ReadAllBytes(studioFile)];
        var files = new[] { top, folder }.Distinct()
            .Select(place => Path.Combine(place, InstrumentFile))
            .Where(File.Exists);
        foreach (var file in files)
        {
            foreach (var (name, instrument) in Studio.Read<Dictionary<string, Instrument>>(file))
                instruments[name] = instrument;
            source = [.. source, .. File.ReadAllBytes(file)];
        }
        return (Studio.Read<Studio>(studioFile) with { Instruments = instruments }, source);
    }

    // The project embeds the source files of this folder: a synthesiser that changed makes every clip anew, a changed
    // drawing tool makes none.
    private static byte[] OwnSource()
    {
        var source = new MemoryStream();
        var assembly = typeof(SoundBuild).Assembly;
        foreach (var name in assembly.GetManifestResourceNames().Order(StringComparer.Ordinal))
            assembly.GetManifestResourceStream(name)!.CopyTo(source);
        return source.ToArray();
    }

    private static List<string> Make(Studio studio, string name, Recipe recipe, string file, byte[] mark)
    {
        try
        {
            if (!studio.Kinds.TryGetValue(recipe.Kind, out var kind))
                return [$"is of an unknown kind, {recipe.Kind}"];
            var sound = new Performer(studio, recipe, name).Play();
            Master.Finish(sound, kind, recipe.Loop);
            var faults = SoundCheck.Faults(sound, kind, recipe.Loop).ToList();
            if (faults.Count == 0)
                WaveFile.Write(file, sound, mark);
            return faults;
        }
        catch (Exception e) when (e is InvalidDataException or FormatException)
        {
            return [$"cannot be played: {e.Message}"];
        }
    }
}
