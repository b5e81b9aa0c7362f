/*
 * Reads reel strips with the weights of their stops, and the names of further strip sets.
 * ParseReels fills two lists in step, so that a weight has the same indexes as its symbol; strips
 * stand in the order of the text. ParseNewTuningConfig reads the "reel" strips first, because
 * their number is the reelCount for the other sets.
 */
using System.Text.RegularExpressions;

namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>
    /// Reads the strips of one name with their weights;
    /// gives <paramref name="reelCount"/> empty ones when there are none.
    /// </summary>
    public ParseReelsResult ParseReels(string reelName, string input, List<List<SymbolValue>> reelsOrder,
        List<List<int>> reelsOrderWeights, int reelCount)
    {
        reelsOrder.Clear();
        reelsOrderWeights.Clear();
        var result = new ParseReelsResult();
        var pattern = new Regex($@"{Regex.Escape(reelName)} (?<reel_id>\d+):\s+"
            + @"{\s+(?<symbols>[0-9a-zA-Z*]+(,[0-9a-zA-Z*]+)*)\s+}");
        foreach (var match in Find(pattern, input))
        {
            var strip = new List<SymbolValue>();
            var weights = new List<int>();
            var counts = new Dictionary<SymbolValue, int>();
            foreach (var piece in match.Groups["symbols"].Value.Split(',', StringSplitOptions.RemoveEmptyEntries))
            {
                var (symbol, weight) = ReadStop(input, piece, match.Index);
                strip.Add(symbol);
                weights.Add(weight);
                // Adds up weights, not stops: "2*A,B,A" counts 3 for A and 1 for B.
                counts[symbol] = counts.GetValueOrDefault(symbol) + weight;
            }
            reelsOrder.Add(strip);
            reelsOrderWeights.Add(weights);
            result._symbolsCount.Add(counts);
        }
        result._success = reelsOrder.Count > 0;
        if (result._success)
        {
            Logger.LogDetail(reelName + " REELS CONFIG FOUND");
            return result;
        }
        // Empty strips keep the lists as long as the main set, though _success stays false.
        for (int i = 0; i < reelCount; i++)
        {
            reelsOrder.Add([]);
            reelsOrderWeights.Add([]);
        }
        return result;
    }

    /// <summary>Reads the names of the theme's further strip sets.</summary>
    public List<string> ParseNamedReelsList(string input)
    {
        var names = new List<string>();
        foreach (var match in Find(NamesPattern, input))
        {
            string list = match.Groups["names"].Value;
            names.AddRange(list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));
        }
        return names;
    }

    /// <summary>
    /// "3*A" is A with weight 3, and a plain "A" has weight 1. A piece that doesn't split into
    /// exactly two parts is read whole as a symbol.
    /// </summary>
    private (SymbolValue, int) ReadStop(string input, string piece, int at)
    {
        var parts = piece.Split('*', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != 2)
            return (ReadSymbol(input, piece, at), 1);
        if (!int.TryParse(parts[0], out int weight))
        {
            // Named by its symbol, since the piece shows the weight.
            ReadingOf(input).Complain(at, $"Failed to parse: {parts[1]} in {piece} ");
            // The stop stays on the strip with weight 0, which keeps strip and weights equally
            // long. A number too large for an int ends here too.
            weight = 0;
        }
        return (ReadSymbol(input, parts[1], at), weight);
    }

    /// <summary>
    /// A blank must follow each comma: "a, b" gives both names, but "a,b" ends after a.
    /// </summary>
    [GeneratedRegex(@"custom_reels_list:\s+(?<names>[\w*]+(,\s+[\w*]+)*)")]
    private static partial Regex NamesPattern { get; }
}
