/*
 * Fixes the number behind each lobby tag; SlotMachineLobbyConfig casts the numbers in ThemeTagData
 * straight to this enum, so renumbering changes which tag shows.
 */
namespace Quillmarsh.Game;

/// <summary>The tags on the lobby's tiles.</summary>
public static partial class ThemeSelectorTags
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
}
