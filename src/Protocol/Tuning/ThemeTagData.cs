namespace Quillmarsh.Protocol;

/// <summary>The two tags on a theme's tile, by the numbers that the game gives them: 1 is new, 10 is hot.</summary>
public class ThemeTagData
{
    public int _primaryTag;
    public int _secondaryTag;

    public ThemeTagData()
    {
    }

    public ThemeTagData(int primary, int secondary)
    {
        _primaryTag = primary;
        _secondaryTag = secondary;
    }

    public override string ToString() => $"{_primaryTag} {_secondaryTag}";
}
