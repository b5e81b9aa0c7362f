using System.Diagnostics;

namespace Quillmarsh.Game;

/// <summary>Measures how fast boards are drawn and resolved, which bounds every search for a wanted outcome.</summary>
public static class BoardSpeed
{
    private const int Block = 10000;

    /// <summary>Boards a second of one theme on this core, its mechanics left out.</summary>
    public static double Measure(string themeId, double seconds = 1)
    {
        var theme = LoneMachine.FindTheme(themeId) ?? throw new ArgumentException($"There is no theme called \"{themeId}\".");
        var model = new LoneMachine(theme, withMechanics: false, seed: 1).Model;
        using var trial = model.Evaluate(BoardEvaluation.Trial);
        Draw(model, 5 * Block);
        double best = 0;
        for (var watch = Stopwatch.StartNew(); watch.Elapsed.TotalSeconds < seconds;)
        {
            long start = Stopwatch.GetTimestamp();
            Draw(model, Block);
            best = Math.Max(best, Block / Stopwatch.GetElapsedTime(start).TotalSeconds);
        }
        return best;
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
