namespace Quillmarsh.Game;

/// <summary>The symbols of one reel of a stored test board.</summary>
public sealed class SymbolArray
{
    public SymbolValue[] s;

    public SymbolArray() : this(0)
    {
    }

    public SymbolArray(int count) => s = new SymbolValue[count];
}
