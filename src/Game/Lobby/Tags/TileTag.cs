using static Quillmarsh.Game.ThemeSelectorTags;

namespace Quillmarsh.Game;

/// <summary>What stands between the player and a machine, as its tile says it.</summary>
/// <param name="Type">The tag to show.</param>
/// <param name="Text">The condition in words.</param>
/// <param name="Value">The level or the number of keys.</param>
public readonly record struct TileTag(TagType Type, string Text = "", int? Value = null)
{
    /// <summary>Nothing that the player could do here and now opens the machine.</summary>
    public bool IsOutOfReach => Type is TagType.ComingSoon or TagType.UnlockLevel;

    /// <summary>
    /// The tag of a locked machine. One that is announced but not made yet names its level until that is reached, and
    /// then is coming soon.
    /// </summary>
    public static TileTag OfLocked(SlotMachineLobbyConfig theme, ThemeSpecificSettings? settings,
        int level, int keys, int cost)
    {
        if (theme.AnnouncedTag != TagType.ComingSoon
            && settings?._unlockLevel > 0 && settings.RequiresLevel() && level < settings._unlockLevel)
            return new(TagType.UnlockLevel, "Unlock at Level " + settings._unlockLevel, settings._unlockLevel);
        if (theme._TagType == TagType.ComingSoon)
            return new(TagType.ComingSoon, "Coming soon");
        if (settings?.RequiresKeys() != false && keys < cost)
            return new(TagType.NeedsMoreKeys, $"NEEDS {cost} KEY{(cost == 1 ? "" : "S")}", cost);
        return new(TagType.UnlockNow);
    }
}
