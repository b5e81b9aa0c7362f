namespace Quillmarsh.Game;

/// <summary>Which symbols may stand for others; at most one rule for each substitute.</summary>
public sealed class SubstitutionData
{
    public List<SubstitutionInfo> _symbols = [];

    /// <summary>Adds a rule, unless its substitute has one already.</summary>
    public void Add(SubstitutionInfo info)
    {
        if (Contains(info._symbol))
            Logger.LogError("Substitution by symbol already added: " + info._symbol);
        else
            _symbols.Add(info);
    }

    public SubstitutionInfo? GetInfo(SymbolValue sv)
    {
        // Drums ask this for every symbol that passes, so it must not allocate.
        foreach (var info in _symbols)
            if (info._symbol == sv)
                return info;
        return null;
    }

    public bool Contains(SymbolValue sv) => GetInfo(sv) != null;
}
