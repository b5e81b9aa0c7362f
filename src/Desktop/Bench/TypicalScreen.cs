/*
 * Fills the world with a background, 300 sprites and 30 texts, runs 20 frames unmeasured, then
 * times 200 more. It reports two averages per frame: elapsed time, and processor time summed over
 * the process's threads. The game must be begun and the window attached before the call, as
 * BenchCommand does for each measurement.
 */
using System.Diagnostics;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;

namespace Quillmarsh.Desktop;

/// <summary>What the game shows most of the time: a drawing over the whole screen, some hundred sprites, some texts.</summary>
internal static class TypicalScreen
{
    private const int Sprites = 300, Texts = 30, Frames = 200;

    public static void Measure(GameWindow window)
    {
        // The fixed seed gives the same places in every run, so that results can be compared.
        var random = new Random(1);
        var back = new Node { LocalPosition = new Vector3(512, 384, 0) }.Add<Picture>();
        back.Sprite = Assets.Load<Sprite>("ui/lobby-background");
        string[] drawings = ["ui/coin", "ui/gem", "ui/key", "ui/chest", "ui/piggy", "ui/xp-star"];
        for (var i = 0; i < Sprites; i++)
        {
            var node = new Node { LocalPosition = new Vector3(random.Next(-150, 1170), random.Next(20, 750), 0), LocalScale = new Vector3(0.6f) };
            // The six drawings take turns, so 300 sprites show each of them 50 times.
            node.Add<Picture>().Sprite = Assets.Load<Sprite>(drawings[i % drawings.Length]);
        }
        for (var i = 0; i < Texts; i++)
        {
            var label = new Node { LocalPosition = new Vector3(random.Next(-150, 1170), random.Next(20, 750), 0) }.Add<Label>();
            (label.Style, label.Text) = (Assets.Load<TextStyle>("balance")!, "1,234,567");
        }
        // Work that only the first frames do stays out of the averages.
        for (var frame = 0; frame < 20; frame++)
            window.Frame(1 / 60f);
        var (began, processor) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        // A given step also makes Frame skip its wait for the target rate, which would otherwise
        // count as elapsed time.
        for (var frame = 0; frame < Frames; frame++)
            window.Frame(1 / 60f);
        BenchCommand.Report("typical screen", Stopwatch.GetElapsedTime(began).TotalMilliseconds / Frames, "ms per frame");
        BenchCommand.Report("typical screen, all threads", (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / Frames, "ms processor time per frame");
    }
}
