/*
 * Translates between symbols and the letters that texts use for them, with one table for both
 * directions. The static readers report a mistake to the Logger, while ReadSymbols and ReadSymbol
 * report it to the reading of the whole text. Either way a bad symbol becomes Low7 and reading
 * goes on.
 */
namespace Quillmarsh.Game;

public sealed partial class SlotMachineSpinResolverModel
{
    /// <summary>
    /// Keys are matched by exact case, so "w" is not "W". Each symbol should appear once, because
    /// the way back takes the first match.
    /// </summary>
    private static readonly Dictionary<string, SymbolValue> _letters = new()
    {
        ["BL"] = SymbolValue.None,
        ["E"] = SymbolValue.Low1,
        ["N"] = SymbolValue.Low2,
        ["T"] = SymbolValue.Low3,
        ["J"] = SymbolValue.Low4,
        ["Q"] = SymbolValue.Low5,
        ["K"] = SymbolValue.Low6,
        ["A"] = SymbolValue.Low7,
        ["SG"] = SymbolValue.Mid1,
        ["SF"] = SymbolValue.Mid2,
        ["SE"] = SymbolValue.Mid3,
        ["SD"] = SymbolValue.Mid4,
        ["SC"] = SymbolValue.Mid5,
        ["SB"] = SymbolValue.Mid6,
        ["SA"] = SymbolValue.Mid7,
        ["W"] = SymbolValue.Hi_Wild,
        ["B"] = SymbolValue.Hi_Bonus,
        ["S"] = SymbolValue.Hi_Scatter,
        ["S0"] = SymbolValue.Xp_Star,
        ["ES"] = SymbolValue.Hi_Expanding_Scatter,
        ["EW"] = SymbolValue.Hi_Expanding_Wild,
        ["SP1"] = SymbolValue.Hi_Special1,
        ["SP2"] = SymbolValue.Hi_Special2,
        ["SP3"] = SymbolValue.Hi_Special3,
        ["SP4"] = SymbolValue.Hi_Special4,
    };

    /// <summary>Reads a symbol's letters; anything else is reported and gives Low7.</summary>
    public static SymbolValue StringToSymbolValue(string val)
    {
        if (_letters.TryGetValue(val.Trim(), out var symbol))
            return symbol;
        Logger.LogError("Bad symbol value: " + val);
        return SymbolValue.Low7;
    }

    /// <summary>A symbol's letters; "A" for symbols that have none.</summary>
    public static string SymbolValueToString(SymbolValue val)
    {
        foreach (var (letters, symbol) in _letters)
            if (symbol == val)
                return letters;
        // Such a symbol doesn't survive a round trip: "A" reads back as Low7.
        return "A";
    }

    /// <summary>The whole numbers of a comma list; other pieces are dropped.</summary>
    public static List<int> ParseCommaSeparatedInt(string text)
    {
        var numbers = new List<int>();
        // "1,,x, 3" gives 1 and 3, since TryParse accepts blanks around a number; the result can
        // be shorter than the text.
        foreach (var piece in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
            if (int.TryParse(piece, out int number))
                numbers.Add(number);
        return numbers;
    }

    /// <summary>
    /// A bad piece keeps its place, unlike in the number list: "W,?,S" gives Hi_Wild, Low7,
    /// Hi_Scatter. A piece of blanks alone counts as bad, as only empty ones are removed.
    /// </summary>
    public static List<SymbolValue> ParseCommaSeparatedSymbols(string text) =>
        [.. text.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(StringToSymbolValue)];

    /// <summary>
    /// Duplicates collapse, so several bad pieces leave a single Low7.
    /// </summary>
    public static HashSet<SymbolValue> ParseCommaSeparatedSymbolsHashSet(string text) =>
        [.. ParseCommaSeparatedSymbols(text)];

    // As above, but a mistake is reported with its place in the whole text.
    private List<SymbolValue> ReadSymbols(string input, string list, int at) =>
        [.. list.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(letters => ReadSymbol(input, letters, at))];

    /// <summary>
    /// ReadSymbols passes the same place for every piece, so a complaint points to the list and its
    /// message names the piece.
    /// </summary>
    private SymbolValue ReadSymbol(string input, string letters, int at)
    {
        if (_letters.TryGetValue(letters.Trim(), out var symbol))
            return symbol;
        ReadingOf(input).Complain(at, "Bad symbol value: " + letters);
        return SymbolValue.Low7;
    }
}
