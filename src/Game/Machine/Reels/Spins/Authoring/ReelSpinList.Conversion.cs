namespace Quillmarsh.Game;

// Some themes win their feature with symbols of their own. Shared conditions name the usual one, which is converted.
public partial class ReelSpinList
{
    /// <summary>Conditions are always converted, and the stand-ins sound like the real thing.</summary>
    public bool _useOverride;

    /// <summary>Conditions are converted only for spins in which the usual symbol promises no feature.</summary>
    public bool _useBoth;

    /// <summary>The theme's stand-ins.</summary>
    public List<SymbolValue> _suspenseOverrideFind = [];

    /// <summary>The usual symbol, which conditions name.</summary>
    public SymbolValue _suspenseOverrideReplace = SymbolValue.Hi_Scatter;

    /// <summary>Whether the symbol is one of the theme's stand-ins.</summary>
    public bool IsSearchedForSymbolValue(SymbolValue value) => _suspenseOverrideFind.Contains(value);

    /// <summary>The values with the theme's stand-ins in place of the converted symbol.</summary>
    public SymbolValue[] GetConvertedSymbolValues(SymbolValue[] values)
    {
        var place = Array.IndexOf(values, _suspenseOverrideReplace);
        if (place < 0 || _suspenseOverrideFind.Count == 0)
            return values;
        SymbolValue[] converted = [.. values, .. _suspenseOverrideFind.Skip(1)];
        converted[place] = _suspenseOverrideFind[0];
        return converted;
    }
}
