namespace Quillmarsh.Game;

/// <summary>An outcome asked for, and the one that the theme gives in its place.</summary>
public sealed class ForcedWinOverride
{
    /// <summary>The outcome that is asked for.</summary>
    public ForcedWinType _fromWin;

    /// <summary>The outcome that is searched for: the same, or what the theme gives in its place.</summary>
    public ForcedWinType _toWin;

    /// <summary>The symbol that some types ask for.</summary>
    public SymbolValue _argSymbolValue;

    /// <summary>The number that some types ask for, such as scatters or multiples of the bet.</summary>
    public int _argInt;

    /// <summary>The multiples of the bet that a win must lie between, in place of those of its type.</summary>
    internal (double Above, double UpTo)? _winRatios;

    public ForcedWinOverride()
    {
    }

    public ForcedWinOverride(ForcedWinType winType)
    {
        _fromWin = winType;
        _toWin = winType;
    }

    public override string ToString() => $"type({_fromWin} => {_toWin}) symbol({_argSymbolValue}) int({_argInt})";
}
