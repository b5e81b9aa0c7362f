/*
 * Reads the symbol groups and the pay rows of a theme text into the paytable that the win passes
 * look up. ParseGroups has to run before ParsePayouts, because AddRow seeks a row's name among the
 * groups first and reads it as a symbol only when no group has it. Entries with unusable values
 * are complained of at their place in the text and left out, while the others are still read.
 */
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    // no board has more cells, and a count sets the size of its row
    private const int HighestCount = 100;

    /// <summary>Reads the symbol groups that pay rows can name.</summary>
    public void ParseGroups(string input, List<SymbolsGroup> groups)
    {
        groups.Clear();
        foreach (var match in Find(GroupPattern, input))
        {
            var symbols = ReadSymbols(input, match.Groups["symbols"].Value, match.Index);
            if (symbols.Count > 0)
                groups.Add(new(match.Groups["group_name"].Value, symbols));
            else
                ReadingOf(input).Complain(match.Index, "Error parsing group");
        }
    }

    /// <summary>Reads the paytable.</summary>
    public void ParsePayouts(string input, List<SymbolsGroup> groups)
    {
        _payoutTable._payOuts.Clear();
        foreach (var match in Find(PayPattern, input))
        {
            string payoutsText = match.Groups["payouts"].Value;
            // The pattern's counts part also takes the blanks before the symbol, so they are
            // trimmed off for the message.
            string countsText = match.Groups["counts"].Value.Trim();
            var payouts = ParseCommaSeparatedInt(Blanks.Replace(payoutsText, ""));
            var counts = ParseCommaSeparatedInt(Blanks.Replace(countsText, ""));
            // Payouts and counts belong together by place, so their numbers must agree. A count
            // below 1 would give a negative index in AddRow.
            if (payouts.Count != counts.Count)
                ReadingOf(input).Complain(match.Index, $"Payouts data mismatch: {payoutsText} {countsText}");
            else if (counts.Count == 0 || counts.Exists(count => count is < 1 or > HighestCount))
                ReadingOf(input).Complain(match.Index, "Wrong values");
            else
                AddRow(input, match, payouts, counts, groups);
        }
    }

    private void AddRow(string input, Match match, List<int> payouts, List<int> counts, List<SymbolsGroup> groups)
    {
        // Payouts 5, 20 for counts 3, 5 become 0, 0, 5, 0, 20. If a count is named twice, the
        // later payout stands.
        var row = new float[counts.Max()];
        for (int i = 0; i < counts.Count; i++)
            row[counts[i] - 1] = payouts[i];
        // A row that pays nothing is dropped without a complaint.
        if (row.Sum() <= 0)
            return;
        string name = match.Groups["symbol"].Value;
        // The name is compared as written in the text; the spaced form is only given to the source
        // afterwards.
        var group = groups.Find(g => g._name == name);
        bool countsAnywhere = match.Groups["detection"].Value == "any";
        _payoutTable._payOuts.Add(new()
        {
            _source = group != null
                ? PayoutTable.Source.CreateGroup(HelperMethods.SpaceByCamelCase(name), group._symbols)
                : PayoutTable.Source.CreateSymbol(ReadSymbol(input, name, match.Index)),
            _payouts = row,
            _detectionMode = countsAnywhere ? PayoutTable.DetectionMode.OnAny : PayoutTable.DetectionMode.OnLeft,
        });
    }

    [GeneratedRegex(@"symbol_group (?<group_name>[0-9a-zA-Z*]+):\s+{\s+(?<symbols>[0-9a-zA-Z*]+(,[0-9a-zA-Z*]+)*)\s+}")]
    private static partial Regex GroupPattern { get; }

    [GeneratedRegex(@"pay\s+(?<payouts>.+)\s+on (?<detection>\w+) (?<counts>[0-9_.,\s]+)\s*(?<symbol>\w+)")]
    private static partial Regex PayPattern { get; }

    [GeneratedRegex(@"\s")]
    private static partial Regex Blanks { get; }
}
