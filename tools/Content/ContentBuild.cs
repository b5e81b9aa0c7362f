using System.Diagnostics;
using Quillmarsh.Engine;

namespace Quillmarsh.Content;

/// <summary>Turns the content folder into the files that the game loads, one build at a time.</summary>
internal static class ContentBuild
{
    public static int Run(string root)
    {
        // The memory of finished drawings would pile up otherwise.
        NativeHeap.ReturnBlocksFrom(kilobytes: 4096);
        var watch = Stopwatch.StartNew();
        var source = Path.Combine(root, "content");
        var output = Path.Combine(root, "artifacts", "content");
        Directory.CreateDirectory(output);
        using var alone = WaitForOtherBuilds(Path.Combine(root, "artifacts", "content.lock"));
        try
        {
            var files = new OutputFolder(output);
            var typefaces = new Typefaces();
            ArtBuild.Run(Path.Combine(source, "art"), typefaces,
                new FinishedDrawings(Path.Combine(root, "artifacts", "drawings")), files);
            Begin("step 2 of 4, fonts");
            FontBuild.Run(Path.Combine(source, "fonts"), files);
            Begin("step 3 of 4, sounds and music");
            var clips = Path.Combine(root, "artifacts", "sounds");
            SoundBuild.Run(source, clips);
            SoundPacker.Run(clips, files);
            Begin("step 4 of 4, templates and downloads");
            DataBuild.Run(source, files);
            BundleBuild.Run(source, files);
            // Loose pictures for the content host.
            PictureBuild.Run(Path.Combine(source, "art"), typefaces, files);
            files.Finish();
            var seconds = watch.Elapsed.TotalSeconds;
            Console.WriteLine($"Content: {files.Changed} of {files.Count} files written in {seconds:0.0} s");
            return 0;
        }
        catch (AggregateException problems)
            when (problems.Flatten().InnerExceptions.All(problem => problem is ContentException))
        {
            foreach (var problem in problems.Flatten().InnerExceptions) Report((ContentException)problem);
            return 1;
        }
        catch (ContentException problem)
        {
            Report(problem);
            return 1;
        }

        // A build with little to do needs no progress.
        void Begin(string step)
        {
            if (watch.Elapsed.TotalSeconds > 2) Console.WriteLine($"Content: {step}");
        }
    }

    /// <summary>Writes a fault in the form that makes MSBuild show it as an error of that file.</summary>
    private static void Report(ContentException problem) =>
        Console.Error.WriteLine($"{problem.File} : error CONTENT : {problem.Message}");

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
