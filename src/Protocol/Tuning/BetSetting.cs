namespace Quillmarsh.Protocol;

/// <summary>Which positions of the bet table a theme offers, and where it starts.</summary>
public class BetSetting
{
    public int _defaultBetIndex;
    public List<int>? _usedIndices;
}
