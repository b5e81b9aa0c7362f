using System.Diagnostics;

namespace Quillmarsh.Content;

/// <summary>Turns the content folder into the files that the game loads, one build at a time.</summary>
internal static class ContentBuild
{
    public static int Run(string root, string fonts)
    {
        var watch = Stopwatch.StartNew();
        var source = Path.Combine(root, "content");
        var output = Path.Combine(root, "artifacts", "content");
        Directory.CreateDirectory(output);
        using var alone = WaitForOtherBuilds(Path.Combine(root, "artifacts", "content.lock"));
        try
        {
            var files = new OutputFolder(output);
            var typefaces = new Typefaces(fonts);
            ArtBuild.Run(Path.Combine(source, "art"), typefaces, new FinishedDrawings(Path.Combine(root, "artifacts", "drawings")), files);
            FontBuild.Run(Path.Combine(source, "fonts"), typefaces, files);
            SoundBuild.Run(source, output);
            files.Adopt("sounds");
            DataBuild.Run(source, files);
            BundleBuild.Run(source, files);
            files.Finish();
            Console.WriteLine($"Content: {files.Changed} of {files.Count} files written in {watch.Elapsed.TotalSeconds:0.0} s");
            return 0;
        }
        catch (ContentException problem)
        {
            // the form that makes MSBuild name file and problem as an error of its own
            Console.Error.WriteLine($"{problem.File} : error CONTENT : {problem.Message}");
            return 1;
        }
    }

    private static FileStream WaitForOtherBuilds(string path)
    {
        while (true)
        {
            try
            {
                return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
        }
    }
}
