using System.Collections.Concurrent;

namespace Quillmarsh.Content;

/// <summary>Draws every SVG file of content/art and packs the pixels into atlases at one and two pixels a unit.</summary>
internal static class ArtBuild
{
    /// <summary>Raise it when the same drawings shall come out differently.</summary>
    private const string Revision = "2";

    public static void Run(string folder, Typefaces typefaces, OutputFolder output)
    {
        var plan = new AtlasPlan(Path.Combine(folder, "plan.json"));
        var sources = Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .Select(path => (Name: Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/'), Path: path))
            .OrderBy(source => source.Name, StringComparer.Ordinal);
        foreach (var atlas in sources.GroupBy(source => plan.AtlasOf(source.Name)))
        {
            var parts = atlas.Select(s => $"{s.Name} {plan.CornersOf(s.Name)} {OutputFolder.KeyOfFile(s.Path)}").ToArray();
            foreach (var scale in (int[])[1, 2])
            {
                var name = $"art/{atlas.Key}@{scale}x";
                output.Make(name, OutputFolder.Key([Revision, .. parts]), () => Build(name, atlas, scale, plan, typefaces));
            }
        }
    }

    private static Dictionary<string, byte[]> Build(
        string name, IEnumerable<(string Name, string Path)> sources, int scale, AtlasPlan plan, Typefaces typefaces)
    {
        var drawn = new ConcurrentBag<Drawing>();
        Parallel.ForEach(sources, source =>
            drawn.Add(Drawing.Draw(source.Name, source.Path, scale, !plan.CornersOf(source.Name).IsSliced, typefaces)));
        var drawings = drawn.OrderBy(drawing => drawing.Name, StringComparer.Ordinal).ToList();
        var pages = new AtlasPages(drawings, 2048 * scale);

        var files = new Dictionary<string, byte[]>();
        for (var i = 0; i < pages.Pages.Count; i++)
        {
            var page = pages.Pages[i];
            files[$"{name}-{i}.page"] = PageWriter.Pack(page.Width, page.Height, page.Pixels);
        }
        var atlas = new ByteWriter();
        atlas.Int(Engine.SpriteAtlasFile.Mark);
        atlas.Int(files.Count);
        foreach (var page in files.Keys) atlas.Text(page);
        atlas.Int(drawings.Count);
        foreach (var drawing in drawings)
        {
            var (page, at) = pages.Places[drawing];
            atlas.Text(drawing.Name);
            atlas.Int(page);
            atlas.Int(at.X, at.Y, drawing.Width, drawing.Height);
            atlas.Float(drawing.Size.Width, drawing.Size.Height);
            atlas.Float(drawing.Area.X, drawing.Area.Y, drawing.Area.Width, drawing.Area.Height);
            var corners = plan.CornersOf(drawing.Name);
            atlas.Float(corners.Left, corners.Top, corners.Right, corners.Bottom);
        }
        files[$"{name}.atlas"] = atlas.ToArray();
        return files;
    }
}
