namespace Quillmarsh.Game;

/// <summary>A rule about one symbol.</summary>
public abstract class SymbolRule
{
    public SymbolValue _symbol;
}

/// <summary>Rules of one kind, at most one for each symbol.</summary>
public abstract class SymbolRules<T>(string refusal) where T : SymbolRule
{
    public List<T> _symbols = [];

    /// <summary>Adds a rule, unless its symbol has one already.</summary>
    public void Add(T info)
    {
        if (Contains(info._symbol))
            Logger.LogError(refusal + info._symbol);
        else
            _symbols.Add(info);
    }

    public T? GetInfo(SymbolValue sv)
    {
        // Round reels ask this for every symbol that passes, so it must not allocate.
        foreach (var info in _symbols)
            if (info._symbol == sv)
                return info;
        return null;
    }

    public bool Contains(SymbolValue sv) => GetInfo(sv) != null;
}
