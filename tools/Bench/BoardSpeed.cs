using System.Diagnostics;
using Quillmarsh.Game;

namespace Quillmarsh.Bench;

/// <summary>Measures how fast boards are drawn and resolved, which bounds every search for a wanted outcome.</summary>
internal static class BoardSpeed
{
    private const int Search = 10_000, Searches = 100;

    public static void Measure()
    {
        foreach (var theme in (string[])["halvenrun", "ostrelay"])
        {
            var model = new LoneMachine(LoneMachine.FindTheme(theme)!, withMechanics: false, seed: 1).Model;
            using var trial = model.Evaluate(BoardEvaluation.Trial);
            Draw(model, Searches * Search);
            var times = new List<double>(Searches);
            var bytes = GC.GetAllocatedBytesForCurrentThread();
            while (times.Count < Searches)
            {
                var began = Stopwatch.GetTimestamp();
                Draw(model, Search);
                times.Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
            bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
            Report.Line($"{theme}, boards drawn and resolved",
                Math.Round(1000 * Search / Report.Median(times)), "a second");
            Report.Line($"{theme}, {Search} boards", Report.Median(times), "ms");
            Report.Line($"{theme}, allocated", (double)bytes / (Searches * Search), "bytes per board");
        }
    }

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
