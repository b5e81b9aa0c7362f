using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>Holds the symbols that all themes share.</summary>
public sealed class SymbolCollectionManager : Component
{
    public Symbol? _starSymbol;
    public Symbol? _tourneySymbol;
    public Symbol? _jackpotSymbol;
}
