/*
 * Times batches of 10,000 boards for two themes, without a window or a server. Measure sets up a
 * lone model for each theme, warms it up, then times the batches and counts the bytes they
 * allocate. Draw does the work of one batch.
 */
using System.Diagnostics;
using Quillmarsh.Game;

namespace Quillmarsh.Bench;

/// <summary>Measures how fast boards are drawn and resolved, which bounds every search for a wanted outcome.</summary>
internal static class BoardSpeed
{
    /// <summary>
    /// 100 batches of 10,000 make a million boards for each theme, and the warm-up draws as many
    /// again.
    /// </summary>
    private const int BoardsInSearch = 10_000, Searches = 100;

    public static void Measure()
    {
        foreach (var theme in (string[])["halvenrun", "ostrelay"])
        {
            var model = new LoneMachine(LoneMachine.FindTheme(theme)!, withMechanics: false, seed: 1).Model;
            // As in a search, nobody sees these boards.
            using var trial = model.MarkEvaluation(BoardEvaluation.Trial);
            // These only warm up.
            Draw(model, Searches * BoardsInSearch);
            // Gets its full capacity before the bytes are counted, so that a growing list isn't
            // charged to the boards.
            var times = new List<double>(Searches);
            var bytesBefore = GC.GetAllocatedBytesForCurrentThread();
            while (times.Count < Searches)
            {
                var began = Stopwatch.GetTimestamp();
                Draw(model, BoardsInSearch);
                times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
            var bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
            // A median of 50 ms for 10,000 boards gives 200,000 a second.
            Report.Line($"{theme}, boards drawn and resolved",
                Math.Round(1000 * BoardsInSearch / Report.Median(times)), "a second");
            Report.Line($"{theme}, {BoardsInSearch} boards", Report.Median(times), "ms");
            Report.Line($"{theme}, allocated", (double)bytes / (Searches * BoardsInSearch), "bytes per board");
        }
    }

    /// <summary>
    /// The results are dropped, since only the time matters. The board has to be read after it is
    /// generated and before its wins are worked out.
    /// </summary>
    private static void Draw(SlotMachineModel model, int boards)
    {
        for (int i = 0; i < boards; i++)
        {
            model.GenerateFinalBoard();
            var board = model._symbolCollectionManagerModel._finalBoard;
            model.GetSpinResultSummary(model.GetSpinResults(board), board);
        }
    }
}
