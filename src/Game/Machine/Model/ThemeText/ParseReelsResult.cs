namespace Quillmarsh.Game;

/// <summary>What was found while reading the strips of one name.</summary>
public sealed class ParseReelsResult
{
    /// <summary>At least one strip was found.</summary>
    public bool _success;

    /// <summary>Per strip, the weights of each symbol added up.</summary>
    public List<Dictionary<SymbolValue, int>> _symbolsCount = [];
}
