namespace Quillmarsh.Game;

/// <summary>The count that one scatter symbol needs, outside and during free spins.</summary>
public sealed class ScatterMatchInfo : SymbolRule
{
    public int _numRequired = 3;
    public int _numRequiredFS = 3;

    /// <summary>The rule came from the theme's text.</summary>
    public bool _isThemeSpecific;

    public void SetNumRequired(int num, int numFS)
    {
        _numRequired = num;
        _numRequiredFS = numFS;
    }
}
