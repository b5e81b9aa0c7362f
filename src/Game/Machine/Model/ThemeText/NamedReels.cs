namespace Quillmarsh.Game;

/// <summary>Strips that a theme keeps under a name, for mechanics to switch to.</summary>
public sealed class NamedReels(string name)
{
    public string _name = name;
    public List<List<SymbolValue>> _reelsOrder = [];
    public List<List<int>> _reelsWeights = [];
}
