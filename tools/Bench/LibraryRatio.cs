/*
 * Draws the same moving sprites twice in each round, first as nodes through our engine and then
 * through LibrarySprites, and compares the medians. Taking turns lets both sides meet the same
 * conditions. Both read the same array of places, which moves on once a round.
 */
using System.Diagnostics;
using System.Numerics;
using Quillmarsh.Engine;
using Quillmarsh.Engine.Raylib;

namespace Quillmarsh.Bench;

/// <summary>Our renderer against plain calls of the library, in turn: 10,000 sprites that all move.</summary>
internal static class LibraryRatio
{
    private const int Sprites = 10_000, Rounds = 100, RoundsToWarmUp = 20;
    private const float Scale = 0.25f;

    // The screen of 1366 units begins so far left of the world's zero.
    private const float LeftMargin = 171;

    public static void Measure(GameWindow window)
    {
        // A fixed seed gives the same places in every run, so that runs can be compared.
        var random = new Random(1);
        var sprite = Assets.Load<Sprite>("ui/coin")!;
        var places = new Vector2[Sprites];
        var nodes = new Node[Sprites];
        for (var i = 0; i < Sprites; i++)
        {
            places[i] = new Vector2(random.Next(0, 1366), random.Next(0, 768));
            nodes[i] = new Node { LocalScale = new Vector3(Scale) };
            nodes[i].Add<Picture>().Sprite = sprite;
        }
        var ours = new List<double>();
        var theirs = new List<double>();
        // Rounds -20 to -1 only warm up; both sides are drawn, but their times are dropped.
        for (var round = -RoundsToWarmUp; round < Rounds; round++)
        {
            // Moved before the clock starts, as this work is common to both sides.
            for (var i = 0; i < Sprites; i++)
                places[i] += new Vector2(MathF.Sin(round * 0.1f + i), MathF.Cos(round * 0.1f + i));
            var began = Stopwatch.GetTimestamp();
            // Places count from the top left, the world upwards from the bottom: (200, 100)
            // becomes (29, 668). Setting the nodes is part of our cost, so it is timed.
            for (var i = 0; i < Sprites; i++)
                nodes[i].LocalPosition = new Vector3(places[i].X - LeftMargin, 768 - places[i].Y, 0);
            window.Frame(1 / 60f);
            var our = Stopwatch.GetElapsedTime(began);
            var their = LibrarySprites.Frame(sprite, places, Scale);
            if (round < 0)
                continue;
            ours.Add(our.TotalMilliseconds);
            theirs.Add(their.TotalMilliseconds);
        }
        Report.Line("10000 moving sprites, ours", Report.Median(ours), "ms per frame");
        Report.Line("10000 moving sprites, plain library calls", Report.Median(theirs), "ms per frame");
        // Above 1, ours is the faster: 6 ms for the library against 4 ms for ours gives 1.5.
        Report.Line("10000 moving sprites, library to ours", Report.Median(theirs) / Report.Median(ours), "times");
    }
}
