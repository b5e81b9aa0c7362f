using System.Globalization;
using Quillmarsh.Protocol;

namespace Quillmarsh.Server;

/// <summary>
/// Draws the stops of coming spins. Only the game knows which strips are in
/// force, so it folds each draw into their length.
/// </summary>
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
    public static IEnumerable<string> Listed(string contentFolder, Action<string>? log) =>
        Rows(contentFolder, log).Select(row => row.Theme);

    private static int ReelsOf(string contentFolder, string theme)
    {
        var reels = Array.Find(Rows(contentFolder, log: null), row => row.Theme == theme).Reels;
        return reels > 0 ? reels : UsualReels;
    }

    private static (string Theme, int Reels)[] Rows(string contentFolder, Action<string>? log) =>
        TuningFiles.Rows(Path.Combine(contentFolder, "reels.txt"), Read, log);

    private static (string Theme, int Reels) Read(string line)
    {
        var part = line.Split(',', StringSplitOptions.TrimEntries);
        return (part[0], byte.Parse(part[1], CultureInfo.InvariantCulture));
    }
}
