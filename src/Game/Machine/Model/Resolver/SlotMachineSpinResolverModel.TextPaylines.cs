using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>The paylines that themes share, as they include them by range.</summary>
    public static string GetGlobalPaylinesStr() =>
        (GameLoadingManager.instance.OrNull()?._globalPaylineFile ?? Assets.TryLoad<TextAsset>("paylines"))?.Text ?? "";

    /// <summary>The paylines of themes that define none.</summary>
    public static string GetDefaultPaylinesStr() =>
        (GameLoadingManager.instance.OrNull()?._defaultPaylineFile
            ?? Assets.TryLoad<TextAsset>("default-paylines"))?.Text ?? "";

    /// <summary>Reads the theme's paylines: included ones, else its own, else the default ones.</summary>
    public void ParsePaylines(string input, bool use1024Paylines, ReelsConfig.ReelsConfiguration config)
    {
        // lines that an include or the way of paying makes needless are no mistakes
        foreach (Match line in PaylinePattern("").Matches(input))
            ReadingOf(input).Understood(line);
        var include = IncludePattern.Match(input);
        if (include.Success && ReadIncluded(input, include, use1024Paylines, config))
            return;
        ParsePaylinesInput(input, ref _payLines, use1024Paylines, lineSuffix: "", startRange: -1, endRange: -1);
        if (_payLines.Count == 0)
            ParsePaylinesInput(GetDefaultPaylinesStr(), ref _payLines, use1024Paylines, lineSuffix: "",
                startRange: -1, endRange: -1);
        if (_payLines.Count == 0 && !use1024Paylines)
            Logger.LogError("HUGE PROBLEM!  No paylines processed!");
        else
            Logger.LogDetail($"processed {_payLines.Count} payLines.");
    }

    /// <summary>
    /// Reads the paylines of one name, those of a range or (-1) all of them, in place of what the list held;
    /// false when there are none, unless the theme pays in ways.
    /// </summary>
    public bool ParsePaylinesInput(string input, ref List<int[]> payLines, bool use1024Paylines, string lineSuffix,
        int startRange, int endRange)
    {
        payLines = [];
        if (use1024Paylines)
        {
            Logger.LogDetail("Using Ways To Pay");
            return true;
        }
        bool hasRange = startRange != -1 && endRange != -1;
        foreach (var match in Find(PaylinePattern(lineSuffix), input))
        {
            bool inRange = int.TryParse(match.Groups["line_num"].Value, out int number)
                && number >= startRange && number <= endRange;
            if (hasRange && !inRange)
                continue;
            var rows = ParseCommaSeparatedInt(match.Groups["payline"].Value).ConvertAll(row => row - 1);
            if (FitsLayout(rows))
                payLines.Add([.. rows]);
            else
                ReadingOf(input).Complain(match.Index, "A payline doesn't fit the reels: " + match.Value);
        }
        return payLines.Count > 0;
    }

    private static Regex PaylinePattern(string lineSuffix) =>
        new($@"payline line{Regex.Escape(lineSuffix)}(?<line_num>\d+)\s+{{\s+(?<payline>[0-9]+(,[0-9]+)*)\s+}}");

    private bool ReadIncluded(string input, Match include, bool use1024Paylines, ReelsConfig.ReelsConfiguration config)
    {
        ReadingOf(input).Understood(include);
        string suffix = $"_{config}_";
        var ranges = new Regex($@"payline line{suffix}(?<start_range>\d+)\.\.line{suffix}(?<end_range>\d+)");
        bool anyRange = false;
        // of several ranges, the lines of the last one remain
        foreach (var range in Find(ranges, input))
        {
            anyRange = true;
            if (int.TryParse(range.Groups["start_range"].Value, out int start)
                && int.TryParse(range.Groups["end_range"].Value, out int end))
                ParsePaylinesInput(GetGlobalPaylinesStr(), ref _payLines, use1024Paylines, suffix, start, end);
        }
        if (!anyRange)
            return false;
        if (_payLines.Count == 0 && !use1024Paylines)
        {
            ReadingOf(input).Complain(include.Index, "Error: parsing global pay lines include file.");
            return false;
        }
        Logger.LogDetail($"processed {_payLines.Count} payLines.");
        return true;
    }

    private bool FitsLayout(List<int> rows)
    {
        if (_slotMachineModel._reelsConfig is not { } layout)
            return true;
        if (rows.Count != layout._NumReels)
            return false;
        for (int reel = 0; reel < rows.Count; reel++)
            if (rows[reel] < 0 || rows[reel] >= layout._reels[reel]._numSymbolsVisible)
                return false;
        return true;
    }

    [GeneratedRegex("include \"Paylines\\.inc\"")]
    private static partial Regex IncludePattern { get; }
}
