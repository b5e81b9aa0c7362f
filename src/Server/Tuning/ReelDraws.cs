using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>Draws the stops of coming spins. Only the game knows which strips are in force, so it folds each draw into their length.</summary>
public static class ReelDraws
{
    private const int SpinsAhead = 250;
    private const int UsualReels = 5;

    // So far beyond any strip that folding favours no stop by more than a few in a hundred thousand.
    private const int Range = 10_000_000;

    /// <summary>One even draw for each of a machine's reels and each of its next spins.</summary>
    public static PredefinedReelIndexes For(string contentFolder, string theme, Func<int, int> draw)
    {
        var reels = ReelsOf(contentFolder, theme);
        var spins = new string[SpinsAhead];
        for (var i = 0; i < SpinsAhead; i++)
            spins[i] = string.Join(',', Enumerable.Range(0, reels).Select(_ => draw(Range)));
        return new() { _themeId = theme, _rawReelIndexesArray = spins };
    }

    /// <summary>The machines that reels.txt names; they get stops even if no lobby shows them.</summary>
    public static IEnumerable<string> Listed(string contentFolder) => Rows(contentFolder).Select(row => row[0]);

    private static int ReelsOf(string contentFolder, string theme) =>
        Rows(contentFolder).FirstOrDefault(row => row[0] == theme) is [_, var reels] ? int.Parse(reels, CultureInfo.InvariantCulture) : UsualReels;

    private static IEnumerable<string[]> Rows(string contentFolder) =>
        TuningFiles.Lines(Path.Combine(contentFolder, "reels.txt")).Select(line => line.Split(',', StringSplitOptions.TrimEntries)).Where(row => row.Length == 2);
}
