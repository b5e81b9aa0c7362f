/*
 * Turns the SVG files into sources, which are the whole drawings, their separately moving parts
 * and their blurs, and groups these by atlas. Each group is made at one and at two pixels a unit:
 * Draw renders its sources side by side, then Build packs them into pages and writes the index
 * that says where each one lies. Keys made from the inputs go with both the atlases and the single
 * drawings, so that results can be matched to what they came from.
 */
using System.Collections.Concurrent;
using System.Xml;

namespace Quillmarsh.Content;

/// <summary>
/// Draws every SVG file of content/art and packs the pixels into atlases at one and two pixels a unit.
/// </summary>
internal static class ArtBuild
{
    /// <summary>Raise it when the same drawings shall come out differently.</summary>
    private const string Revision = "4";

    public static void Run(string folder, Typefaces typefaces, FinishedDrawings finished, OutputFolder output)
    {
        var plan = new AtlasPlan(folder);
        var sources = Directory.EnumerateFiles(folder, "*.svg", SearchOption.AllDirectories)
            .SelectMany(path => Source.Find(folder, path, plan))
            .OrderBy(source => source.Name, StringComparer.Ordinal)
            .ToList();
        var progress = new Progress("drawings", sources.Count);
        foreach (var atlas in sources.GroupBy(source => plan.AtlasOf(source.Name)))
        {
            // Corners and least detail come from the plan, not from the SVG, so they must be in
            // the key for a changed plan to count.
            var parts = atlas.Select(source =>
                $"{source.Name} {source.Key} {plan.CornersOf(source.Name)} {plan.LeastDetailOf(source.Name)}");
            var key = OutputFolder.Key([Revision, .. parts]);
            foreach (var scale in (int[])[1, 2])
            {
                var name = $"art/{atlas.Key}@{scale}x";
                output.Make(name, key, () => Build(name, Draw(atlas, scale, plan, typefaces, finished), plan, output));
            }
            progress.Advance(atlas.Count());
        }
    }

    private static List<Drawing> Draw(
        IEnumerable<Source> sources, int scale, AtlasPlan plan, Typefaces typefaces, FinishedDrawings finished)
    {
        var drawn = new ConcurrentBag<Drawing>();
        SideBySide.Do(sources, source =>
        {
            // the corners of a drawing that stretches are measured from its clear borders, so it keeps these
            var trim = !plan.CornersOf(source.Name).IsSliced;
            // With a least detail of 2, both atlases ask for 2 pixels a unit; with 1.5, the small
            // one asks for 1.5 and the large one for 2.
            var detail = Math.Max(scale, plan.LeastDetailOf(source.Name));
            // Of the corners only the trim matters here, since other corner sizes leave the pixels
            // as they are. The detail is passed beside the key.
            var key = $"{Revision} {source.Key} {trim}";
            drawn.Add(finished.Get(source.Name, detail, key, () => source.Draw(detail, trim, typefaces)));
        });
        // The bag has no dependable order after parallel work; sorting by name makes the page
        // layout and the index repeatable.
        return [.. drawn.OrderBy(drawing => drawing.Name, StringComparer.Ordinal)];
    }

    private static Dictionary<string, byte[]> Build(
        string name, List<Drawing> drawings, AtlasPlan plan, OutputFolder output)
    {
        var pages = new AtlasPages(drawings);

        var files = new Dictionary<string, byte[]>();
        for (var i = 0; i < pages.Pages.Count; i++)
        {
            var page = pages.Pages[i];
            var file = $"{name}-{i}.page";
            // What the last build's page already held need not be packed again.
            var earlier = output.Has(file) ? Engine.PageFile.Read(output.Read(file)) : null;
            files[file] = PageWriter.Pack(page.Width, page.Height, page.Pixels, earlier);
        }
        var atlas = new ByteWriter();
        atlas.Int(Engine.SpriteAtlasFile.Mark);
        // So far the files are pages alone; the atlas itself must join them only after this count
        // and the list of names are written.
        atlas.Int(files.Count);
        foreach (var page in files.Keys) atlas.Text(page);
        atlas.Int(drawings.Count);
        foreach (var drawing in drawings)
        {
            // The page number is an index into the names written above.
            var (page, at) = pages.Places[drawing];
            atlas.Text(drawing.Name);
            atlas.Int(page);
            atlas.Int(at.X, at.Y, drawing.Width, drawing.Height);
            atlas.Float(drawing.Size.Width, drawing.Size.Height);
            atlas.Float(drawing.Area.X, drawing.Area.Y, drawing.Area.Width, drawing.Area.Height);
            // Parts and blurs are looked up by their full name, so they stretch only where the
            // plan lists them with their suffix.
            var corners = plan.CornersOf(drawing.Name);
            atlas.Float(corners.Left, corners.Top, corners.Right, corners.Bottom);
        }
        files[$"{name}.atlas"] = atlas.ToArray();
        return files;
    }

    private sealed record Source(string Name, string Path, string Key, DrawingPart? Part = null, bool IsBlurred = false)
    {
        // A blur gains nothing from more pixels.
        public Drawing Draw(float scale, bool trim, Typefaces typefaces) =>
            IsBlurred
                ? MotionBlur.Of(Drawing.Draw(Name, Path, Part, scale: 1, trim, typefaces))
                : Drawing.Draw(Name, Path, Part, scale, trim, typefaces);

        /// <summary>The drawing in a file, each of its parts, and its blur if it has one.</summary>
        public static Source[] Find(string folder, string path, AtlasPlan plan)
        {
            var file = System.IO.Path.GetRelativePath(folder, path);
            var name = System.IO.Path.ChangeExtension(file, null).Replace('\\', '/');
            var whole = new Source(name, path, OutputFolder.KeyOfFile(path));
            Source[] blurred = plan.IsBlurred(whole.Name)
                ? [whole with { Name = whole.Name + MotionBlur.Suffix, IsBlurred = true }]
                : [];
            try
            {
                var parts = DrawingPart.Of(File.ReadAllText(path))
                    .Select(part => whole with { Name = whole.Name + part.Suffix, Part = part });
                // Spreading the parts here runs their lazy query inside the try.
                return [whole, .. blurred, .. parts];
            }
            catch (XmlException problem)
            {
                throw new ContentException(path, problem.Message);
            }
        }
    }
}
