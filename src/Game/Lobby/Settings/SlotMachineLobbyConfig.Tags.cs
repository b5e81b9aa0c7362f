using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

public partial class SlotMachineLobbyConfig
{
    /// <summary>The tag that counts now: the server's, or the machine's own.</summary>
    public TagType _TagType => Override is { } tags ? (TagType)tags._primaryTag : _tagType;

    public TagType _SecondaryTagType => Override is { } tags ? (TagType)tags._secondaryTag : _secondaryTagType;

    private Protocol.ThemeTagData? Override => TuningDataManager._data?._overrideThemeTags?.GetValueOrDefault(_id);
}
