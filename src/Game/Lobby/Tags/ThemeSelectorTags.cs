using Quillmarsh.Engine;

namespace Quillmarsh.Game;

/// <summary>The tags on the lobby's tiles.</summary>
public static class ThemeSelectorTags
{
    public enum TagType
    {
        None = 0,
        New = 1,
        BonusXp = 2,
        LimitedTime = 3,
        Paylines1024 = 4,
        ProgressiveBonus = 5,
        NeedsMoreKeys = 6,
        ComingSoon = 7,
        UnlockLevel = 8,
        UnlockNow = 9,
        Hot = 10,
    }

    /// <summary>How one tag looks.</summary>
    public class ThemeSelectorTagArt
    {
        public TagType _tagType;

        /// <summary>Replaces the tile's own words; "%LEVEL_COST%" stands for the level or the number of keys.</summary>
        public string _text = "";

        public Template? _tagPrefab;
    }
}
