namespace Quillmarsh.Protocol;

/// <summary>Which positions of the bet table a theme offers, and where it starts.</summary>
public class BetSetting
{
    /// <summary>A place among the positions that the theme offers, not in the whole table.</summary>
    public int _defaultBetIndex;
    public List<int>? _usedIndices;
}
