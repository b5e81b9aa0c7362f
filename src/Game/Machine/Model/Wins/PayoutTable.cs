namespace Quillmarsh.Game;

/// <summary>A theme's paytable: the rows of its text, then those that mechanics add.</summary>
public sealed class PayoutTable
{
    public List<Entry> _payOuts = [];

    public enum DetectionMode
    {
        OnLeft = 0,
        OnAny = 1,
    }

    /// <summary>The first row of that symbol, whatever its detection mode.</summary>
    public Entry? GetPayout(SymbolValue sv)
    {
        foreach (var entry in _payOuts)
            if (entry._source._type == Source.Type.SymbolValue && entry._source._symbol == sv)
                return entry;
        return null;
    }

    public bool ContainsPayout(SymbolValue sv) => GetPayout(sv) != null;

    public Entry? GetPayoutWithDetectionMode(SymbolValue sv, DetectionMode mode) =>
        _payOuts.Find(e => e._source._type == Source.Type.SymbolValue && e._source._symbol == sv
            && e._detectionMode == mode);

    /// <summary>The symbol row that pays most at that count; none when none pays.</summary>
    public Entry? GetHighestPayoutWithDetectionMode(int count, DetectionMode mode)
    {
        Entry? best = null;
        foreach (var entry in _payOuts)
            if (entry._source._type == Source.Type.SymbolValue && entry._detectionMode == mode
                && entry.GetPayout(count) > (best?.GetPayout(count) ?? 0))
                best = entry;
        return best;
    }

    public Entry? GetPayoutForGroup(string groupName) => FindByName(Source.Type.SymbolsGroup, groupName);

    public bool ContainsPayoutForGroup(string groupName) => GetPayoutForGroup(groupName) != null;

    public List<Entry> GetGroupPayouts() => _payOuts.FindAll(e => e._source._type == Source.Type.SymbolsGroup);

    public Entry? GetPayoutForCombination(string name) => FindByName(Source.Type.Combination, name);

    private Entry? FindByName(Source.Type type, string name)
    {
        foreach (var entry in _payOuts)
            if (entry._source._type == type && entry._source._name == name)
                return entry;
        return null;
    }

    /// <summary>One row: what has to match, how, and what each count pays.</summary>
    public sealed class Entry
    {
        public Source _source = new();
        public float[] _payouts = [];
        public DetectionMode _detectionMode;

        /// <summary>What that many symbols pay; 0 for a count the row doesn't name.</summary>
        public float GetPayout(int count) => count >= 1 && count <= _payouts.Length ? _payouts[count - 1] : 0;
    }

    /// <summary>What a row pays for: a symbol, a group of symbols, or a combination that a mechanic knows.</summary>
    public sealed class Source
    {
        public Type _type;
        public string _name = "";
        public SymbolValue _symbol;
        public List<SymbolValue> _symbols = [];

        public enum Type
        {
            SymbolValue = 0,
            SymbolsGroup = 1,
            Combination = 2,
        }

        public static Source CreateSymbol(SymbolValue symbol) =>
            new() { _type = Type.SymbolValue, _name = symbol.ToString(), _symbol = symbol };

        public static Source CreateGroup(string name, List<SymbolValue> symbols)
        {
            if (symbols.Count == 0)
                Logger.LogError("Bad symbol list for group: " + name);
            return new()
            {
                _type = Type.SymbolsGroup,
                _name = name,
                _symbols = symbols,
                _symbol = symbols.FirstOrDefault(),
            };
        }

        public static Source CreateCombination(string name, SymbolValue winSymbol) =>
            new() { _type = Type.Combination, _name = name, _symbol = winSymbol };
    }
}
