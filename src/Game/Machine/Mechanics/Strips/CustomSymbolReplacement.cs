/*
 * Swaps mystery symbols for replacements drawn from weighted bags. Init fills either one bag of
 * whole groups or, from the text, one bag for each mystery symbol. Before each final board, Draw
 * writes the results into the override table, and the model's special symbol event then looks them
 * up there. Init has to run before any draw, and Unload detaches both handlers.
 */
using System.Text.RegularExpressions;
using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>
/// Turns the mystery symbols of the strips, SP1 to SP4, into symbols that are drawn anew for each spin.
/// </summary>
public sealed partial class CustomSymbolReplacement : CustomMechanics
{
    /// <summary>Words in threes: mystery symbol, replacement, how often it is in the bag.</summary>
    public TextAsset? _SymbolReplacementData;

    /// <summary>Draws all replacements together from <see cref="_groupWeights"/>, in place of the text.</summary>
    public bool _useGroupWeights;
    public List<Weights> _groupWeights = [];

    private readonly Dictionary<SymbolValue, SymbolValue> _overrideSymbols = [];
    /// <summary>
    /// Stays empty with group weights. Its order, that of first mention in the text, is the order
    /// in which Draw fills and then resolves the symbols.
    /// </summary>
    private readonly OrderedDictionary<SymbolValue, ShuffleBag<SymbolValue>> _shuffleBags = [];
    private ShuffleBag<Weights> _groupBag = null!;
    private SymbolValue[] _groupSymbols = [];

    /// <summary>Replacements for SP1, SP2 and so on that come together.</summary>
    public sealed class Weights
    {
        public int weight;
        public List<SymbolValue> replacements = [];
    }

    public static SymbolValue GetSpecialSymbol(int number) =>
        SlotMachineSpinResolverModel.StringToSymbolValue("SP" + number);

    /// <summary>What a mystery symbol is in this spin.</summary>
    public SymbolValue GetReplacement(SymbolValue symbol)
    {
        if (_overrideSymbols.TryGetValue(symbol, out var replacement))
            return replacement;
        Logger.LogError("CustomSymbolReplacement.GetReplacement: No Replacement found for " + symbol);
        return symbol;
    }

    protected override void Init()
    {
        // Both tables are cleared together, because FillBags takes a missing override to mean that
        // the bag is missing too.
        _overrideSymbols.Clear();
        _shuffleBags.Clear();
        // Made in either mode, since Draw asks for its count. The lambda reads the model's
        // generator whenever the bag calls it, not once here.
        _groupBag = new(() => _model.SecureRnd);
        if (_useGroupWeights)
            FillGroupBag();
        else if (_SymbolReplacementData != null)
            FillBags(new DataText(_SymbolReplacementData.Text, _SymbolReplacementData.File));
        _model.OnBeforeFinalBoardGeneration += Draw;
        _model.OnReelSpecialSymbol += Replace;
    }

    public override void Unload()
    {
        _model.OnBeforeFinalBoardGeneration -= Draw;
        _model.OnReelSpecialSymbol -= Replace;
    }

    private void FillGroupBag()
    {
        int longest = 0;
        foreach (var group in _groupWeights)
        {
            _groupBag.Add(group, group.weight);
            longest = Math.Max(longest, group.replacements.Count);
        }
        // Groups of two and three replacements give SP1 to SP3, so each index into a group has its
        // symbol.
        _groupSymbols = [.. Enumerable.Range(1, longest).Select(GetSpecialSymbol)];
        foreach (var symbol in _groupSymbols)
            _overrideSymbols[symbol] = SymbolValue.None;
    }

    private void FillBags(DataText text)
    {
        var words = Word.Matches(text.Text);
        // One or two words left over at the end are ignored: of seven words, the first six are
        // read as two entries.
        for (int i = 0; i + 2 < words.Count; i += 3)
        {
            var number = words[i + 2];
            if (!int.TryParse(number.Value, out int quantity))
            {
                text.Complain(number.Index, "CustomSymbolReplacement: not a quantity: " + number.Value);
                // Only this entry is dropped; the next still begins three words on.
                continue;
            }
            var mystery = SlotMachineSpinResolverModel.StringToSymbolValue(words[i].Value);
            var replacement = SlotMachineSpinResolverModel.StringToSymbolValue(words[i + 1].Value);
            // The first mention of a mystery symbol creates its bag, and later entries for it add
            // to the same one.
            if (_overrideSymbols.TryAdd(mystery, SymbolValue.None))
                _shuffleBags[mystery] = new(() => _model.SecureRnd);
            _shuffleBags[mystery].Add(replacement, quantity);
        }
    }

    private void Draw()
    {
        if (_groupBag.Count > 0)
        {
            var group = _groupBag.Next().replacements;
            for (int i = 0; i < group.Count; i++)
                _overrideSymbols[_groupSymbols[i]] = group[i];
        }
        // Every bag is drawn before any chain is followed. If SP1 draws SP2 and SP2 draws a wild,
        // the second loop turns SP1 into the wild.
        foreach (var (mystery, bag) in _shuffleBags)
            if (bag.Count > 0)
                _overrideSymbols[mystery] = bag.Next();
        // One that has become another mystery symbol shows what that one has become.
        foreach (var (mystery, _) in _shuffleBags)
            if (_overrideSymbols.TryGetValue(_overrideSymbols[mystery], out var further))
                _overrideSymbols[mystery] = further;
    }

    /// <summary>
    /// Writes through the reference, so the caller's symbol changes; one without an entry stays as
    /// it was and is logged.
    /// </summary>
    private void Replace(ref SymbolValue symbol) => symbol = GetReplacement(symbol);

    [GeneratedRegex(@"\w+")]
    private static partial Regex Word { get; }
}
