/*
 * Reads which symbols win as scatters and which may stand in for others. Both methods add to rules
 * that are already there, so the defaults must be set before they run. They treat them
 * differently: a scatter symbol that has a rule keeps it and the new one is complained of, while
 * the first usable substitution clears the default ones.
 */
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>Reads the scatter rules; symbols that have one keep it.</summary>
    public void ParseScatterMatchSymbols(string input)
    {
        foreach (var match in Find(ScatterPattern, input))
        {
            var symbols = ReadSymbols(input, match.Groups["symbols"].Value, match.Index);
            var pairs = match.Groups["numRequired"].Value.Split(',', StringSplitOptions.TrimEntries);
            for (int i = 0; i < symbols.Count; i++)
            {
                // Pairs belong to symbols by place and are used only when there is one for each;
                // otherwise the rule keeps the counts it was made with. The pattern allows a
                // single digit on either side of the dash, so they lie at indexes 0 and 2.
                var rule = new ScatterMatchInfo { _symbol = symbols[i], _isThemeSpecific = true };
                // a pair such as "3-2": outside and during free spins
                if (pairs.Length == symbols.Count)
                    rule.SetNumRequired(pairs[i][0] - '0', pairs[i][2] - '0');
                if (_scatterMatchData.Contains(rule._symbol))
                    ReadingOf(input).Complain(match.Index, "Scatter match already added: " + rule._symbol);
                else
                    _scatterMatchData.Add(rule);
            }
        }
    }

    /// <summary>
    /// Reads what may stand for what; always true.
    /// The first rule of a text replaces the default one.
    /// </summary>
    public bool ParseSubstitutions(string input)
    {
        bool replacedDefault = false;
        foreach (var match in Find(SubstitutePattern, input))
        {
            string what = match.Groups["what"].Value;
            // Skipped before the defaults are cleared, so a text with only such rules keeps them.
            if (what != "all")
            {
                ReadingOf(input).Complain(match.Index,
                    "Substitution other then 'all' not supported, use except array instead: " + what);
                continue;
            }
            // The text counts reels from 1, the rules from 0: "2,3" becomes 1 and 2.
            var rule = new SubstitutionInfo
            {
                _symbol = ReadSymbol(input, match.Groups["symbol"].Value, match.Index),
                _except = [.. ReadSymbols(input, match.Groups["except"].Value, match.Index)],
                _reels = ParseCommaSeparatedInt(match.Groups["reels"].Value).ConvertAll(reel => reel - 1),
            };
            // Clears once only, so that a text's second rule joins its first. It comes before the
            // Contains check, so a theme can set a new rule for the default's symbol without a
            // complaint.
            if (!replacedDefault)
                _substitutionData._symbols.Clear();
            replacedDefault = true;
            if (_substitutionData.Contains(rule._symbol))
                ReadingOf(input).Complain(match.Index, "Substitution by symbol already added: " + rule._symbol);
            else
                _substitutionData.Add(rule);
            Logger.LogDetail("Custom substitution found: " + match.Groups["symbol"].Value);
        }
        RulesChanged();
        return true;
    }

    [GeneratedRegex(@"scatter_symbols (?<name>[0-9a-zA-Z*]+):\s+"
        + @"{\s+(?<symbols>[0-9a-zA-Z*]+(,[0-9a-zA-Z*]+)*)\s+}\s"
        + @"{(?<numRequired>[\d]-[\d](, [\d]-[\d])*)}")]
    private static partial Regex ScatterPattern { get; }

    /// <summary>
    /// "substitute W = all except B,S on reel 2,3" gives W, "all", "B,S" and "2,3". The last two
    /// parts may be missing, but a blank must follow "all".
    /// </summary>
    [GeneratedRegex(@"substitute\s+(?<symbol>[0-9a-zA-Z*]+)\s+=\s+(?<what>[0-9a-zA-Z,*]+)\s"
        + @"(except\s(?<except>[0-9a-zA-Z,*]+))?\s?"
        + @"(on\sreel\s(?<reels>[0-9a-zA-Z,*]+))?")]
    private static partial Regex SubstitutePattern { get; }
}
