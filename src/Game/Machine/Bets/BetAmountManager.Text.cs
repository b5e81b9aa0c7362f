/*
 * Turns two kinds of settings text into bet data: ParseConfigs replaces the shared table of bets
 * by level range, and ParseBetRangeOverride lists places within a row of it.
 * GetBetAmountsForLevelAndTheme later combines the two, dropping places beyond the row's end.
 */
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

public sealed partial class BetAmountManager
{
    // far more bets than any level offers
    private const int HighestPlace = 1000;

    /// <summary>Reads the bet table: one line for each range of levels, such as 1-10:100,200,500.</summary>
    public static void ParseConfigs(string? text)
    {
        _betAmounts = [];
        if (text == null)
        {
            Logger.LogError("Bets data is null");
            return;
        }
        int minLevel = 0;
        int maxLevel = 0;
        int total = 0;
        var bets = new List<double>();
        foreach (Match match in NumberPattern.Matches(text))
        {
            double number = double.Parse(match.Groups[1].Value);
            string second = match.Groups[2].Value;
            string separator = match.Groups[3].Value;
            if (separator == ":")
            {
                minLevel = (int)Math.Min(number, int.MaxValue);
                maxLevel = second == "" ? minLevel : (int)Math.Min(double.Parse(second), int.MaxValue);
                continue;
            }
            bets.Add(number);
            total++;
            // Only a lone comma continues the row, so a line break, a comma followed by one, or
            // the end of the text closes it. In 1-10:100,200 the colon sets levels 1 to 10, 100
            // goes on and 200 closes the row.
            if (separator == ",")
                continue;
            // Here the line ends.
            _betAmounts.Add(new() { _minLevel = minLevel, _maxLevel = maxLevel, _betAmounts = [.. bets] });
            bets.Clear();
        }
        Logger.LogDetail($"BetAmountManager: processed {_betAmounts.Count} bet ranges with {total} total bets.");
    }

    /// <summary>Reads places such as 0-3,5. Pieces that can be no places of a table are left out.</summary>
    public static List<int> ParseBetRangeOverride(string text)
    {
        var places = new List<int>();
        foreach (var piece in text.Replace(" ", "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var ends = piece.Split('-');
            // A single place is both its own first and last, so 5 adds 5 and 0-3 adds 0 to 3. A
            // reversed range such as 3-1 adds nothing and isn't logged.
            if (ends.Length <= 2 && int.TryParse(ends[0], out int first)
                && int.TryParse(ends[^1], out int last) && last <= HighestPlace)
                for (int place = first; place <= last; place++)
                    places.Add(place);
            else
                Logger.LogError($"Not a range of bets: {piece}");
        }
        return places;
    }

    [GeneratedRegex(@"([\d]+)-?(\d*)([,:\n\r]*)")]
    private static partial Regex NumberPattern { get; }
}
