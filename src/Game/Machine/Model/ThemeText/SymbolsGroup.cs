namespace Quillmarsh.Game;

/// <summary>Symbols that a theme text pays alike under one name.</summary>
public sealed class SymbolsGroup(string name, List<SymbolValue> symbols)
{
    public string _name = name;
    public List<SymbolValue> _symbols = symbols;

    public bool Contains(SymbolValue sym) => _symbols.Contains(sym);
}
