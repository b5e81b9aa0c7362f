using Quillmarsh.Engine;
using Quillmarsh.Protocol;
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

public partial class SlotMachineLobbyConfig
{
    /// <summary>The tag that counts now. A card without a machine is coming soon, whatever anybody says.</summary>
    public TagType _TagType => HasMachine ? AnnouncedTag : TagType.ComingSoon;

    /// <summary>The tag in the card's corner: the server's, else the theme list's, else its own.</summary>
    public TagType _SecondaryTagType => Override is { } tags ? (TagType)tags._secondaryTag : _secondaryTagType;

    /// <summary>The tag that the machine is given: the server's, else the theme list's, else its own.</summary>
    public TagType AnnouncedTag => Override is { } tags ? (TagType)tags._primaryTag : _tagType;

    private bool HasMachine =>
        _dlSlot || Assets.TryLoad<Template>(UiManager.MACHINE_TEMPLATE + _id.ToLowerInvariant()) != null;

    private ThemeTagData? Override =>
        TunedOverride ?? UILobby.instance.OrNull()?._themeTagOverrides.GetValueOrDefault(_id);

    private ThemeTagData? TunedOverride => TuningDataManager.HasTuning
        ? TuningDataManager._data?._overrideThemeTags?.FirstOrDefault(pair => Themes.Same(pair.Key, _id)).Value
        : null;
}
