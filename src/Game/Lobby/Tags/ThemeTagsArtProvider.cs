using Quillmarsh.Engine;
using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

/// <summary>Holds what is laid over the cards: the tags and the stars.</summary>
public class ThemeTagsArtProvider : Component
{
    public static ThemeTagsArtProvider? instance;

    public ThemeSelectorTagArt[] _art = [];
    public Template? _masterStarsPrefab;

    /// <summary>Locked cards show their stars too.</summary>
    public bool _alwaysShowMasterStars = true;

    /// <summary>How a tag looks; null for one that is not shown.</summary>
    public ThemeSelectorTagArt? GetTag(TagType tag) => Array.Find(_art, art => art._tagType == tag);

    protected override void OnCreated() => instance = this;
}
