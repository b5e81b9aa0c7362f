namespace Quillmarsh.Protocol;

/// <summary>The two tags on a theme's tile.</summary>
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
