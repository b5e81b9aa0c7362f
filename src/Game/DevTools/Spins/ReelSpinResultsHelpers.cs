using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Reaches the results writer, if there is one.</summary>
public static class ReelSpinResultsHelpers
{
    /// <summary>Adds a win to the writer's sums.</summary>
    public static void AddWinInfo(double winAmount, bool featureWin) =>
        ReelSpinResultsWriter.instance.OrNull()?.AddWinInfo(winAmount, featureWin);

    /// <summary>Has the writer list the spin that has just been decided.</summary>
    public static void CalculateSpinInfo() =>
        ReelSpinResultsWriter.instance.OrNull()?.CalculateSpinInfo(simulatorSpin: 0);
}
