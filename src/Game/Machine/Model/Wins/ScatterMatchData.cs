namespace Quillmarsh.Game;

/// <summary>How many cells of each scatter symbol make a win; at most one rule for each symbol.</summary>
public sealed class ScatterMatchData
{
    public List<ScatterMatchInfo> _symbols = [];

    /// <summary>Adds a rule, unless its symbol has one already.</summary>
    public void Add(ScatterMatchInfo info)
    {
        if (Contains(info._symbol))
            Logger.LogError("Scatter match already added: " + info._symbol);
        else
            _symbols.Add(info);
    }

    public ScatterMatchInfo? GetInfo(SymbolValue sv)
    {
        foreach (var info in _symbols)
            if (info._symbol == sv)
                return info;
        return null;
    }

    public bool Contains(SymbolValue sv) => GetInfo(sv) != null;
}
