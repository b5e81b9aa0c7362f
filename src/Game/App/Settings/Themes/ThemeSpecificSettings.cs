/*
 * Ties a machine's lobby configuration to its unlock level and key count, with flags that say
 * which of the two are required.
 */
namespace Quillmarsh.Game;

/// <summary>When one machine unlocks.</summary>
public class ThemeSpecificSettings
{
    public SlotMachineLobbyConfig? _theme;
    public UnlockCondition _unlockCondition = UnlockCondition.KeyCount;
    public int _unlockLevel;
    public int _unlockKeys;

    public bool RequiresLevel() => _unlockCondition.HasFlag(UnlockCondition.Level);
    public bool RequiresKeys() => _unlockCondition.HasFlag(UnlockCondition.KeyCount);
}
