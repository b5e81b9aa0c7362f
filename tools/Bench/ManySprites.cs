/*
 * Fills the stage with moving coins and number labels and runs 200 measured frames. Each frame
 * moves every sprite and changes some labels before the window draws. Two sums are kept: the
 * engine's own work, and the whole time including the device. Warm-up frames do the same but are
 * left out of the sums.
 */
using System.Diagnostics;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;

namespace Quillmarsh.Bench;

/// <summary>A full screen: 2,000 sprites that all move, and 200 texts of which some count.</summary>
internal static class ManySprites
{
    private const int Sprites = 2000, Texts = 200, Frames = 200, FramesToWarmUp = 50;

    public static void Measure(GameWindow window)
    {
        var random = new Random(1);
        var style = Assets.Load<TextStyle>("counter")!;
        // Seven pictures are dealt out in turn, so neighbours differ: sprites 0 and 7 get coin-1,
        // sprite 1 gets coin-2.
        var coins = Enumerable.Range(1, 7).Select(i => Assets.Load<Sprite>($"ui/coin-{i}")!).ToArray();
        var nodes = new Node[Sprites];
        for (var i = 0; i < Sprites; i++)
        {
            nodes[i] = new Node { LocalPosition = Place(random), LocalScale = new Vector3(0.4f) };
            nodes[i].Add<Picture>().Sprite = coins[i % coins.Length];
        }
        var labels = new Label[Texts];
        for (var i = 0; i < Texts; i++)
        {
            labels[i] = new Node { LocalPosition = Place(random) }.Add<Label>();
            labels[i].Style = style;
            labels[i].Size = 22;
            labels[i].SetNumber(i * 12345);
        }

        var engine = TimeSpan.Zero;
        var whole = TimeSpan.Zero;
        var allocated = 0L;
        // Frames -50 to -1 warm up. The sums begin at 0, so dividing by Frames gives the mean.
        for (var frame = -FramesToWarmUp; frame < Frames; frame++)
        {
            var begin = Stopwatch.GetTimestamp();
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < Sprites; i++)
                nodes[i].LocalPosition += new Vector3(MathF.Sin(frame * 0.1f + i), MathF.Cos(frame * 0.1f + i), 0);
            // Every tenth label counts, 20 of the 200; the rest keep their text.
            for (var i = 0; i < Texts; i += 10)
                labels[i].SetNumber(frame * 1000 + i);
            // WorkTime covers only the window's frame, so the time for moving sprites and changing
            // labels is taken here and added to it.
            var moved = Stopwatch.GetElapsedTime(begin);
            window.Frame(1 / 60f);
            if (frame < 0)
                continue;
            allocated += GC.GetAllocatedBytesForCurrentThread() - bytes;
            engine += moved + window.WorkTime;
            whole += Stopwatch.GetElapsedTime(begin);
        }
        Report.Line("2000 moving sprites and 200 texts", engine.TotalMilliseconds / Frames, "ms per frame");
        Report.Line("2000 moving sprites and 200 texts, with the device's work",
            whole.TotalMilliseconds / Frames, "ms per frame");
        Report.Line("2000 moving sprites and 200 texts, allocated", (double)allocated / Frames, "bytes per frame");
        // Unlike the means above, this is the count after the last frame.
        Report.Line("2000 moving sprites and 200 texts, draw calls", Stage.DrawCalls, "per frame");
    }

    /// <summary>
    /// The upper bounds of Next are exclusive, so y runs from 20 to 749.
    /// </summary>
    private static Vector3 Place(Random random) => new(random.Next(-150, 1170), random.Next(20, 750), 0);
}
